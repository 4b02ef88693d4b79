/*
 * Settles what an attack, skill, heal or buff tick does to its target. The usual path asks whether
 * the target can be affected, draws from the fight's dice, lets Reckoning work out the amount and
 * hands it to the target's health; attacks and skills then wake talents. The early returns come
 * before the draws, so a target that can't be affected uses up no dice here.
 */
#include "battle/calc/BattleCalcMgr.h"

#include "battle/FightManager.h"
#include "battle/calc/Reckoning.h"
#include "battle/pets/Pet.h"
#include "config/LuaFunc.h"
#include "proto/Enums.pb.h"

namespace battle {

using engine::Ref;

// ---- chance

bool BattleCalcMgr::DrawCrit(float chance) {
    return _fight.dice.Unit() <= chance;
}

bool BattleCalcMgr::DrawSkillCrit(Hero& caster) {
    // Reading the flag clears it, so it serves a single damage or heal effect. The dice are drawn
    // even for a sure crit, which keeps later draws in step.
    const bool isSure = std::exchange(caster.casting.isNextEffectSureCrit, false);
    return DrawCrit(isSure ? 1 : caster.figures.critWithBuffs());
}

bool BattleCalcMgr::DrawPetCrit() {
    // Pets share one base chance, given in percent: 5 becomes 0.05.
    return DrawCrit(static_cast<float>(config::LuaFunc::instance().KBaseCrit) / 100);
}

// ---- normal attacks

void BattleCalcMgr::Miss(Hero& attacker, Hero& target) {
    target.hat.SetHitInfo(HitInfo::Miss);
    attacker.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_TargetDodge, 0, &attacker,
                                            &target);
}

void BattleCalcMgr::TellOfCrit(Hero& attacker, Hero& target) {
    attacker.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfCrit, 0, &attacker,
                                            &target);
    target.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfBeCrit, 0, &attacker,
                                          &target);
}

void BattleCalcMgr::ApplyNormalAttackDamage(Hero& attacker, Hero& target, bool didHit) {
    if (!target.health.CanBeHurt()) return;
    // The caller has already decided the hit; skills draw theirs in ApplyHeroSkillDamage().
    if (!didHit) return Miss(attacker, target);

    const bool isCrit = DrawCrit(attacker.figures.critWithBuffs());
    const Blow blow = Reckoning::NormalAttack(attacker, target, isCrit);
    if (isCrit && attacker.IsOwn()) _fight.cc->ShakeForCrit();
    target.health.TakeDamage(blow);

    // Talents come after the damage and so meet the health that it left.
    attacker.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SeltAttackHit, 0, &attacker,
                                            &target);
    target.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfBeAttack, 0, &attacker,
                                          &target);
    if (isCrit) TellOfCrit(attacker, target);
    // The player's side decides which trail buffs wake: those for being hit, or those for hitting
    // a foe.
    target.IsOwn() ? trailBuff.TriggerOnAttacked(attacker, target, blow.amount)
                   : trailBuff.TriggerOnNormalAttack(attacker, target, blow.amount);
}

// ---- skills

void BattleCalcMgr::ApplyHeroSkillDamage(Hero& attacker, Hero& target, int32_t percent,
                                         EffectUse use) {
    if (!target.health.CanBeHurt()) return;
    // A miss returns before DrawSkillCrit(), so a sure crit is kept for the next effect.
    if (!attacker.attacks.DrawHit(target)) return Miss(attacker, target);

    const bool isCrit = DrawSkillCrit(attacker);
    Blow blow = Reckoning::SkillDamage(attacker, target, percent, isCrit);
    // Reckoning isn't given these, so they are added before the blow is passed on.
    blow.isGodSkill = use.isGodSkill;
    blow.isDelayed = use.isDelayed;
    if (isCrit && attacker.IsOwn()) ShakeCamera();
    target.health.TakeDamage(blow);
    if (isCrit) TellOfCrit(attacker, target);
}

void BattleCalcMgr::ApplyMultiHitSkillDamage(Hero& attacker, Hero& target, int32_t percent,
                                             int32_t times) {
    engine::Routines::Start(this, DealHits(&attacker, &target, percent, times));
}

engine::Routine BattleCalcMgr::DealHits(Ref<Hero> attacker, Ref<Hero> target, int32_t percent,
                                        int32_t times) {
    // Each hit carries the whole percent and draws its own hit and crit: 3 times at 50 means three
    // blows of 50, with a wait of 0.2 after each. Both references are tested again every time, as
    // a unit may be destroyed during the wait.
    for (int32_t i = 0; i < times && attacker && target; ++i) {
        ApplyHeroSkillDamage(*attacker, *target, percent);
        co_await _fight.steps.ForReal(0.2);
    }
}

