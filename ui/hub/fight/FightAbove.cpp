/*
 * Keeps the strip above a fight in step with its mode and clock. ShowControls runs on a redraw and
 * picks the parts to show from the mode's FightControls, while OnUpdate writes the time left. Both
 * do nothing when the CopyManager has no fight.
 */
#include "ui/hub/fight/FightAbove.h"

#include <utility>

#include "battle/director/CopyManager.h"
#include "config/Format.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/hub/fight/FightControls.h"

namespace ui {

using namespace engine;
using battle::CopyManager;
using framework::Fill;

COMPONENT(FightAbove) {}

void FightAbove::OnCreate() {
    Draw(&FightAbove::ShowControls);
}

void FightAbove::OnEnable() {
    // Forgets the last second written, so that a new fight starting at the same time still gets
    // its text.
    _secondsLeft = -1;
    Redraw();
}

void FightAbove::ShowControls() {
    const auto fight = CopyManager::instance().fight();
    if (!fight) return;
    const auto& controls = ControlsOf(*fight);
    // Exactly one of Foe and BothSides is shown.
    const bool isAgainstOne = controls.health == FightControls::Health::OfFoe;
    Fill(this)
        .Shown("Foe", isAgainstOne)
        .Shown("BothSides", !isAgainstOne)
        .Shown("Pause",
               controls.canPause && player::PlayerData::instance().unlocks->IsGameFunctionEnable(
                                        Msg::EGameFunction_BattleControl))
        .Shown("Time", controls.hasClock);
}

void FightAbove::OnUpdate() {
    const auto fight = CopyManager::instance().fight();
    if (!fight) return;
    const int seconds = static_cast<int>(fight->TimeLeft());
    // Stores the new second and compares it with the old one in one go; the text is written when
    // the whole second changes, not in each frame.
    if (seconds == std::exchange(_secondsLeft, seconds)) return;
    // 125 seconds read 02:05.
    Fill(this).Text("Time/Text", config::Format("{0:D2}:{1:D2}", seconds / 60, seconds % 60));
}

}  // namespace ui
