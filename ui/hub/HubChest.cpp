/*
 * Lets the player take the loot that gathers while he waits, and marks the chest once enough time
 * has passed. The age of the loot is the server's time minus that of the last taking; the red dot,
 * the tap and the coin pile of HubLoot go by it. A tap asks the server, and its answer opens the
 * award form and sets the reminder. Expect offers the chest as a landing place, with Flash to run
 * there.
 */
#include "ui/hub/HubChest.h"

#include "config/LuaFunc.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "ui/basics/NotifyMgr.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/idle/GainOfflineAwardUI.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::GetString;
using framework::NotificationMsg;
using framework::XConsts;
using player::PlayerData;

COMPONENT(HubChest) {}

namespace {

constexpr int KShortestTime = 6;  // seconds between two looks into the chest
constexpr float KScaleAside = 0.75f;
constexpr Vec2 KAside{-26, 830};  // from home to its place above a half page

}  // namespace

void HubChest::OnCreate() {
    OnClick("chestArea", &HubChest::TakeLoot);
    Draw(&HubChest::ShowDot);
    Listen(NotificationMsg::HalfScreenToggled, &HubChest::StandAside);
}

void HubChest::OnEnable() {
    RunWhileShown(LookAtTheClock());
}

Routine HubChest::LookAtTheClock() {
    // Time passes without any data changing, so the dot is worked out anew each second while the
    // chest is shown.
    for (;; co_await RealSeconds(1)) ShowDot();
}

void HubChest::ShowDot() {
    const bool hasWaited =
        SecondsSinceLastLoot() > PlayerData::instance().GameConf->idlerewardrptime();
    framework::Fill(this).Shown("chestArea/RedDot", hasWaited);
}

// A half page leaves it less room, above the parchment.
void HubChest::StandAside() {
    constexpr double KSeconds = 0.3;
    const bool isAside = !Host().Above<MainUIForm_New>()->HalfPage().empty();
    auto chest = Need<Node>("Aside");
    // Control method 1 keeps the offset at x = -26, while any other mirrors it to 26.
    const float hand = config::XPlayerPrefs::instance().GetControlMethod() == 1 ? 1 : -1;
    const Vec3 place = isAside ? Vec3(KAside.x * hand, KAside.y, 0) : Vec3(0);
    Tween::Move(chest, place, KSeconds).RealTime();
    Tween::Scale(chest, isAside ? KScaleAside : 1, KSeconds).RealTime();
}

// ---- taking it

int32_t HubChest::SecondsSinceLastLoot() {
    const auto& player = PlayerData::instance();
    return player.serverTime->GetCurrentTimestamp() - player.PlayerInfo->lastgainofflineawardat();
}

bool HubChest::IsReceivingOfflineAward() const {
    // The flag covers the wait for the answer, the form the time after it.
    return _isReceiving || framework::UIManager::instance().Get<GainOfflineAwardUI>();
}

Routine HubChest::TakeLoot() {
    // At 5 seconds since the last loot a tap does nothing, at 6 it asks. The flag keeps a second
    // tap from sending another request meanwhile.
    if (_isReceiving || SecondsSinceLastLoot() < KShortestTime) co_return;
    _isReceiving = true;
    auto end = co_await player::Answer<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR());
    // Cleared before the answer is checked, so that a failed request leaves the chest ready for
    // the next tap.
    _isReceiving = false;
    if (!end) co_return;
    framework::UIManager::instance().Show<GainOfflineAwardUI>()->SetData(end->awardlist(),
                                                                         end->offlinetime());
    NotifyMgr::Notify(NotifyMgr::KIdleReminder, std::string(GetString("UI_NotifyIdleTitle")),
                      std::string(GetString("UI_NotifyIdleText")),
                      config::LuaFunc::instance().KMaxOfflineAwardTime);
    ShowDot();
}

// ---- filling it

Landing HubChest::Expect() {
    auto chest = Need<Node>("chestArea");
    // A hidden chest is no target, so the caller gets an empty Landing.
    if (!chest->IsShown()) return {};
    return {chest, {this, &HubChest::Flash}};
}

void HubChest::Flash() {
    auto icon = Need<Node>("chestArea/Icon");
    // Flash may run again while the icon still swells; starting from a scale of exactly 1 keeps
    // two swells from overlapping.
    if (icon->LocalScale().x == 1) Tween::Scale(icon, 1.1, 0.1).BackAndForth(2).RealTime();
    LightUp(icon->Need<Image>(""));
    for (auto sound : {XConsts::KSoundEffect_ExpFly, XConsts::KSoundEffect_GoldFly})
        Audio::PlayUnlessPlaying(sound);
}

}  // namespace ui