void BattleCalcMgr::ApplyHeroSkillHeal(Hero& healer, Hero& target, int32_t percent) {
    // Healing asks whether the target stands, not whether it can be hurt, so protection from
    // damage doesn't block it.
    if (!target.life.IsStanding()) return;
    const bool isCrit = DrawSkillCrit(healer);
    target.health.RestoreHealth(Reckoning::SkillHeal(healer, target, percent, isCrit), &healer,
                                isCrit);
}

void BattleCalcMgr::ApplyPercentHeal(HeroBase& source, Hero& target, const Effect& effect) {
    if (!target.life.IsStanding()) return;
    auto percent = static_cast<float>(effect.param1);
    if (auto pet = source.AsPet()) percent = Reckoning::PetBase(*pet, percent, effect.levelup);
    // 20 percent of a full health of 5000 is 1000, which then passes through Received(). No crit
    // is drawn.
    const float healing = target.figures.MaxHp() * percent / 100;
    target.health.RestoreHealth(Reckoning::Received(target, healing), &source, false);
}

void BattleCalcMgr::ApplyGodSkillDamage(Hero& target, bool isUltimate) {
    target.health.TakeDamage(Reckoning::GodSkillDamage(target, isUltimate));
}

// ---- buffs

void BattleCalcMgr::ApplyDotTick(Hero& attacker, Hero& target, int32_t percent) {
    if (!target.health.CanBeHurt()) return;
    // DrawCrit() is called directly, so a tick doesn't use up the sure crit that waits for a
    // skill.
    const bool isCrit = DrawCrit(attacker.figures.critWithBuffs());
    target.health.TakeDamage(Reckoning::DotTick(attacker, target, percent, isCrit));
}

void BattleCalcMgr::ApplyHotTick(Hero& healer, Hero& target, int32_t percent) {
    if (!target.life.IsStanding()) return;
    const bool isCrit = DrawCrit(healer.figures.critWithBuffs());
    // The target has no part in the amount: it comes from healer, percent and crit.
    target.health.RestoreHealth(Reckoning::HotTick(healer, percent, isCrit), &healer, isCrit);
}

// ---- pets

void BattleCalcMgr::ApplyPetSkillDamage(Pet& pet, Hero& target, const Effect& effect) {
    if (!target.life.IsStanding()) return;
    const float base = Reckoning::PetBase(pet, static_cast<float>(effect.param1), effect.levelup);
    // The blow is built for its Kind(), which tells the hat how to show the number.
    const Blow blow{.type = TDamageType::Skill,
                    .isCrit = DrawPetCrit(),
                    .isCamp = Reckoning::HasCampAdvantage(pet.Camp(), target.Camp())};
    target.hat.SetHitInfo(blow.Kind(), base);
    target.statistics.damageTaken +=
        base * Reckoning::PetFactor(pet, target, blow.isCrit, blow.isCamp);
}

void BattleCalcMgr::ApplyPetDotTick(Pet& pet, Hero& target, float amount) {
    if (!target.life.IsStanding()) return;
    const Blow blow{.type = TDamageType::BUFF,
                    .isCrit = DrawPetCrit(),
                    .isCamp = Reckoning::HasCampAdvantage(pet.Camp(), target.Camp())};
    target.hat.SetHitInfo(blow.Kind(),
                          amount * Reckoning::PetFactor(pet, target, blow.isCrit, blow.isCamp));
}

void BattleCalcMgr::ApplyPetSkillHeal(Pet& pet, Hero& target, const Effect& effect) {
    if (!target.life.IsStanding()) return;
    const bool isCrit = DrawPetCrit();
    const float base = Reckoning::PetBase(pet, static_cast<float>(effect.param1), effect.levelup);
    target.health.RestoreHealth(Reckoning::Received(target, base), &pet, isCrit);
}

void BattleCalcMgr::ApplyPetHotTick(Pet& pet, Hero& target, float amount) {
    if (!target.life.IsStanding()) return;
    const bool isCrit = DrawPetCrit();
    // The amount comes ready from the caller. Healing counts no camp advantage, hence the false.
    const float healing = amount * Reckoning::PetFactor(pet, target, isCrit, false);
    target.health.RestoreHealth(Reckoning::Received(target, healing), &pet, isCrit);
}

}  // namespace battle
