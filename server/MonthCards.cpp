/*
 * Pays each running month card for the given days in a letter of its own, and takes those days off
 * the card.
 */
#include "server/MonthCards.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "server/Purse.h"
#include "server/answers/Mail.h"

namespace server {

void PayCards(Player& player, int32_t days) {
    const auto& script = config::LuaFunc::instance();
    for (auto& purchase : *player.data.mutable_iapinfolist()) {
        const auto card = config::CfgMgr::GetRecordById<Config::iap>(purchase.productid());
        // No card pays beyond its end: after 10 days away with 4 left, it pays 4. Finished cards
        // and a count of days below 1 bring no letter.
        const int32_t paid = std::min(days, purchase.leftdays());
        if (!card || card->product_type() != Msg::EIapType_Month || paid < 1) continue;
        std::vector<Msg::LootObject> gifts = {
            Thing(Msg::EObject_VRmb, card->vrmb_per_day() * paid)};
        if (card->id() == script.KSuperMonthCardProductID)
            for (auto gift : script.KSuperMonthCardDailyAward) {
                // The gift is a copy, so the script's award keeps its daily amount.
                gift.set_num(gift.num() * paid);
                gifts.push_back(gift);
            }
        SendLetter(player, "DYNC_Card", gifts);
        purchase.set_leftdays(purchase.leftdays() - paid);
    }
}

}  // namespace server
