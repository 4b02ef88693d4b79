/*
 * Decides whom a fired trial buff touches and what it does to them. GetTrailBuffTargets makes a
 * list from the record's target type, with teammates and enemies as seen from the owner. Each
 * entry then goes through ExecuteTriggeredEffect, which drops unfit ones and calls the function
 * that KKinds holds for the effect type, with units and numbers bundled in an Act.
 */
#include "battle/calc/TrailEffects.h"

#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "config/tables/trail_buff.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

// ---- whom

namespace {

// Also those who are about to stand up again.
Heroes NotDead(const Side& side) {
    // A copy, so that erasing from it leaves the side's own list as it is.
    Heroes heroes = side.Units();
    std::erase_if(heroes, [](const Hero* hero) { return hero->life.isDead(); });
    return heroes;
}

}  // namespace

Heroes GetTrailBuffTargets(const Config::trail_buff_Record& buff, Hero& owner, Hero* current) {
    switch (buff.target_type()) {
        case Msg::ETrailBuffEffectTargetType_Self:
            return {&owner};
        case Msg::ETrailBuffEffectTargetType_TeammateAll:
            return NotDead(owner.own);
        case Msg::ETrailBuffEffectTargetType_TeammateRandom:
            // The dead are taken out before the draw, so they don't use up places. If fewer are
            // left than target_num, all of them are taken.
            return PickRandom(owner, NotDead(owner.own), buff.target_num());
        case Msg::ETrailBuffEffectTargetType_CurrentTarget:
            // May hold a null pointer, which ExecuteTriggeredEffect skips.
            return {current};
        case Msg::ETrailBuffEffectTargetType_EnemyAll:
            return NotDead(owner.foes);
        case Msg::ETrailBuffEffectTargetType_EnemyRandom:
            return PickRandom(owner, NotDead(owner.foes), buff.target_num());
        default:
            return {};
    }
}

// ---- what

namespace {

struct Act {
    Hero& owner;
    Hero& target;
    int32_t what;    // the effect's first number
    int32_t number;  // and its second one, most often a percentage
    float damage;    // of the blow that it answers

    // With number 25, a whole of 400 gives 100.
    float PercentOf(float whole) const { return static_cast<float>(number) / 100 * whole; }
};

using Kind = void (*)(const Act&);

// Standing ones are sums that the rules read.
void Nothing(const Act&) {}

void Heal(const Act& act) {
    // Here number is handed on as it stands, not as a share worked out by PercentOf.
    act.owner.fight.calc.ApplyHeroSkillHeal(act.owner, act.target, act.number);
}

void AddEnergy(const Act& act) {
    act.target.energy.Add(act.number);
}

// The target is the one who suffers, with the owner as attacker. A blow of 200 and number 30 give
// 60; for events that carry no damage it comes to 0.
void ReflectDamage(const Act& act) {
    act.target.health.TakeDamage(
        {.amount = act.PercentOf(act.damage), .attacker = &act.owner, .type = TDamageType::BUFF});
}

void GrantBuff(const Act& act) {
    // Stricter than the check before the call: a unit that is down or at zero health, but not yet
    // dead, gets no buff.
    if (act.target.life.IsStanding() && act.target.health.CurrentHp() > 0)
        act.target.buffs.addBuff(act.owner, act.what);
}

void PercentHeal(const Act& act) {
    // Measured by the target's full health, where LifeSteal goes by the damage of the blow.
    act.target.health.RestoreHealth(act.PercentOf(act.target.figures.MaxHp()), nullptr, false);
}

void LifeSteal(const Act& act) {
    act.target.health.RestoreHealth(act.PercentOf(act.damage), &act.owner, false);
}

void Revive(const Act& act) {
    // A share of 1 is the bare fraction: 50 becomes 0.5.
    act.target.health.Revive(act.PercentOf(1));
}

// By Msg::TTrailBuffEffectType.
constexpr Kind KKinds[] = {
    Nothing,        // None
    Nothing,        // PropertyUp
    Nothing,        // PropertyDown
    Nothing,        // DamageUp
    Nothing,        // DamageDown
    Nothing,        // CampAdvUp
    Heal,           // HPRecover
    AddEnergy,      // AddPower
    ReflectDamage,  // ReflectDamage
    GrantBuff,      // AddBuff
    PercentHeal,    // HPRecoverPct
    LifeSteal,      // Vampire
    Revive,         // Reborn
};
// Catches a new effect type without a row, but not rows in the wrong order.
static_assert(std::size(KKinds) == Msg::TTrailBuffEffectType_ARRAYSIZE);

}  // namespace

void ExecuteTriggeredEffect(const Config::trail_buff_Record& buff, Hero& owner, Hero* target,
                            float damage) {
    // Tested for each target anew, as the effect on an earlier one may have changed it. The dead
    // are skipped for Revive too, so such a buff must fire before isDead() turns true.
    if (!target || target->life.isDead() || !Msg::TTrailBuffEffectType_IsValid(buff.effect_type()))
        return;
    KKinds[buff.effect_type()](
        {owner, *target, buff.effect_param1(), buff.effect_param2(), damage});
}

}  // namespace battle
