/*
 * Leads an order from its number to the goods. TakeOrder notes the product under a new number,
 * TakePayment moves it from the open orders to the paid ones, and BringGoods delivers those once
 * the player is connected and hears. If he isn't, they wait among his kept data, and the chore
 * takes them up later.
 */
#include "server/Orders.h"

#include <google/protobuf/struct.pb.h>
#include <google/protobuf/wrappers.pb.h>

#include <cstdlib>
#include <utility>

#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Error.h"
#include "server/Chores.h"
#include "server/PracticeServer.h"
#include "server/Purchases.h"

namespace server {
namespace {

// Products by the number of their order.
const Kept<google::protobuf::Struct> orders("orders"), paidOrders("paidOrders");
const Kept<google::protobuf::Int64Value> lastOrder("lastOrder");

bool BringGoods(Player& player) {
    const bool isThere = player.connection && player.hears;
    if (!isThere || paidOrders(player).fields().empty()) return false;
    google::protobuf::Struct waiting;
    // The list is emptied before the first delivery, so an order can't be found there again while
    // its goods are handed over.
    const auto paid = std::exchange(paidOrders(player), {});
    for (auto& [order, product] : paid.fields()) {
        if (config::CfgMgr::GetRecordById<Config::iap>(product.string_value()))
            Deliver(player, product.string_value(), order);
        else
            (*waiting.mutable_fields())[order] = product;  // new tables may bring it back
    }
    paidOrders(player) = waiting;
    // True if at least one order was delivered: with 3 paid and 1 product unknown, 1 waits and 1 <
    // 3.
    return waiting.fields_size() < paid.fields_size();
}

const Chore isKnown(&BringGoods);

}  // namespace

std::string TakeOrder(Player& player, const std::string& productID) {
    const int64_t number = lastOrder(player).value() + 1;
    lastOrder(player).set_value(number);
    // The third order of player 1001 is "1001-3". The number only rises, so no order repeats.
    const auto order = std::to_string(player.info.id()) + "-" + std::to_string(number);
    (*orders(player).mutable_fields())[order].set_string_value(productID);
    return order;
}

void TakePayment(PracticeServer& server, const std::string& order) {
    // atoll stops at the dash, so "1001-3" gives player 1001.
    const auto player = server.players.Find(std::atoll(order.c_str()));
    if (!player) throw engine::Error("no such order");
    auto& open = *orders(*player).mutable_fields();
    const auto found = open.find(order);
    if (found == open.end()) {
        // A number that was given out but is no longer open has been paid before. Such a repeated
        // notice ends quietly and brings nothing twice; a number never given out is an error.
        const int64_t number = std::atoll(order.c_str() + (order.find('-') + 1));
        if (number < 1 || number > lastOrder(*player).value()) throw engine::Error("no such order");
        return;
    }
    (*paidOrders(*player).mutable_fields())[order] = found->second;
    open.erase(found);
    BringGoods(*player);
    // Saved after the delivery, so that the paid order and its goods are written together.
    server.players.SaveNow(*player);
}

}  // namespace server
