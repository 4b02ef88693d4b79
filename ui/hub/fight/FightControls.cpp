/*
 * Holds one row of display rules for each battle type, and finds the row for a mode or a fight. A
 * fight with a replay gets a row of its own instead of its mode's. The rows are constants, so the
 * references handed out stay valid.
 */
#include "ui/hub/fight/FightControls.h"

#include <algorithm>
#include <iterator>

#include "battle/director/Fight.h"
#include "engine/core/Error.h"
#include "proto/Enums.pb.h"

namespace ui {

namespace {

using enum FightControls::Health;

// What a row leaves out keeps the default of the struct: Normal thus has the foe's health in 3
// layers, auto, pause and clock.
constexpr FightControls KControls[] = {
    {.mode = Msg::EBattleType_Normal},
    {.mode = Msg::EBattleType_Event, .form = "EventCopyUI"},
    {.mode = Msg::EBattleType_Challenge, .form = "ChallengeCopyUI"},
    {.mode = Msg::EBattleType_PVP,
     .health = OfBothSides,
     .hasAuto = false,
     .canPause = false,
     .form = "ArenaUI"},
    {.mode = Msg::EBattleType_Trail, .health = OfBothSides},
    {.mode = Msg::EBattleType_GuildBoss, .hasAuto = false, .canPause = false},
    {.mode = Msg::EBattleType_HuntingBoss, .layers = 1, .form = "ElderDragonUI"},
    {.mode = Msg::EBattleType_Mythical},
    {.mode = Msg::EBattleType_Ladder,
     .health = OfBothSides,
     .hasAuto = false,
     .canPause = false,
     .form = "LadderUI"},
    {.mode = Msg::EBattleType_GuildMonster},
};
// A battle type added at the end of the enum without a row here stops the build. The check
// compares counts, not which modes the rows name.
static_assert(std::size(KControls) == Msg::TBattleType_ARRAYSIZE - Msg::EBattleType_Normal);

// A replay has neither auto nor clock, but can be paused.
constexpr FightControls KOfReplay{
    .mode = Msg::EBattleType_PVP, .health = OfBothSides, .hasAuto = false, .hasClock = false};

}  // namespace

const FightControls& ControlsOf(const battle::Fight& fight) {
    return fight.start.replay.empty() ? ControlsOf(fight.start.mode) : KOfReplay;
}

const FightControls& ControlsOf(Msg::TBattleType mode) {
    auto controls = std::ranges::find(KControls, mode, &FightControls::mode);
    // A mode without a row throws, so callers need not check the result.
    if (controls == std::end(KControls))
        throw engine::Error("no controls for battle type {}", int(mode));
    return *controls;
}

}  // namespace ui
