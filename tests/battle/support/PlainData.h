/*
 * Replaces a unit's real data with fixed, simple figures, so that a test can work out the outcome
 * of a blow by hand. MakePlain puts a new PlainData into the hero and then fills its health to
 * match. The fight reads the figures through the BaseData interface, and the bool it passes makes
 * no difference here.
 */
#pragma once

#include <memory>

#include "battle/FightManager.h"
#include "player/units/BaseData.h"
#include "proto/Enums.pb.h"

// Figures that one can reckon with in one's head: it always hits, and all that isn't named is 0.
struct PlainFigures {
    Msg::TCampType camp = Msg::ECampType_Water;
    float health = 1000, attack = 100;
    float critDamage = 0, reduction = 0, defBreak = 0, skillEffect = 0, healEffect = 0;
};

class PlainData final : public player::BaseData {
 public:
    // The figures are copied, so a later change to the caller's struct doesn't reach the unit.
    explicit PlainData(const PlainFigures& figures) : _figures(figures) {}

    float GetMaxHP(bool) const override { return _figures.health; }
    float GetATK(bool) const override { return _figures.attack; }
    float GetHit(bool) const override { return 1; }
    float GetCritDamage(bool) const override { return _figures.critDamage; }
    float GetReduceDamage(bool) const override { return _figures.reduction; }
    float GetDEFBreak(bool) const override { return _figures.defBreak; }
    float GetSkillEffect(bool) const override { return _figures.skillEffect; }
    float GetHealEffect(bool) const override { return _figures.healEffect; }
    // Not 0 like the rest: where camp damage applies, a blow of 100 is reckoned with 1.25.
    float GetCampDamage(bool) const override { return 1.25f; }
    float GetSpeed(bool) const override { return 1; }
    int32_t MaxPower() const override { return 100; }
    Msg::TCampType Camp() const override { return _figures.camp; }

 private:
    PlainFigures _figures;
};

// Gives it these figures and all of its health.
inline void MakePlain(battle::Hero& hero, const PlainFigures& figures = {}) {
    hero.baseData = std::make_shared<PlainData>(figures);
    // Health is kept apart from the data, so new data alone would leave the old amount.
    hero.health.SetCurrentHp(figures.health);
}
