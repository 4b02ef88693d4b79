#pragma once

#include <cstdint>

#include "config/tables/RecordRef.h"

namespace Config {
class copy_Record;
}
namespace Msg {
enum TBattleType : int;
}

namespace battle {

class Hero;

// Who decides about a fight from outside: who stands on both sides, what counts, when it ends. The
// fight tells it what has happened, always between two steps, and asks for what only it can know.
class Director {
 public:
    virtual ~Director() = default;

    // ---- a place is loaded: put both sides on it
    virtual void SetUpCampaign() {}
    virtual void SetUpFight(Msg::TBattleType) {}
    virtual void AdvanceIdleProgress() {}  // for the time away from the campaign
    // The squad has travelled on within the campaign.
    virtual void ResetHeroPositions() {}
    virtual void ContinueIdleFightAfterTeleport() {}
    virtual void CheckIapToShowWhenEnterGame() {}  // the squad stands for the first time

    virtual void OnPlaceGone() {}  // with all units on it

    // ---- what happened
    virtual void FightBegins(Msg::TBattleType) {}
    virtual void OnUnitDie(Hero&) {}   // it has left the units of its side
    virtual void OnAllHeroesDead() {}  // the player's side has fallen
    virtual void OnElderDragonLayerKilled(Hero&) {}
    virtual void ReturnGuildBossSquad() {}  // no guild boss is near any more

    // ---- what it knows
    virtual config::RecordRef<Config::copy_Record> RecordCurCopy() const { return nullptr; }
    // Where the squad will stand in the fight that it is about to enter: a row of the table of
    // maps.
    virtual int32_t PlaceOfFight() const { return 0; }

    static Director& Nobody() {
        static Director nobody;
        return nobody;
    }
};

}  // namespace battle
