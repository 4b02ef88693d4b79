#pragma once

#include <string>

namespace Msg {
enum THeroPropertyType : int;
}

namespace battle {

class Hero;

// A unit's figures in this moment: those of its data, plus what buffs, talents, trial, aura and the
// idle buff add. Nothing is kept, so nothing can be out of date.
class Figures {
 public:
    explicit Figures(const Hero& hero) : _hero(hero) {}

    float MaxHp() const;
    float atkWithoutBuffs() const;
    float atkWithBuffs() const;
    float defWithBuffs() const;
    float critWithBuffs() const;  // this and all below are fractions
    float critDamageWithBuffs() const;
    float hitWithBuffs() const;
    float dodgeWithBuffs() const;
    float defBreakWithBuffs() const;
    float skill_effect() const;
    float campAdvantageDamageBonus() const;
    float healingBonus() const;
    float damageReduction() const;
    // What defence and reduction take off an attack of this strength, at most 1.
    float GetDamageReduce(float attackerAtk) const;

    float attackRadius() const;
    float normalAttackIntervalWithBuffs() const;  // seconds
    float normalAttackAnimationSpeed() const;
    std::string normalAttackWindUpParticleName() const;  // "0": none
    std::string normalAttackParticleName() const;        // "0": it strikes by hand

 private:
    // What everything that changes a figure adds up to: the unit's own buffs and talents, and what
    // the fight gives to its whole side. Fractions.
    float Change(Msg::THeroPropertyType figure) const;
    float ChangeByFight(Msg::THeroPropertyType figure) const;
    const Hero& _hero;
};

}  // namespace battle
