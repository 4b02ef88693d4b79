/*
 * Applies what a flight carries once it arrives. Deliver chooses by the attacker and by
 * attackKind, the helpers look up the skill by CommonId, and the fight's calc does the rest to the
 * units that are struck. An id without a record strikes nobody.
 */
#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/pets/Pet.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "proto/Enums.pb.h"

// What a flight does as it arrives.
namespace battle {

using config::CfgMgr;

namespace {

// Others are struck only by a skill that reaches around its target.
Heroes Reached(HeroBase& caster, Hero& target, const Reach& reach) {
    // Any other type strikes the target alone, whatever its range and number say.
    if (reach.type != Msg::ESkillTargetType_RandomEnemyByTarget) return {&target};
    return GetSkillEffectTargets(caster, reach);
}

void DeliverHeroSkill(BattleCalcMgr& calc, int32_t id, Hero& caster, Hero& target) {
    if (const auto skill = CfgMgr::GetRecordById<Config::skill>(id))
        calc.ExecuteHeroSkillEffects(*skill, caster, Reached(caster, target, ReachOf(*skill)));
}

void DeliverPetSkill(BattleCalcMgr& calc, int32_t id, Pet& pet, Hero& target) {
    const auto skill = CfgMgr::GetRecordById<Config::pet_skill>(id);
    if (!skill) return;
    // One call for each unit, where a hero's skill hands over the whole list in one.
    for (auto hero : Reached(pet, target, ReachOf(*skill)))
        calc.ExecutePetSkillEffects(*skill, pet, *hero);
}

void DeliverGodSkill(BattleCalcMgr& calc, int32_t id, Hero& caster, Hero& target, bool isUltimate) {
    const auto skill = CfgMgr::GetRecordById<Config::skill>(id);
    if (!skill) return;
    Reach reach = ReachOf(*skill);
    const auto talent = caster.casting.GodSkillTalent();
    // A number of 3 and a talent that adds 2 make 5, for the ultimate alone.
    if (isUltimate && talent) reach.number += talent->ExtraGodSkillUltimateTargetCount;
    for (auto hero : Reached(caster, target, reach))
        calc.ExecuteGodSkillEffects(*skill, caster, *hero, isUltimate);
}

}  // namespace

void ParticleBase::Deliver() {
    // In a replay flights are seen but calculate nothing here.
    if (!attackTarget || !attacker || Fight().fs == player::FightState::Replay) return;
    auto& calc = Fight().calc;
    Hero& target = *attackTarget;
    if (const auto pet = attacker->AsPet()) {
        // A pet's flight of another kind delivers nothing.
        if (attackKind == AttackKind::Pet) DeliverPetSkill(calc, CommonId, *pet, target);
        return;
    }
    Hero& hero = *attacker->AsHero();
    if (attackKind == AttackKind::NormalAttack)
        calc.ApplyNormalAttackDamage(hero, target, willHit);
    else if (attackKind == AttackKind::HeroSkill)
        DeliverHeroSkill(calc, CommonId, hero, target);
    else if (attackKind == AttackKind::GodSkill)
        DeliverGodSkill(calc, CommonId, hero, target,
                        ParticleType == TParticleType::GodSkillUltimate);
}

}  // namespace battle
