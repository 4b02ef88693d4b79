#pragma once

#include "battle/calc/Blow.h"
#include "engine/core/Routine.h"

namespace battle {

class Hero;

// A unit's health: what blows and healing do to it, and when it falls and comes back.
class Health {
 public:
    explicit Health(Hero& hero) : _hero(hero) {}

    float CurrentHp() const { return _health; }
    float CurrentHpPct() const;       // of the most it can have
    void SetCurrentHp(float health);  // and its bar; for set-up and what is carried along

    // ---- blows and healing, once their amount is known
    bool CanBeHurt() const;                   // it stands, and isn't falling in this moment
    void TakeDamage(const Blow& blow);        // shields and those who share it first
    void TakeActualDamage(const Blow& blow);  // what passed them
    void RestoreHealth(float healAmount, HeroBase* healer, bool isCrit);

    // ---- down and up again
    void Die(bool isTriggerTalent);
    void Revive(float healthFraction);  // falls now, stands up in 3 seconds
    void ReviveNow();                   // those who lie and wait for it
    bool IsRevivePending() const { return _reviveHealthFraction > 0; }
    void RevertHeroHp();  // full again, between two fights

 private:
    float PassShields(const Blow& blow);
    void TellOfLoss(const Blow& blow);
    void FallTo(const Blow& blow);
    void Count(const Blow& blow);
    void NoteRecord(const Blow& blow);
    void TriggerDeathTalents();
    void LoseLayer();
    void Fall();
    engine::Routine ReviveAfterDelay();
    engine::Routine RemoveLater();

    Hero& _hero;
    float _health = 0;
    float _reviveHealthFraction = 0;
    engine::RoutineRef _revival;
};

}  // namespace battle
