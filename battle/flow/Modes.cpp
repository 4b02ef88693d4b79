/*
 * Keeps the fixed traits of the special modes in one table and finds a mode's row by its battle
 * type. The table is constant and lives as long as the program, so the pointers handed out stay
 * valid. Each row also carries the function that makes the mode's fight, which is why the fight
 * classes are included here.
 */
#include "battle/flow/Modes.h"

#include "battle/director/modes/Arena.h"
#include "battle/director/modes/ChallengeTower.h"
#include "battle/director/modes/ElderDragon.h"
#include "battle/director/modes/EventCopy.h"
#include "battle/director/modes/GuildBoss.h"
#include "battle/director/modes/GuildMonster.h"
#include "battle/director/modes/Ladder.h"
#include "battle/director/modes/MythicalCopy.h"
#include "battle/director/modes/Trial.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

using enum Mode::Formation;
using enum Mode::Again;
using enum Mode::Report;
using TimeUp = Mode::TimeUp;

// A field left out takes Mode's default, and those named must keep the order in which Mode
// declares them. The rows may stand in any order, as the search compares types.
constexpr Mode KModes[] = {
    {.type = Msg::EBattleType_Event,
     .view = CameraMode::EventCopyView,
     .leaderHasOwnFlash = true,
     .again = SameUnits,
     .report = Won,
     .timeUp = TimeUp::Lost,
     .fight = &MakeFight<EventCopy>},
    {.type = Msg::EBattleType_Challenge,
     .view = CameraMode::ChallengeTowerView,
     .leaderHasOwnFlash = true,
     .canBeSkipped = true,
     .again = SameUnits,
     .report = WonOrLost,
     .timeUp = TimeUp::Lost,
     .fight = &MakeFight<ChallengeTower>},
    {.type = Msg::EBattleType_PVP,
     .view = CameraMode::PVPView,
     .isBetweenPlayers = true,
     .castsByItself = true,
     .pausesBeforeReport = true,
     .fight = &MakeFight<Arena>},
    {.type = Msg::EBattleType_Trail,
     .view = CameraMode::TrialView,
     .formation = Stays,
     .fight = &MakeFight<Trial>},
    {.type = Msg::EBattleType_GuildBoss,
     .view = CameraMode::GuildBossView,
     .castsByItself = true,
     .timeUp = TimeUp::End,
     .fight = &MakeFight<GuildBoss>},
    {.type = Msg::EBattleType_HuntingBoss,
     .view = CameraMode::ElderDragonView,
     .formation = Stays,
     .timeUp = TimeUp::End,
     .pausesBeforeReport = true,
     .fight = &MakeFight<ElderDragon>},
    {.type = Msg::EBattleType_Mythical,
     .view = CameraMode::MythicalCopyView,
     .leaderHasOwnFlash = true,
     .formation = Stays,
     .report = Won,
     .timeUp = TimeUp::Lost,
     .fight = &MakeFight<MythicalCopy>},
    {.type = Msg::EBattleType_Ladder,
     .view = CameraMode::PVPView,
     .isBetweenPlayers = true,
     .castsByItself = true,
     .canBeSkipped = true,
     .pausesBeforeReport = true,
     .fight = &MakeFight<Ladder>},
    {.type = Msg::EBattleType_GuildMonster,
     .view = CameraMode::ChallengeTowerView,
     .pausesBeforeReport = true,
     .fight = &MakeFight<GuildMonster>},
};
// Counts the types from Event to the end of the enum, so a new one there needs a row before this
// compiles. Only the number is compared, not which types the rows name.
static_assert(std::size(KModes) == Msg::TBattleType_ARRAYSIZE - Msg::EBattleType_Event);

}  // namespace

const Mode* ModeOf(Msg::TBattleType type) {
    for (auto& mode : KModes)
        if (mode.type == type) return &mode;
    // The type has no row. Journeys reads view and flash from the result without asking, so only
    // types of the table may be entered as special battles.
    return nullptr;
}

}  // namespace battle
