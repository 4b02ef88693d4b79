/*
 * Remembers what the player picked when leaving a special fight, and opens the matching forms once
 * he is back. Leave stores the pick, Arrive takes it out, and Open shows the forms one by one over
 * several frames.
 */
#include "ui/hub/fight/WayHome.h"

#include "battle/director/CopyManager.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "proto/Copies.pb.h"
#include "proto/Enums.pb.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/hub/fight/FightControls.h"

namespace ui {

using engine::Routine;
using framework::UIManager;
using enum BattleFailedOperation;

namespace {

constexpr std::string_view KDragon = "ElderDragonUI";

void Show(std::string_view form) {
    UIManager::instance().ShowUIForms(form);
}

}  // namespace

void WayHome::Leave(Msg::TBattleType type, BattleFailedOperation picked) {
    // Stored before the fight is left, so that it is there whenever Arrive comes.
    _left = {type, picked};
    battle::CopyManager::instance().LeaveFight();
}

void WayHome::Arrive(Msg::TBattleType type) {
    // Taking the pick out empties it, so it works once. If the arrival is from another type of
    // fight, it is dropped and only that fight's form opens.
    const auto [left, picked] = std::exchange(_left, {});
    engine::Routines::Start(this, Open(ControlsOf(type).form, left == type ? picked : Null));
}

// One after the other, so that each finds the one before in its place. The team's page lies below
// all others and comes alone.
Routine WayHome::Open(std::string_view form, BattleFailedOperation picked) {
    co_await engine::EndOfFrame();
    if (picked == Heroes) {
        if (auto hub = UIManager::instance().Get<MainUIForm_New>()) hub->ToggleTeam();
        co_return;
    }
    // The dragon's form needs the server's answer first. Without one it is left out, but a picked
    // form still follows.
    if (form != KDragon ||
        co_await player::Answer<Msg::GetHuntingBossInfoA>(Msg::GetHuntingBossInfoR()))
        Show(form);
    co_await engine::EndOfFrame();
    if (picked == Equip) Show("EquipComposeUI");
    if (picked == Summon) Show("NewSummonUI");
}

}  // namespace ui
