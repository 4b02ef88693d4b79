/*
 * Shows the player's portrait, level and wealth, and lets the numbers rise as icons fly in. Gold,
 * diamonds, experience and level are drawn from _wealth, a snapshot, so that a gain can be held
 * back after PlayerInfo has changed. Expect renews the snapshot and tells a counter what is on its
 * way; each landing then calls Land, which counts it and redraws. The portrait and the VIP level
 * are read from PlayerInfo directly.
 */
#include "ui/hub/HubBeam.h"

#include "config/GameConfigManager.h"
#include "engine/audio/Audio.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/Purchases.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/shop/VipProgress.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::BaseUIForm;
using framework::Fill;
using framework::NotificationMsg;
using framework::Number;
using framework::XConsts;
using player::Dots;
using player::PlayerData;

COMPONENT(HubBeam) {}

namespace {

bool CanBuy() {
    return config::GameConfigManager::instance().IsCanRecharge();
}

void OpenPlayer() {
    constexpr int32_t KLastCopyWithout = 102;
    // Whoever has not passed this copy does not get the form.
    if (PassedOrTold(KLastCopyWithout, "UI_PlayerInfo")) BaseUIForm::OpenUIForm("PlayerInfoUI_New");
}

void OpenVip() {
    // Asked before the unlock, so that where nothing can be bought the player gets this error and
    // no hint about unlocking.
    if (!CanBuy()) return framework::TipsMgr::ShowErrTips(Msg::ERR_FunctionNotOpen);
    if (UnlockedOrTold(Msg::EGameFunction_IAP)) BaseUIForm::OpenUIForm("VipUI");
}

void OpenStore() {
    if (!CanBuy()) return framework::TipsMgr::ShowErrTips(Msg::ERR_FunctionNotOpen);
    if (UnlockedOrTold(Msg::EGameFunction_IAP)) BaseUIForm::OpenUIForm("RechargeNewUI");
}

void BrewGold() {
    if (UnlockedOrTold(Msg::EGameFunction_Alchemy)) BaseUIForm::OpenUIForm("AlchemyUI");
}

// The last level has no way to another: its bar is full.
float ShareOfLevel(int32_t level, int64_t exp) {
    const int64_t whole = player::StaticData::ExpOfLevel(level);
    // With 30 of 120 this gives 0.25. The test also keeps a level without a length from dividing
    // by zero.
    return whole > 0 ? static_cast<float>(exp) / static_cast<float>(whole) : 1;
}

}  // namespace

void HubBeam::OnCreate() {
    Need<ItemRolePortrait>("Portrait")->OnItemClicked = {this, OpenPlayer};
    OnClick("BtnVip", OpenVip);
    OnClick("Gold/BtnMore", BrewGold);
    OnClick("Diamonds/BtnMore", OpenStore);
    Listen(NotificationMsg::PlayerInfoChange, &HubBeam::TakeWealth);
    // Taken now, so that the first draw has numbers before any event comes.
    _wealth = Wealth::Now();
    Listen(NotificationMsg::DotsOfTimeChange, &HubBeam::LookAgain);
    Draw(&HubBeam::ShowWealth);
    Draw(&HubBeam::ShowPlayer);
    Draw(&HubBeam::ShowDots);
    Dot("BtnVip/RedDot", Dots::VipAward);
    Dot("Gold/RedDot", Dots::Alchemy);
}

// ---- what he has

HubBeam::Wealth HubBeam::Wealth::Now() {
    auto& info = *PlayerData::instance().PlayerInfo;
    return {info.money(), info.vrmb(), info.exp(), info.level()};
}

void HubBeam::TakeWealth(const framework::Event& event) {
    const auto refreshes = event.As<framework::EventOneBool>();
    // An event without a flag renews the snapshot, as does one whose flag is true. With false the
    // old numbers stay until Expect or a later event renews them.
    if (!refreshes || refreshes->one) _wealth = Wealth::Now();
}

// Some gains are told by nobody. Only the chest's loot waits until it flies in.
void HubBeam::LookAgain() {
    if (!Host().Above<MainUIForm_New>()->IsReceivingOfflineAward()) _wealth = Wealth::Now();
}

