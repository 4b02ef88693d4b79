/*
 * Opens the award form in one of two ways. A change of the player's info starts a wait until the
 * player is free, then opens the form and, once it is closed, tries to offer a pack. Show opens it
 * at once instead and calls its continuation when the form is closed. Both routines are held in
 * _waiting, so one does not run beside the other.
 */
#include "ui/awards/LevelUpAward.h"

#include "battle/FightManager.h"
#include "framework/UIManager.h"
#include "framework/UINotificationCenter.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/LevelUps.h"
#include "player/units/HeroData.h"
#include "proto/Activities.pb.h"
#include "proto/Player.pb.h"
#include "ui/awards/LevelUpAwardUI.h"
#include "ui/awards/PackOffer.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using engine::Routine;
using engine::Routines;
using framework::BaseUIForm;
using framework::UIManager;
using player::FightState;
using player::PlayerData;

LevelUpAward::LevelUpAward() {
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::PlayerInfoChange, this, &LevelUpAward::OnPlayerInfoChange);
}

void LevelUpAward::OnPlayerInfoChange() {
    if (PlayerData::instance().levelUps->LevelUpMsg && !_waiting.IsRunning())
        _waiting = Routines::Start(this, ShowWhenFree());
}

bool LevelUpAward::IsPlayerBusy() {
    const auto fight = battle::FightManager::instance().fs;
    const auto hub = UIManager::instance().Get<MainUIForm_New>();
    // Without a hub form only the state of the fight counts.
    return fight == FightState::CampaignFightingBoss ||
           fight == FightState::CampaignBossBeatenAboutToTeleport ||
           (hub && hub->IsReceivingOfflineAward());
}

Routine LevelUpAward::ShowWhenFree() {
    co_await engine::Until([] { return !IsPlayerBusy(); });
    if (auto form = Open()) {
        co_await Closed(form);
        PackOffer::AutoShowIapPack();
    }
}

void LevelUpAward::Show(std::function<void()> then) {
    // Ends a wait begun by OnPlayerInfoChange, so that two routines do not handle the same award.
    _waiting.Stop();
    _waiting = Routines::Start(this, ShowBeforeNextStage(std::move(then)));
}

// Where no form opens, as the guide covers the screen, say, the campaign goes on at once.
Routine LevelUpAward::ShowBeforeNextStage(std::function<void()> then) {
    if (auto form = Open()) co_await Closed(form);
    then();
}

engine::Wait LevelUpAward::Closed(const engine::Ref<BaseUIForm>& form) {
    // The form is captured by value, since the wait outlasts this call. A form that is gone counts
    // as closed, like a hidden one.
    return engine::Until([form] { return !form || !form->Host().IsShown(); });
}

engine::Ref<BaseUIForm> LevelUpAward::Open() {
    // This call comes before the guide is asked about, so it is made even where no form opens.
    const auto award = PlayerData::instance().levelUps->DoLevelUpAward();
    if (!award || player::GuideManager::Current().IsShown()) return nullptr;
    auto unitAt = [](int32_t level, int32_t star) {
        // A copy, so that the player's own record stays as it is. A star of 0 keeps the present
        // one; if both are 0, the two units have equal stars and the form shows no star-up.
        Msg::PlayerInfo info = *PlayerData::instance().PlayerInfo;
        info.set_level(level);
        if (star) info.set_star(star);
        return std::make_shared<player::HeroData>(info);
    };
    auto form = UIManager::instance().Show<LevelUpAwardUI>();
    form->SetData(unitAt(award->oldlevel(), award->oldstar()),
                  unitAt(award->newlevel(), award->newstar()), award->vrmb());
    return form;
}

}  // namespace ui
