#pragma once

#include <cstdint>
#include <memory>

#include "battle/CameraController.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

class CopyManager;
class Fight;
struct FightStart;

// One special mode: all that tells it from the others, for the fight and for its director.
struct Mode {
    Msg::TBattleType type{};
    CameraMode view{};

    bool isBetweenPlayers = false;   // recorded, and nobody is crushed by mere power
    bool castsByItself = false;      // whatever the player has chosen
    bool leaderHasOwnFlash = false;  // as he leaves for the next fight
    bool canBeSkipped = false;       // by a team that is far stronger

    // ---- for the director
    enum class Formation { OfAnswer, Stays } formation = Formation::OfAnswer;
    enum class Again { SameUnits, NewUnits } again = Again::NewUnits;
    enum class Report { Won, WonOrLost, All } report = Report::All;
    enum class TimeUp { Lost, Draw, End } timeUp = TimeUp::Draw;
    bool pausesBeforeReport = false;  // 2 seconds pass: before the report, else after its answer
    // Its set-up, report and answer: &MakeFight<EventCopy>, from director/modes/.
    std::unique_ptr<Fight> (*fight)(CopyManager&, FightStart) = nullptr;
};

// None for the campaign and for no battle.
const Mode* ModeOf(Msg::TBattleType type);

}  // namespace battle
