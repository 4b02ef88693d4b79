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

namespace ui {

using config::GameConfigManager;
using player::PlayerData;

namespace {

// None for a product that nobody sells any more.
std::string FormOf(const std::string& product) {
    if (product == "IAPNameStarterTenSummon")
        return PlayerData::instance().welfare->IsStarterTenSummonShow() ? "ActivityUI" : "";
    if (!config::CfgMgr::GetRecordById<Config::iap>(product)) return "";
    return std::string(player::KindOf(product).form);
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
    if (player::GuideManager::Current().IsShown()) co_return;
    const auto product = std::exchange(PlayerData::instance().purchases->iapPackToShow, {});
    if (const auto form = FormOf(product); !form.empty())
        framework::UIManager::instance().ShowIfBuilt(form);
}

}  // namespace ui
