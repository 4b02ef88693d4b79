// What is bought for real money: the goods come once the store tells of the payment.
#include "server/Purchases.h"

#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/Orders.h"
#include "server/PracticeServer.h"

namespace server {

ANSWER(IapVEXR, IapVEXA) {
    NeedForSale(player, request.productid());
    answer.set_transactionid(TakeOrder(player, request.productid()));
    auto& server = player.connection->server;
    server.players.SaveNow(player);
    if (server.sellsAtOnce) TakePayment(server, answer.transactionid());
}

}  // namespace server
