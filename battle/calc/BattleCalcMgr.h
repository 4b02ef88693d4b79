#pragma once

#include "battle/calc/Effects.h"
#include "battle/calc/HuntingAura.h"
#include "battle/calc/TrailBuff.h"
#include "engine/core/Routine.h"

namespace battle {

// Deals what attacks, skills and buffs do to a unit: draws the dice, has Reckoning say how much it
// is, and hands that to the unit. What follows from a blow (talents, trial buffs) is called from
// here. Nobody who has fallen is dealt anything.
class BattleCalcMgr : public engine::Tracked {
 public:
    explicit BattleCalcMgr(FightManager& fight)
        : trailBuff(fight), huntingAura(fight), _fight(fight) {}

    // ---- normal attacks; whether it hits was drawn when it was struck or thrown
    void ApplyNormalAttackDamage(Hero& attacker, Hero& target, bool didHit);

    // ---- skills: percent of the caster's attack
    void ApplyHeroSkillDamage(Hero& attacker, Hero& target, int32_t percent, EffectUse use = {});
    void ApplyMultiHitSkillDamage(Hero& attacker, Hero& target, int32_t percent, int32_t times);
    void ApplyHeroSkillHeal(Hero& healer, Hero& target, int32_t percent);
    void ApplyPercentHeal(HeroBase& source, Hero& target, const Effect& effect);
    void ApplyGodSkillDamage(Hero& target, bool isUltimate);

    // ---- what buffs do from time to time
    void ApplyDotTick(Hero& attacker, Hero& target, int32_t percent);
    void ApplyHotTick(Hero& healer, Hero& target, int32_t percent);

    // ---- pets: an amount for each of their levels. Their damage is only shown and counted.
    void ApplyPetSkillDamage(Pet& pet, Hero& target, const Effect& effect);
    void ApplyPetSkillHeal(Pet& pet, Hero& target, const Effect& effect);
    void ApplyPetDotTick(Pet& pet, Hero& target, float amount);
    void ApplyPetHotTick(Pet& pet, Hero& target, float amount);

    // ---- all effects of a skill, one after another
    void ExecuteHeroSkillEffects(const Config::skill_Record& skill, Hero& caster,
                                 const Heroes& targets);
    void ExecutePetSkillEffects(const Config::pet_skill_Record& skill, Pet& pet, Hero& target);
    void ExecuteGodSkillEffects(const Config::skill_Record& skill, Hero& caster, Hero& target,
                                bool isUltimate);

    void TriggerBattleStartTalents();

    int talentDepth = 0;  // talents that fire within each other just now
    TrailBuff trailBuff;
    HuntingAura huntingAura;
    float godSkillDamage = 0;  // what the player's camp skill has done in this fight

 private:
    bool DrawCrit(float chance);
    bool DrawSkillCrit(Hero& caster);  // uses up its sure one
    bool DrawPetCrit();
    bool DrawChance(int32_t percent);  // 0: always
    void Miss(Hero& attacker, Hero& target);
    void TellOfCrit(Hero& attacker, Hero& target);
    void Strike(const Effect& effect, Hero& caster, Hero& target, EffectUse use);
    engine::Routine DealHits(engine::Ref<Hero> attacker, engine::Ref<Hero> target, int32_t percent,
                             int32_t times);
    void ShakeCamera();

    FightManager& _fight;
};

}  // namespace battle
