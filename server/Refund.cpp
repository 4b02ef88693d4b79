#include "server/Refund.h"

#include "server/Purse.h"

namespace server {

// Equipment only returns to the bag: no quest counts it a second time.
void GiveBack(Player& player, const config::HeroReturns& returns) {
    Purse purse(player);
    for (auto [kind, count] : returns.counts) purse.Earn(kind, count);
    for (auto [id, number] : returns.equips) {
        auto& held = *proto::EntryFor(player.data.mutable_equipbaglist(), id);
        held.set_value(held.value() + number);
    }
}

}  // namespace server
