/*
 * Shows one thing sold for diamonds and buys it. SetData stores the activity and the index in
 * _wish and Buy sends them, so SetData has to come first.
 */
#include "ui/activities/ItemActivitySell.h"

#include "config/AwardsOf.h"
#include "config/tables/activity_sell.pb.h"
#include "framework/Fill.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

COMPONENT(ItemActivitySell) {}

void ItemActivitySell::OnCreate() {
    OnClick("BtnBuy", &ItemActivitySell::Buy);
}

void ItemActivitySell::SetData(const Config::activity_sell_Record& goods) {
    // The record's id packs two numbers: 12307 means index 7 of activity 123. An activity thus has
    // room for indexes 0 to 99.
    _wish.set_activityid(goods.id() / 100);
    _wish.set_curindex(goods.id() % 100);
    const auto sale =
        player::PlayerData::instance().activities->ActivityList.Get(_wish.activityid());
    // When the player's list lacks the activity, the goods count as not bought.
    const bool isBought =
        sale && player::MessageExtend::IsActivitySellBought(*sale, _wish.curindex());
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(goods));
    Need<PriceLabel>("BtnBuy")->SetPrice(Msg::EObject_VRmb, goods.price());
    framework::Fill(this).Shown("BtnBuy", !isBought).Shown("ImgBought", isBought);
}

engine::Routine ItemActivitySell::Buy() {
    const auto end = co_await player::Answer<Msg::BuyActivitySellA>(_wish);
    if (end) player::Screens::Current().ShowGained(end->objlist());
}

}  // namespace ui
