#pragma once

#include <vector>

#include "battle/Units.h"
#include "engine/core/Routine.h"

namespace battle {

// While a player's unit casts its skill, the field stands still and dark, and only those who cast
// move. Time goes on when the last of them has been released.
class SkillFreeze {
 public:
    explicit SkillFreeze(FightManager& fight) : _fight(fight) {}

    // A unit begins its skill; in some states, and for pets, time goes on.
    void OnHeroSkillFreezeStart(HeroBase& unit);
    // Its skill has landed, or it can't finish it: released in the next step.
    void OnHeroSkillFreezeEnd(HeroBase& unit);
    // Releases the unit after so many seconds if it still holds the time.
    void StartSkillFreezeStuckCheck(float delay, HeroBase& unit);
    void ClearSkillFreezeData();

    bool IsInSkillFreeze() const { return !_castingUnits.empty(); }
    const std::vector<engine::Ref<HeroBase>>& CastingUnits() const { return _castingUnits; }

 private:
    bool Holds(const HeroBase& unit) const;
    engine::Routine Release(engine::Ref<HeroBase> unit);
    engine::Routine WaitAndCheckSkillFreezeStuck(float delay, engine::Ref<HeroBase> unit);
    engine::Wait NextStep() const;  // also while time stands still
    void EndBattleFreeze();

    FightManager& _fight;
    std::vector<engine::Ref<HeroBase>> _castingUnits;
};

}  // namespace battle
