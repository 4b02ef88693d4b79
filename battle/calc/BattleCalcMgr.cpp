#include "battle/calc/BattleCalcMgr.h"

#include "battle/FightManager.h"
#include "battle/calc/Reckoning.h"

namespace battle {

void BattleCalcMgr::ApplyNormalAttackDamage(Hero& attacker, Hero& target, bool didHit) {
    if (!didHit || !target.life.IsStanding()) return;
    const bool isCrit = _fight.dice.Unit() <= attacker.figures.critWithBuffs();
    target.health.TakeDamage(Reckoning::NormalAttack(attacker, target, isCrit));
}

void BattleCalcMgr::ApplyHeroSkillDamage(Hero&, Hero&, int32_t, EffectUse) {}
void BattleCalcMgr::ApplyMultiHitSkillDamage(Hero&, Hero&, int32_t, int32_t) {}
void BattleCalcMgr::ApplyHeroSkillHeal(Hero&, Hero&, int32_t) {}
void BattleCalcMgr::ApplyPercentHeal(HeroBase&, Hero&, const Effect&) {}
void BattleCalcMgr::ApplyDotTick(Hero&, Hero&, int32_t) {}
void BattleCalcMgr::ApplyHotTick(Hero&, Hero&, int32_t) {}
void BattleCalcMgr::ApplyPetSkillDamage(Pet&, Hero&, const Effect&) {}
void BattleCalcMgr::ApplyPetSkillHeal(Pet&, Hero&, const Effect&) {}
void BattleCalcMgr::ApplyPetDotTick(Pet&, Hero&, float) {}
void BattleCalcMgr::ApplyPetHotTick(Pet&, Hero&, float) {}
void BattleCalcMgr::ExecuteHeroSkillEffects(const Config::skill_Record&, Hero&, const Heroes&) {}
void BattleCalcMgr::ExecutePetSkillEffects(const Config::pet_skill_Record&, Pet&, Hero&) {}
void BattleCalcMgr::ExecuteGodSkillEffects(const Config::skill_Record&, Hero&, Hero&, bool) {}

void BattleCalcMgr::TriggerBattleStartTalents() {
    for (auto side : {&_fight.left, &_fight.right})
        for (auto hero : side->Units()) hero->DealTalentWhenBattleBegin();
}

}  // namespace battle
