/*
 * Works out the amounts of blows and healing from the units' figures, talents, trail buffs and
 * script constants. A hero's blow starts in BlowOf, which settles type, crit and camp; the amount
 * is then a product of crush factor, attack, mitigation and one factor for the bonuses. Those
 * bonuses are added to each other before they multiply anything, so a new one belongs in the sum.
 * Healing is built on HotTick, while pets get a base and a factor of their own.
 */
#include "battle/calc/Reckoning.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "config/LuaFunc.h"
#include "config/tables/copy.pb.h"
#include "proto/Enums.pb.h"

namespace battle::Reckoning {

using config::LuaFunc;

namespace {

constexpr float KCrushFrom = 1.2f, KMostCrush = 3;

float Percent(float number) {
    return number / 100;
}

// 1 and what is added to it, never below 0.
float Factor(float bonus) {
    // A bonus of -1.3 gives 0, not -0.3, which would turn damage into healing and healing into
    // damage.
    return std::max(1 + bonus, 0.f);
}

// The amount stays 0 until the caller fills it in. isCamp looks from the attacker to the target
// only.
Blow BlowOf(Hero& attacker, const Hero& target, TDamageType type, bool isCrit) {
    return {.attacker = &attacker,
            .type = type,
            .isCrit = isCrit,
            .isCamp = HasCampAdvantage(attacker.Camp(), target.Camp())};
}

// Reads the flags from the blow itself, so the amount agrees with what Kind() shows. Both may
// count: 0.5 for the crit and 0.25 for the camp make 0.75.
float CritAndCampBonus(const Blow& blow, const Hero& attacker) {
    return (blow.isCrit ? attacker.figures.critDamageWithBuffs() : 0) +
           (blow.isCamp ? attacker.figures.campAdvantageDamageBonus() : 0);
}

// What a skill or its aftermath does beside an attack: never less than nothing.
float Damage(const Hero& attacker, const Hero& target, int32_t percent, float bonus) {
    // With attack 1000, percent 150, mitigation 0.8, a total bonus of 0.25 and no crushing this is
    // 1.5 * 1000 * 0.8 * 1.25 = 1500. The trail bonus is added here, so callers must not put it
    // into theirs.
    return CrushDamageFactor(attacker) * Percent(static_cast<float>(percent)) *
           attacker.figures.atkWithBuffs() * Mitigation(attacker, target) *
           Factor(bonus + TrailBonus(attacker, target));
}

}  // namespace

// ---- shares

// Water, fire and wood form a circle; light and dark beat each other.
bool HasCampAdvantage(Msg::TCampType attacker, Msg::TCampType target) {
    // The entry at a camp's number is the camp it beats, so the order has to follow the enum.
    constexpr Msg::TCampType KBeats[] = {Msg::ECampType_NULL, Msg::ECampType_Fire,
                                         Msg::ECampType_Wood, Msg::ECampType_Water,
                                         Msg::ECampType_Dark, Msg::ECampType_Light};
    static_assert(std::size(KBeats) == Msg::TCampType_ARRAYSIZE);
    // Without the test for NULL, an attacker without a camp would beat a target without one, since
    // the first entry is NULL too.
    return Msg::TCampType_IsValid(attacker) && attacker != Msg::ECampType_NULL &&
           KBeats[attacker] == target;
}

float Mitigation(const Hero& attacker, const Hero& target) {
    const float reduced = target.figures.GetDamageReduce(attacker.figures.atkWithBuffs());
    // Defence break eats into the reduction but never goes beyond it: reduction 0.4 and break 0.1
    // let 0.7 through, break 0.5 lets through 1, not 1.1.
    return 1 - std::max(reduced - attacker.figures.defBreakWithBuffs(), 0.f);
}

float CrushDamageFactor(const Hero& attacker) {
    const auto& fight = attacker.fight;
    if (!fight.IsCrushing()) return 1;
    // The ratio is seen from the player's side and turned round for the enemy: at 0.5 the enemy
    // counts as twice as strong.
    const float ratio = attacker.IsOwn() ? fight.FightingRatio() : 1 / fight.FightingRatio();
    // There is a step at the threshold: 1.2 still gives 1, 1.5 gives 1.5, and 5 is held at 3.
    return ratio > KCrushFrom ? std::min(ratio, KMostCrush) : 1;
}

float TalentBonus(const Hero& attacker, const Hero& target) {
    float bonus = attacker.talents.GetDamageBonusAgainstClass(target.Classes());
    // Doubling visits the status bits one by one, 1, 2, 4 and so on, so a target with two ailments
    // brings the bonuses for both.
    for (int32_t status = 1; status <= Msg::TBuffStatus_MAX; status *= 2)
        if (target.buffs.getBuffStatus(status))
            bonus += attacker.talents.GetDamageBonusAgainstStatus(Msg::TBuffStatus(status));
    return bonus;
}

float TrailBonus(const Hero& attacker, const Hero& target) {
    const auto& trail = attacker.fight.calc.trailBuff;
    // Enemies have just the change for their camp; the part that depends on the target's class is
    // for the player's side alone.
    if (!attacker.IsOwn()) return trail.GetEnemyDamageChange(attacker.Camp());
    return trail.GetOwnDamageChange(attacker.Camp()) +
           trail.GetOwnDamageChangeAgainstClass(target.Classes());
}

// ---- blows

Blow NormalAttack(Hero& attacker, const Hero& target, bool isCrit) {
    Blow blow = BlowOf(attacker, target, TDamageType::NormalAttack, isCrit);
    const auto& talents = attacker.talents;
    float bonus = talents.NormalAttackDamageBonus + TalentBonus(attacker, target) +
                  CritAndCampBonus(blow, attacker) + TrailBonus(attacker, target);
    // The factor joins the sum instead of multiplying the result: 0.6 takes 0.4 off the bonus.
    if (talents.ExtraNormalAttackTargetCount != 0) bonus += talents.MultiTargetDamageFactor - 1;
    // The lower limit of 1 also covers a bonus below -1, so Factor is not needed here. Skills have
    // no such limit and may come to 0.
    blow.amount = std::max(CrushDamageFactor(attacker) * attacker.figures.atkWithBuffs() *
                               Mitigation(attacker, target) * (1 + bonus),
                           1.f);
    return blow;
}

Blow SkillDamage(Hero& attacker, const Hero& target, int32_t percent, bool isCrit) {
    const Blow blow = BlowOf(attacker, target, TDamageType::Skill, isCrit);
    return blow.With(Damage(attacker, target, percent,
                            attacker.figures.skill_effect() + TalentBonus(attacker, target) +
                                CritAndCampBonus(blow, attacker)));
}

// Unlike SkillDamage this leaves out the talent bonus; the trail bonus still counts, through
// Damage.
Blow DotTick(Hero& attacker, const Hero& target, int32_t percent, bool isCrit) {
    const Blow blow = BlowOf(attacker, target, TDamageType::BUFF, isCrit);
    return blow.With(Damage(attacker, target, percent,
                            attacker.figures.skill_effect() + CritAndCampBonus(blow, attacker)));
}

// Against the campaign's waves a share of their health, else of the attack of the player's own
// unit.
Blow GodSkillDamage(const Hero& target, bool isUltimate) {
    const auto& fight = target.fight;
    const auto& script = LuaFunc::instance();
    const auto stage = fight.director->RecordCurCopy();
    // Has no attacker, so whoever takes this blow has to cope with a null one. Crit and camp stay
    // false.
    Blow blow{.type = TDamageType::Skill, .isGodSkill = true};
    // An ultimate takes the full MaxHp. Otherwise the stage's number is a percentage, so 5 of 2000
    // health is 100, while the script's constant is used as a fraction as it stands.
    if (fight.fs == player::FightState::CampaignFightingMobs) {
        const float share = stage ? Percent(static_cast<float>(stage->skill_damage_idle()))
                                  : script.KSkillTapTapDamageIdle;
        blow.amount = target.figures.MaxHp() * (isUltimate ? 1 : share);
    } else if (const auto role = fight.left.GetRoleHero()) {
        const float share = stage ? Percent(static_cast<float>(stage->skill_damage_boss()))
                                  : script.KSkillTapTapDamageBoss;
        blow.amount = share * role->figures.atkWithBuffs();
    }
    // The amount is still 0 if this is no fight against waves and the player has no role hero.
    return blow;
}

// ---- healing

float HotTick(const Hero& healer, int32_t percent, bool isCrit) {
    // What the healer gives, before the target's own figures: percent 200, attack 500, skill
    // effect 0.2 and a crit of 0.5 make 2 * 500 * 1.7 = 1700. SkillHeal puts Received on top; a
    // caller of HotTick has to do that itself if it is wanted.
    float bonus = healer.figures.skill_effect();
    if (isCrit) bonus += healer.figures.critDamageWithBuffs();
    if (healer.IsOwn()) bonus += healer.fight.calc.trailBuff.GetOwnDamageChange(healer.Camp());
    return Percent(static_cast<float>(percent)) * healer.figures.atkWithBuffs() * Factor(bonus);
}

float SkillHeal(const Hero& healer, const Hero& target, int32_t percent, bool isCrit) {
    return Received(target, HotTick(healer, percent, isCrit));
}

float Received(const Hero& target, float healing) {
    // A healing bonus of -0.3 leaves 70 of 100; at -1 or less nothing arrives.
    return healing * Factor(target.figures.healingBonus());
}

// ---- pets

float PetBase(const Pet& pet, float amount, float levelup) {
    // Level 10 with 5 for each level and an amount of 100 gives 150.
    return static_cast<float>(pet.Level) * levelup + amount;
}

// The trial's buffs count for the pets of both sides.
float PetFactor(const Pet& pet, const Hero& target, bool isCrit, bool isCamp) {
    const auto& script = LuaFunc::instance();
    const auto& trail = pet.fight.calc.trailBuff;
    float bonus = trail.GetOwnDamageChange(pet.Camp()) +
                  trail.GetOwnDamageChangeAgainstClass(target.Classes());
    // The script's percentages include the blow itself, so 1 is taken off: 150 adds 0.5. With 130
    // for the camp as well the factor is 1.8, not 1.5 * 1.3.
    if (isCrit) bonus += Percent(static_cast<float>(script.KBaseCritDmage)) - 1;
    if (isCamp) bonus += Percent(static_cast<float>(script.KCampDamageBonus)) - 1;
    return Factor(bonus);
}

}  // namespace battle::Reckoning
