// What is bought for real money. Here every order counts as paid.
#include "server/Purchases.h"

#include "proto/Purchases.pb.h"
#include "server/Answers.h"

namespace server {

ANSWER(IapVEXR, IapVEXA) {
    NeedForSale(player, request.productid());
    Deliver(player, request.productid());
    answer.set_transactionid("practice");
}

}  // namespace server
