#include "battle/units/Health.h"

#include <algorithm>

#include "battle/sides/Side.h"
#include "battle/units/Hero.h"

namespace battle {

float Health::CurrentHpPct() const {
    const float most = _hero.figures.MaxHp();
    return most > 0 ? _health / most : 0;
}

void Health::SetCurrentHp(float health) {
    _health = health;
    _hero.hat.SetHpSliderValue(CurrentHpPct());
}

void Health::TakeDamage(const Blow& blow) {
    TakeActualDamage(blow);
}

void Health::TakeActualDamage(const Blow& blow) {
    if (!_hero.life.IsStanding()) return;
    SetCurrentHp(std::max(_health - blow.amount, 0.f));
    if (_health == 0) Die(true);
}

void Health::RestoreHealth(float healAmount, HeroBase*, bool) {
    if (_hero.life.IsStanding())
        SetCurrentHp(std::min(_health + healAmount, _hero.figures.MaxHp()));
}

void Health::Die(bool) {
    _hero.life.SetDead(true);
    _hero.own.OnUnitDie(_hero);
}

void Health::Revive(float healthFraction) {
    _reviveHealthFraction = healthFraction;
    _hero.life.SetFeigningDeath(true);
}

void Health::ReviveNow() {
    if (!IsRevivePending()) return;
    _hero.life.SetFeigningDeath(false);
    SetCurrentHp(_hero.figures.MaxHp() * std::exchange(_reviveHealthFraction, 0.f));
}

void Health::RevertHeroHp() {
    SetCurrentHp(_hero.figures.MaxHp());
}

}  // namespace battle