void HubBeam::ShowWealth() {
    Fill(this)
        .Text("Gold/Text", Number(_gold.Shown(_wealth.money)))
        .Text("Diamonds/Text", std::to_string(_diamonds.Shown(_wealth.vrmb)));
    // The old level stays, with a full bar, until what belongs to the new one flies in.
    if (_exp.IsAhead(_wealth.exp)) {
        // Returns before the level's text is set, as _wealth already holds the new level.
        Fill(this).Bar("Exp", 1);
        return;
    }
    Fill(this)
        .Text("Level", config::Format(framework::GetString("UI_LevelShortNum"), _wealth.level))
        .Bar("Exp", ShareOfLevel(_wealth.level, _exp.Shown(_wealth.exp)));
}

void HubBeam::ShowPlayer() {
    auto& info = *PlayerData::instance().PlayerInfo;
    Need<ItemRolePortrait>("Portrait")
        ->SetData(info.portrait(), 0, info.showportrait(), info.showframe());
    Need<Image>("BtnVip")->SetSprite(VipPennant(info.viplevel()));
    Fill(this).Text("Vip", std::to_string(info.viplevel()));
}

void HubBeam::ShowDots() {
    auto& player = PlayerData::instance();
    Need<ItemRolePortrait>("Portrait")->SetPortraitRP(player::Shines(Dots::Profile));
    const auto& unlocks = *player.unlocks;
    // The dot on the diamonds needs all four: buying is possible, both functions are open and no
    // time is left to wait for the free ones.
    Fill(this)
        .Shown("Gold/New", unlocks.NewGameFunctions.contains(Msg::EGameFunction_Alchemy))
        .Shown("Diamonds/RedDot", CanBuy() &&
                                      unlocks.IsGameFunctionEnable(Msg::EGameFunction_City) &&
                                      unlocks.IsGameFunctionEnable(Msg::EGameFunction_IAP) &&
                                      player.purchases->GetGainFreeVrmbLeftTime() == 0);
}

// ---- what flies in

// What was gained quietly comes with these icons.
Landing HubBeam::Expect(Msg::TObjectType kind, int64_t amount, int icons) {
    // The old snapshot is kept for comparison while the new one takes its place.
    const Wealth before = std::exchange(_wealth, Wealth::Now());
    Redraw();
    switch (kind) {
        case Msg::EObject_Money:
            // If 100 are announced but the gold went from 500 to 650, the icons bring 150. When
            // the snapshot was already up to date the difference is 0 and the announced 100 holds.
            amount = std::max(amount, _wealth.money - before.money);
            return LandingAt("Gold/Icon", &_gold, amount, icons, XConsts::KSoundEffect_GoldFly);
        case Msg::EObject_VRmb:  // they also fly as a mere show, and then bring none
            // The announced amount is ignored here and the real difference counts, or 0 if
            // diamonds were spent meanwhile.
            amount = std::max<int64_t>(0, _wealth.vrmb - before.vrmb);
            return LandingAt("Diamonds/Icon", &_diamonds, amount, icons,
                             XConsts::KSoundEffect_GoldFly);
        case Msg::EObject_Exp:
            return LandingAt("Exp", &_exp, amount, icons, XConsts::KSoundEffect_ExpFly);
        default:
            // Other kinds fly to the portrait; no draw here reads _points.
            return LandingAt("Portrait", &_points, amount, icons, XConsts::KSoundEffect_ExpFly);
    }
}

Landing HubBeam::LandingAt(const char* name, RisingCount* count, int64_t amount, int icons,
                           std::string_view sound) {
    auto place = Need<Node>(name);
    // Must come before the counter is told, or it would wait for icons that have nowhere to land.
    if (!place->IsShown()) return {};
    count->Expect(amount, icons);
    // Count points to a member of this beam, so the callback is tied to the beam as well.
    return {place, {this, [this, count, place, sound] { Land(*count, place, sound); }}};
}

void HubBeam::Land(RisingCount& count, const Ref<Node>& place, std::string_view sound) {
    // Counted before the redraw, so that the numbers drawn include this icon.
    count.Arrive();
    Redraw();
    Audio::PlayUnlessPlaying(sound);
    // A place with a slider, such as the experience bar, has its filling lit up; the others swell
    // to 1.2 and shrink back in 0.2 seconds.
    if (place->Get<Slider>()) return LightUp(place->Need<Image>("Room/Fill"));
    Tween::Scale(place, 1, 0.2).From(1.2).RealTime();
}

}  // namespace ui
