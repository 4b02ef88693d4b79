#pragma once

#include "battle/Units.h"

namespace battle {

// Whom a unit strikes, and to whom it walks.
class Targets {
 public:
    explicit Targets(Hero& hero) : _hero(hero) {}

    Hero* normalAttackTarget() const { return _attack.Get(); }
    Hero* pathTarget() const { return _path.Get(); }
    void SetNormalAttackTarget(Hero* target) { _attack = target; }
    void SetPathTarget(Hero* target);  // and sets out, unless it walks to somebody
    void Clear() { _attack = _path = nullptr; }

    // The other can be struck from where this one stands.
    bool IsInRange(const Hero& other) const;
    // Nobody chooses the dead, the feigning and those who blink.
    static bool IsSelectable(const Hero& hero);

    // ---- each step, in one of two ways
    void FindTargetPathOrAttack();
    void FindTargetInRange(bool allowPathTarget);
    void MoveTowardAggroTarget();

    // ---- when somebody leaves
    void ClearAggroOnSelf();  // all foes look for another one
    void DropTargetAndRetarget(const Hero& lostTarget);

    bool hasMadeContact = false;  // from then on the nearest foe comes first

 private:
    Hero* Choose() const;
    Hero* GetTargetByFormation() const;
    Hero* GetTargetByDistance(const Hero* exceptHero = nullptr) const;
    Hero* GetTargetLeastHp() const;
    Hero* getTargetByRow(int32_t row, int32_t line) const;
    void AvoidCrowd();
    void Face(Hero& target);  // stands and fights it
    void GoIdleAndLook();

    Hero& _hero;
    engine::Ref<Hero> _attack, _path;
    float _nearest = 0;  // that it has come to whom it walks to
    int _stepsBlocked = 0;
};

}  // namespace battle
