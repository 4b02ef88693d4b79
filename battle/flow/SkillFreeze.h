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
    ~SkillFreeze();

    // A unit begins its skill; in some states, and for pets, time goes on.
    void OnHeroSkillFreezeStart(HeroBase& unit);
    // Its skill has landed, or it can't finish it: released in the next step.
    void OnHeroSkillFreezeEnd(HeroBase& unit);
    // Releases the unit after so many seconds if it still holds the time.
    void StartSkillFreezeStuckCheck(float delay, HeroBase& unit);
    void ClearSkillFreezeData();
    // Each frame, in real time: the field grows dark and bright again slowly.
    void Fade(float seconds);

    bool IsInSkillFreeze() const { return !_castingUnits.empty(); }
    bool Holds(const HeroBase& unit) const;  // time stands still for this one
    const std::vector<engine::Ref<HeroBase>>& CastingUnits() const { return _castingUnits; }
    float Darkness() const { return _darkness; }  // of the field, as it is seen

 private:
    engine::Routine Release(engine::Ref<HeroBase> unit);
    engine::Routine WaitAndCheckSkillFreezeStuck(float delay, engine::Ref<HeroBase> unit);
    engine::Wait NextStep() const;  // also while time stands still

    FightManager& _fight;
    std::vector<engine::Ref<HeroBase>> _castingUnits;
    float _darkness = 0;
    float _staysDark = 0;   // for so many seconds
    float _usedToDark = 0;  // 0 to 1
};

}  // namespace battle
