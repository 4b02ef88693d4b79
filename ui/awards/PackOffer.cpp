/*
 * Opens the form that sells a waiting pack when the campaign returns to fighting mobs, or when
 * other code calls AutoShowIapPack, as LevelUpAward does. That call checks that buying is possible
 * and a pack is waiting, then starts a routine which lets two frames pass, takes the offer and
 * picks the form by its product.
 */
#include "ui/awards/PackOffer.h"

#include "battle/FightManager.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "framework/UIManager.h"
#include "framework/UINotificationCenter.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "player/parts/Welfare.h"
#include "ui/activities/ActivityUI.h"
#include "ui/welfare/TriggerActivityUI.h"

namespace ui {

using config::GameConfigManager;
using player::PlayerData;

namespace {

void Show(const std::string& product) {
    auto& forms = framework::UIManager::instance();
    // Handled before the look into the iap table, and it ends here even when the summon is not to
    // be shown.
    if (product == player::KStarterSummons) {
        if (PlayerData::instance().welfare->IsStarterTenSummonShow())
            forms.Show<ActivityUI>()->ShowSummonTen();
        return;
    }
    if (!config::CfgMgr::GetRecordById<Config::iap>(product)) return;  // nobody sells it any more
    const auto form = player::KindOf(product).form;
    // This form needs to be told its product; the others are opened by name alone.
    if (form == "TriggerActivityUI") return forms.Show<TriggerActivityUI>()->SetData(product);
    forms.ShowUIForms(form);
}

}  // namespace

PackOffer::PackOffer() {
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::FightStateChange, this, &PackOffer::OnFightStateChange);
}

void PackOffer::OnFightStateChange() {
    if (battle::FightManager::instance().fs == player::FightState::CampaignFightingMobs)
        AutoShowIapPack();
}

void PackOffer::AutoShowIapPack() {
    if (GameConfigManager::instance().IsCanRecharge() &&
        !PlayerData::instance().purchases->iapPackToShow.empty())
        engine::Routines::Start(&framework::UIManager::instance(), WaitAutoShowIapPack());
}

// What the guide covers waits on.
engine::Routine PackOffer::WaitAutoShowIapPack() {
    co_await engine::NextFrame();
    co_await engine::NextFrame();
    // Asked before TakeOffer, so that the offer is not taken while the guide is shown. The next
    // try comes with a later call of AutoShowIapPack.
    if (player::GuideManager::Current().IsShown()) co_return;
    Show(PlayerData::instance().purchases->TakeOffer());
}

}  // namespace ui
