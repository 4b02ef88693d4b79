/*
 * Shows a month card with what it gives at once, what it gives daily and how long it still runs.
 * ShowCard draws it all from the product record of the offer and the player's purchase, and one
 * product id marks the super card, which has its own picture and additional daily awards.
 */
#include "ui/welfare/MonthCardPage.h"

#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using config::Format;
using config::Thing;
using framework::GetString;

COMPONENT(MonthCardPage) {}

void MonthCardPage::OnCreate() {
    Draw(&MonthCardPage::ShowCard);
}

void MonthCardPage::ShowCard() {
    const auto card = config::CfgMgr::GetRecordById<Config::iap>(_offer.id);
    // Without a product record nothing is drawn.
    if (!card) return;
    const bool isSuper = card->id() == config::GameConfigManager::instance().SuperMonthProductID;
    std::vector<Msg::LootObject> atOnce = {Thing(Msg::EObject_VRmb, card->vrmb())};
    for (auto& award : config::AwardsOf(*card)) atOnce.push_back(award);
    std::vector<Msg::LootObject> everyDay = {Thing(Msg::EObject_VRmb, card->vrmb_per_day())};
    if (isSuper)
        for (auto& award : config::LuaFunc::instance().KSuperMonthCardDailyAward)
            everyDay.push_back(award);
    const auto purchase = player::PlayerData::instance().purchases->IapInfoMap.Get(card->id());
    // Days left decide, not the purchase itself: no purchase and one that has run out both give 0,
    // which brings back the buy button. Above 0 the remaining days are shown in its place.
    const int32_t daysLeft = purchase ? purchase->leftdays() : 0;

    Need<engine::Image>("Scene")->SetSprite(isSuper ? "Offers/sunlight" : "Offers/moonlight");
    Need<AwardGrid>("AtOnce")->SetData(atOnce);
    Need<AwardGrid>("EveryDay")->SetData(everyDay);
    Need<BuyButton>("BtnBuy")->SetData(card->id());
    framework::Fill(this)
        .Text("Title", _offer.title)
        .Text("Discount/Value", std::to_string(card->discount()) + "%")
        .Text("VipExp", VipExpText(card->vip_exp()))
        .Text("InAll",
              Format("{0}: {1} x{2}", GetString("UI_SuperMonthAllGain"), GetString("UI_Name_Vrmb"),
                     card->vrmb() + card->vrmb_per_day() * card->days()))
        .Text("DaysLeft", Format(GetString("UI_DaysLeft"), daysLeft))
        .Text("Lasts", GetString("UI_MonthCardTips", card->days()))
        .Shown("BtnBuy", daysLeft < 1)
        .Shown("DaysLeft", daysLeft > 0);
}

}  // namespace ui
