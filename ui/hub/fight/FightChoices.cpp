/*
 * Runs the buttons for speed, automatic skills and skipping. The player's choices live in the
 * player data: ChangeSpeed and ToggleAuto change them through the unlocks and then redraw, and
 * ShowChoices reads them back. The skip button is not part of the redraw, since its conditions
 * change while the fight goes on; OnUpdate checks them in each frame.
 */
#include "ui/hub/fight/FightChoices.h"

#include "battle/director/CopyManager.h"
#include "config/Format.h"
#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "ui/hub/fight/FightControls.h"

namespace ui {

using battle::CopyManager;
using battle::FightManager;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using player::PlayerData;

COMPONENT(FightChoices) {}

constexpr float KSkipsFrom = 1.5f;  // times as strong as the foes

void FightChoices::OnCreate() {
    OnClick("BtnSpeed", &FightChoices::ChangeSpeed);
    OnClick("BtnAuto", &FightChoices::ToggleAuto);
    OnClick("BtnSkip", [] { CopyManager::instance().SkipCurrentBattle(); });
    Draw(&FightChoices::ShowChoices);
}

// The main screen also shows them for a moment when it is made.
void FightChoices::OnEnable() {
    if (!CopyManager::instance().fight()) return;
    // Brings the battle's pace in line with the player's speed factor each time the buttons appear
    // in a fight.
    const float factor = PlayerData::instance().unlocks->BattleSpeedFactor();
    FightManager::instance().pace.SetBattleSpeed(factor);
    Redraw();
}

void FightChoices::ShowChoices() {
    const auto fight = CopyManager::instance().fight();
    if (!fight) return;
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    const bool isUnlocked = player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_BattleControl);
    Fill(this)
        .Shown("BtnSpeed", isUnlocked)
        .Text("BtnSpeed/Factor", config::Format("x{0}", player.unlocks->BattleSpeedFactor()))
        .Shown("BtnAuto", isUnlocked && ControlsOf(*fight).hasAuto)
        .Shown("BtnAuto/On", info.isautoskill());
}

void FightChoices::OnUpdate() {
    const auto fight = CopyManager::instance().fight();
    const auto& battle = FightManager::instance();
    // The ratio must exceed 1.5; at exactly 1.5 there is no skip yet.
    Fill(this).Shown("BtnSkip", fight && fight->CanBeSkipped() && battle.battleStarted() &&
                                    battle.FightingRatio() > KSkipsFrom);
}

void FightChoices::ToggleAuto() {
    auto& player = PlayerData::instance();
    // Flips the flag that ShowChoices reads for the mark on the button.
    player.unlocks->SetAutoSkill(!player.PlayerInfo->isautoskill());
    Redraw();
}

// From the second speed a locked third one leads back to the first.
void FightChoices::ChangeSpeed() {
    auto& unlocks = *PlayerData::instance().unlocks;
    const auto& rules = config::LuaFunc::instance();
    const auto nameOf = [](int32_t copy) {
        return config::LanguageManager::instance().StringCopyShort(copy);
    };
    const int32_t speed = PlayerData::instance().PlayerInfo->battlespeed();
    const auto fight = CopyManager::instance().fight();
    // Speeds are counted from 0 to 2. Any other value is left alone, as is a tap when there is no
    // fight or it has ended.
    if (!fight || fight->HasEnded() || speed < 0 || speed > 2) return;
    // With the second speed locked there is nothing to change to, so the tip is all that happens.
    if (speed == 0 && !unlocks.IsBattleSpeedX2Unlock())
        return TipsMgr::ShowTips(
            GetString("UI_BattleSpeedReq", nameOf(rules.KBattleSpeedUpUnlockCopy)));
    // Unlike above, the method goes on after this tip, because the speed still has to change.
    const bool isLocked = speed == 1 && !unlocks.IsBattleSpeedX3Unlock();
    if (isLocked)
        TipsMgr::ShowTips(GetString("UI_BattleSpeedX3Req", nameOf(rules.KBattleSpeedUpX3UnlockCopy),
                                    rules.KBattleSpeedUpUnlockVipLevel));
    // Unlocked, the speeds go 0, 1, 2 and, as (2 + 1) % 3 is 0, back to the first. With the third
    // locked, 1 goes to 0.
    unlocks.SetBattleSpeed(isLocked ? 0 : (speed + 1) % 3);
    Redraw();
}

}  // namespace ui
