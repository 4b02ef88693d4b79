#pragma once

#include <optional>

#include "battle/FightManager.h"
#include "battle/FightResult.h"
#include "battle/director/FightStart.h"

namespace Msg {
class CheckBattlePVEInfo;
}

namespace battle {

class CopyManager;

// One fight with a beginning and an end: against the campaign's boss or in a special mode. Each
// mode is a class in modes/, which brings both sides and tells the server how it ended; the way
// between is the same for all and written here. It goes with its place, or as the next one begins.
class Fight : public engine::Tracked {
 public:
    Fight(CopyManager& director, FightStart start);
    ~Fight() override;

    const FightStart start;

    // ---- what screens read, at any time
    float TimeLeft() const;  // battle seconds; all of them until it begins
    float Duration() const;  // fought so far, or until its end
    float OwnHealthShare() const;
    float FoesHealthShare() const;
    int64_t DamageDone() const;  // by the player's side
    bool HasBegun() const { return _begin >= 0; }
    bool HasEnded() const { return _end >= 0; }
    bool CanBeSkipped() const { return mode.canBeSkipped && start.replay.empty(); }
    // What its mode counts.
    struct Counts {
        int32_t kills = 0;
        int32_t money = 0, guildGold = 0, chests = 0;  // guild boss
        int32_t layers = 0;                            // that the dragon has lost
    } counts;

    virtual int32_t Place() const { return 0; }  // where the squad will stand: see Points.h

    // ---- its life, in this order
    // Both sides stand: on a place that has just been loaded, or once more behind clouds, where the
    // squad still stands.
    virtual void SetUp() = 0;
    virtual void Begin();              // the clock runs
    virtual void OnFoeDie(Hero& foe);  // the last one: won
    virtual void OnAllHeroesDead();    // lost
    virtual void OnElderDragonLayerKilled(Hero&) {}
    virtual void ReturnSquad() {}  // its foes come to it, and none is near
    // Only the first end counts, and what follows goes on by itself. One that comes before the
    // beginning waits for it.
    void End(Outcome outcome);
    void Stop();  // the player leaves it: no report, no result

    bool isSkipped = false;

 protected:
    virtual float TimeLimit() const;  // a normal boss's
    // Tells the server and fills `result` from its answer. False: refused or lost with the
    // connection, and the squad goes home without a result.
    virtual engine::RoutineOf<bool> Report() = 0;

    void EndSoon(Outcome outcome);  // with this step

    CopyManager& director;
    FightManager& battle;
    const Mode& mode;
    FightResult result;
    player::Kept<Msg::CheckBattlePVEInfo> checkInfo;  // once its last foe has fallen

 private:
    engine::Routine WatchClock();
    engine::Routine SlowDown();
    engine::Routine ReportAndShow();
    engine::Routine ReportOnly();

    int64_t _begin = -1, _end = -1;  // steps
    std::optional<Outcome> _early;
};

// For the modes' table.
template <class Kind>
std::unique_ptr<Fight> MakeFight(CopyManager& director, FightStart start) {
    return std::make_unique<Kind>(director, std::move(start));
}

}  // namespace battle
