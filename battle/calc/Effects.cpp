/*
 * Carries out a single effect and tests conditions, both by using an enum number as index into an
 * array of functions. Execute packs its arguments into an Act and calls the row for the effect's
 * type, which either goes through BattleCalcMgr for damage and healing or changes the target's or
 * caster's own parts directly. Execute tests neither chance nor condition, so a caller that cares
 * about them has to do so first, the latter with IsEffectCondSatisfy.
 */
#include "battle/calc/Effects.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "proto/Enums.pb.h"

namespace battle {

// ---- what each kind does

namespace {

// Holds references and plain pointers, so it is good only during the call for which Execute builds
// it.
struct Act {
    const Effect& effect;
    HeroBase& caster;
    Hero* target;  // may be none
    EffectUse use;

    BattleCalcMgr& calc() const { return caster.fight.calc; }
    // Asked by rows that change a target directly and must leave the fallen alone.
    bool HasLiveTarget() const { return target && target->life.IsStanding(); }
};

using Kind = void (*)(const Act&);

// Passive ones and those that begin before the cast are read elsewhere.
void Nothing(const Act&) {}

// A hero's damage needs only param1 as percent of its attack. A pet's takes the whole effect, and
// use is not passed on for it.
void Damage(const Act& act) {
    if (!act.target) return;
    if (auto hero = act.caster.AsHero())
        act.calc().ApplyHeroSkillDamage(*hero, *act.target, act.effect.param1, act.use);
    else if (auto pet = act.caster.AsPet())
        act.calc().ApplyPetSkillDamage(*pet, *act.target, act.effect);
}

// param1 is the percent of each hit and param2 the number of hits. With a pet as caster nothing
// happens.
void MultiHitDamage(const Act& act) {
    if (auto hero = act.caster.AsHero(); hero && act.target)
        act.calc().ApplyMultiHitSkillDamage(*hero, *act.target, act.effect.param1,
                                            act.effect.param2);
}

void Heal(const Act& act) {
    if (!act.target) return;
    if (auto hero = act.caster.AsHero())
        act.calc().ApplyHeroSkillHeal(*hero, *act.target, act.effect.param1);
    else if (auto pet = act.caster.AsPet())
        act.calc().ApplyPetSkillHeal(*pet, *act.target, act.effect);
}

void PercentHeal(const Act& act) {
    if (act.target) act.calc().ApplyPercentHeal(act.caster, *act.target, act.effect);
}

// Does not ask for a live target, since the fallen are the ones to be revived. param1 is a
// percentage: 30 is handed on as 0.3.
void Revive(const Act& act) {
    if (act.target) act.target->health.Revive(static_cast<float>(act.effect.param1) / 100);
}

// Standing is not enough here: a target whose health is already down to 0 gets no buff either, and
// no Immune shows for it.
void GrantBuff(const Act& act) {
    if (!act.HasLiveTarget() || act.target->health.CurrentHp() <= 0) return;
    if (!act.target->buffs.addBuff(act.caster, act.effect.param1))
        act.target->hat.SetHitInfo(HitInfo::Immune);
}

void ExtendBuff(const Act& act) {
    if (act.HasLiveTarget())
        act.target->buffs.addBuffTime(act.effect.param1, static_cast<float>(act.effect.param2));
}

void RemoveBuffs(const Act& act) {
    if (act.HasLiveTarget())
        act.target->buffs.removeMultiBuff(act.effect.param1, act.effect.param2);
}

void AddEnergy(const Act& act) {
    if (!act.HasLiveTarget()) return;
    act.target->energy.Add(act.effect.param1);
    act.target->hat.SetHitInfo(HitInfo::EnergyGain, static_cast<float>(act.effect.param1));
}

void ReduceEnergy(const Act& act) {
    if (!act.HasLiveTarget()) return;
    auto& energy = act.target->energy;
    // Energy stops at 0: with 30 left and a param1 of 50 it becomes 0, not -20.
    energy.SetCurPower(std::max(energy.CurPower() - act.effect.param1, 0));
    act.target->hat.SetHitInfo(HitInfo::EnergyLoss, static_cast<float>(act.effect.param1));
}

void KnockUp(const Act& act) {
    if (act.HasLiveTarget()) act.target->control.StartKnockUp();
}

// Marks the caster, whatever the target is, so in a skill's lists this effect has to stand before
// the damage it is meant for.
void SureCrit(const Act& act) {
    if (auto hero = act.caster.AsHero()) hero->casting.isNextEffectSureCrit = true;
}

void BlinkBehindTarget(const Act& act) {
    if (auto hero = act.caster.AsHero(); hero && act.target)
        hero->walking.BlinkBehindTargetAtBattleStart(*act.target);
}

// By Msg::TEffectType.
constexpr Kind KKinds[] = {
    Nothing,            // NULL
    Damage,             // Damage
    Heal,               // Heal
    GrantBuff,          // AddBuff
    AddEnergy,          // AddPower
    ReduceEnergy,       // SubPower
    KnockUp,            // KnockOff
    MultiHitDamage,     // DamageMulti
    RemoveBuffs,        // RemoveBuff
    Nothing,            // MoveToTargetBack
    Nothing,            // PassiveProperty
    ExtendBuff,         // AddBuffTime
    SureCrit,           // SureCrit
    Nothing,            // AttackMultiTarget
    BlinkBehindTarget,  // TeleportWhenBattleStart
    Nothing,            // FirstTargetHPLowest
    Nothing,            // DamageUpToClasses
    Nothing,            // DamageUpToStatus
    Nothing,            // AttackDamageUp
    Revive,             // Reborn
    PercentHeal,        // HealHPPct
    Nothing,            // CampSkillExtraTarget
    Nothing,            // CampUltimateExtraTarget
};
// A new effect type without a row stops the build here. Only the number of rows is checked, not
// their order, so a row has to be put at the place of its enum number.
static_assert(std::size(KKinds) == Msg::TEffectType_ARRAYSIZE);

}  // namespace

void Execute(const Effect& effect, HeroBase& caster, Hero* target, EffectUse use) {
    // Types come from the tables by a plain cast, so this test keeps an unknown number from
    // reading past the array. Such an effect does nothing.
    if (Msg::TEffectType_IsValid(effect.type)) KKinds[effect.type]({effect, caster, target, use});
}

// ---- whether an effect works on a target

namespace {

using Condition = bool (*)(const Hero& caster, const Hero* target, int32_t param);

bool Always(const Hero&, const Hero*, int32_t) {
    return true;
}
// Talents reckon with it as a figure.
bool Never(const Hero&, const Hero*, int32_t) {
    return false;
}
// Compared as a whole, not bit by bit: the parameter names exactly one class.
bool TargetClass(const Hero&, const Hero* target, int32_t classes) {
    return target && target->Classes() == classes;
}
bool TargetStatus(const Hero&, const Hero* target, int32_t bits) {
    return target && target->buffs.getBuffStatus(bits);
}
// Compares points of health, not shares: a target with 900 of 9000 is above a caster with 800 of
// 800. Equal health satisfies neither this nor its counterpart.
bool TargetHealthAboveOwn(const Hero& caster, const Hero* target, int32_t) {
    return target && target->health.CurrentHp() > caster.health.CurrentHp();
}
bool TargetHealthBelowOwn(const Hero& caster, const Hero* target, int32_t) {
    return target && target->health.CurrentHp() < caster.health.CurrentHp();
}
// Met only by a fallen target, so it suits effects such as Revive and shuts out those that ask for
// a live one.
bool TargetDead(const Hero&, const Hero* target, int32_t) {
    return target && target->life.isDead();
}
// The caster's: 1 in front, 2 behind.
bool FormationRow(const Hero& caster, const Hero*, int32_t row) {
    // Looks at the caster alone and so also works without a target. Location 5 satisfies row 2; a
    // location outside 1 to 6, or any other row, satisfies nothing.
    const int32_t location = caster.CurLocation;
    return (row == 1 && location >= 1 && location <= 3) ||
           (row == 2 && location >= 4 && location <= 6);
}

// By Msg::TEffectCondType.
constexpr Condition KConditions[] = {
    Always,                // NULL
    TargetClass,           // TargetClasses
    TargetStatus,          // TargetStatus
    TargetHealthAboveOwn,  // TargetHPMoreThanSelf
    TargetDead,            // TargetDead
    FormationRow,          // FormationLoc
    Never,                 // EveryHPLostX
    TargetHealthBelowOwn,  // TargetHPLessThanSelf
};
static_assert(std::size(KConditions) == Msg::TEffectCondType_ARRAYSIZE);

}  // namespace

bool IsEffectCondSatisfy(const Hero& caster, const Hero* target, Msg::TEffectCondType condition,
                         int32_t condParam) {
    // The validity test has to come first, as it guards the index. An unknown condition counts as
    // not met, so the effect is left out rather than always applied.
    return Msg::TEffectCondType_IsValid(condition) &&
           KConditions[condition](caster, target, condParam);
}

}  // namespace battle
