/*
 * Runs the effects of hero, pet and camp skills in the order of their lists. A hero's skill draws
 * the chance, finds the targets and goes through Strike, which tests the condition, executes the
 * effect, shows its particle and fires the talents for a hit. Pet and camp skills call Execute
 * themselves and so skip condition and particle.
 */
#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/pets/Pet.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "proto/Enums.pb.h"

// The effects of a skill, one after another: an earlier one is in place when a later one is tested.
namespace battle {

namespace {

constexpr const char* KNoParticle = "0";

// The first one's numbers appear at once, those of the others a moment later.
EffectUse UseOf(const Effect& effect, const Effects& all, bool isGodSkill = false) {
    // Compares addresses, so effect has to be a reference into all; a copy would count as delayed
    // even if it were the first.
    return {.isGodSkill = isGodSkill, .isDelayed = &effect != &all.front()};
}

}  // namespace

// Of 100 draws 1 more than the percentage says.
bool BattleCalcMgr::DrawChance(int32_t percent) {
    // 0 is settled before the dice are asked, so an effect that always works uses up no draw.
    return percent == 0 || _fight.dice.Below(100) <= percent;
}

void BattleCalcMgr::ShakeCamera() {
    _fight.cc->Shake(0.25f, 1, 40, 0);
}

void BattleCalcMgr::Strike(const Effect& effect, Hero& caster, Hero& target, EffectUse use) {
    if (!IsEffectCondSatisfy(caster, &target, effect.condition, effect.conditionParam)) return;
    Execute(effect, caster, &target, use);
    if (effect.particle != KNoParticle)
        _fight.flights.CreateParticle(effect.particle, caster, &target);
    // Comes after Execute, so talents meet the target as the effect left it. Fires for each effect
    // on each target: two effects that reach three targets fire it six times.
    caster.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfSkillHit, 0, &caster,
                                          &target);
}

void BattleCalcMgr::ExecuteHeroSkillEffects(const Config::skill_Record& skill, Hero& caster,
                                            const Heroes& targets) {
    // The freeze ends before the first effect is carried out.
    if (caster.IsPlayerUnit() && _fight.freeze.IsInSkillFreeze()) {
        ShakeCamera();
        _fight.freeze.OnHeroSkillFreezeEnd(caster);
    }
    const Effects effects = EffectsOf(skill);
    for (const Effect& effect : effects) {
        const EffectUse use = UseOf(effect, effects);
        // Here each target has its own draw: with three targets and chance 50, one may be hit and
        // two spared. With targets of its own, an effect draws once for all of them.
        if (effect.targetType == Msg::EEffectTargetType_SameToSkill) {
            for (auto target : targets)
                if (DrawChance(effect.chance)) Strike(effect, caster, *target, use);
        } else if (DrawChance(effect.chance)) {
            // Chosen only when the effect's turn comes, so what earlier effects did can change who
            // is picked.
            for (auto target : GetEffectTargets(caster, effect))
                Strike(effect, caster, *target, use);
        }
    }
}

void BattleCalcMgr::ExecutePetSkillEffects(const Config::pet_skill_Record& skill, Pet& pet,
                                           Hero& target) {
    for (const Effect& effect : EffectsOf(skill))
        if (DrawChance(effect.chance)) Execute(effect, pet, &target);
}

void BattleCalcMgr::ExecuteGodSkillEffects(const Config::skill_Record& skill, Hero& caster,
                                           Hero& target, bool isUltimate) {
    const bool isAgainstWaves = _fight.fs == player::FightState::CampaignFightingMobs;
    const Effects effects = EffectsOf(skill);
    for (const Effect& effect : effects) {
        // An ultimate outside the campaign's waves does not come here: its damage goes through
        // Execute as the caster's own skill damage, by param1.
        if (effect.type == Msg::EEffectType_Damage && (isAgainstWaves || !isUltimate))
            ApplyGodSkillDamage(target, isUltimate);
        else
            Execute(effect, caster, &target, UseOf(effect, effects, true));
    }
    // An ultimate ends here and fires no talents for the hit.
    if (isUltimate) return ShakeCamera();
    if (auto talents = caster.casting.GodSkillTalent())
        talents->TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfSkillHit, 0, &caster, &target);
}

void BattleCalcMgr::TriggerBattleStartTalents() {
    // The left side's talents run first, so the right side's start from what those have changed.
    for (auto side : {&_fight.left, &_fight.right})
        for (auto hero : side->Units()) hero->DealTalentWhenBattleBegin();
}

}  // namespace battle
