/*
 * Sorts a unit's talents by type: passive ones become sums, flags and starting buffs that the
 * rules read, triggered ones wait in a list until an event calls for them. Bonuses come as whole
 * percents and are stored as fractions. Conditional figures are worked out by the scan alone, so
 * they read 0 until it has run. An event passes the filter by kind, then limit and chance, and
 * then reaches the targets of each effect, while a depth count in the fight ends circles.
 */
#include "battle/effects/HeroTalentHandler.h"

#include <algorithm>
#include <cmath>

#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"

namespace battle {

// The header sizes its arrays with a plain 14, as the enum is only declared there, and they are
// indexed by its values. A new figure stops the build here until those sizes grow too.
static_assert(Msg::THeroPropertyType_ARRAYSIZE == 14);

namespace {

// Talents that fire within each other: more can only be a circle.
constexpr int KDeepest = 32;

struct Deeper {
    explicit Deeper(int& depth) : depth(depth) { ++depth; }
    ~Deeper() { --depth; }
    int& depth;
};

float Sum(const std::vector<std::pair<int32_t, float>>& bonuses, int32_t key) {
    float sum = 0;
    for (auto& [whose, bonus] : bonuses)
        if (whose == key) sum += bonus;
    return sum;
}

float Percent(int32_t number) {
    return static_cast<float>(number) / 100;
}

}  // namespace

void HeroTalentHandler::Clear() {
    // Assigning a fresh base puts its fields back to their defaults, which aren't all 0: the
    // damage factor returns to 1. A field added to PassiveTalents is reset here as well.
    static_cast<PassiveTalents&>(*this) = {};
    _triggers.clear();
    _startBuffs.clear();
    _againstClass.clear();
    _againstStatus.clear();
    _conditional.clear();
    _conditionalBonus = {};
    _byLostHealth = {};
}

void HeroTalentHandler::AddActivedTalent(config::RecordRef<Config::talent_Record> record) {
    auto effects = EffectsOf(*record);
    if (record->talent_type() == Msg::ETalentType_Trigger)
        _triggers.push_back({record, std::move(effects)});
    if (record->talent_type() == Msg::ETalentType_Passive)
        for (auto& effect : effects) AddPassive(effect);
}

// ---- passive ones

void HeroTalentHandler::AddPassive(const Effect& effect) {
    // Counts, the factor and the normal attack bonus are overwritten, so of two such talents the
    // one added later holds; bonuses against classes and statuses collect in lists and add up.
    switch (effect.type) {
        case Msg::EEffectType_AddBuff:
            return _startBuffs.push_back(effect.param1);
        case Msg::EEffectType_AttackMultiTarget:
            ExtraNormalAttackTargetCount = effect.param1;
            MultiTargetDamageFactor = Percent(effect.param2);
            return;
        case Msg::EEffectType_FirstTargetHPLowest:
            PrefersLowHealthTargets = true;
            return;
        case Msg::EEffectType_DamageUpToClasses:
            _againstClass.emplace_back(effect.param1, Percent(effect.param2));
            return;
        case Msg::EEffectType_DamageUpToStatus:
            _againstStatus.emplace_back(effect.param1, Percent(effect.param2));
            return;
        case Msg::EEffectType_AttackDamageUp:
            NormalAttackDamageBonus = Percent(effect.param1);
            return;
        case Msg::EEffectType_CampSkillExtraTarget:
            ExtraGodSkillTargetCount = effect.param1;
            return;
        case Msg::EEffectType_CampUltimateExtraTarget:
            ExtraGodSkillUltimateTargetCount = effect.param1;
            return;
        case Msg::EEffectType_PassiveProperty:
            return AddPassiveProperty(effect);
        default:
            return;
    }
}

// One without a condition is part of the unit's figures already.
void HeroTalentHandler::AddPassiveProperty(const Effect& effect) {
    if (!Msg::THeroPropertyType_IsValid(effect.param1)) return;
    // A figure has a single bonus for lost health, which a later talent replaces, whereas
    // conditional ones are collected and summed.
    if (effect.condition == Msg::EEffectCondType_EveryHPLostX)
        _byLostHealth[effect.param1] = {Percent(effect.param2), Percent(effect.conditionParam)};
    else if (effect.condition != Msg::EEffectCondType_NULL)
        _conditional.push_back(effect);
}

float HeroTalentHandler::GetDamageBonusAgainstClass(Msg::TClassesType classes) const {
    return Sum(_againstClass, classes);
}

float HeroTalentHandler::GetDamageBonusAgainstStatus(Msg::TBuffStatus status) const {
    return Sum(_againstStatus, status);
}

float HeroTalentHandler::GetStatBonusByLostHealth(Msg::THeroPropertyType figure) const {
    const auto& bonus = _byLostHealth[figure];
    if (bonus.step <= 0) return 0;
    // Only whole steps count: with 0.05 for each 0.1 lost, a unit at 0.75 health has lost 2.5
    // steps, is paid for 2, and gets 0.1.
    return bonus.amount * std::trunc((1 - _owner.health.CurrentHpPct()) / bonus.step);
}

float HeroTalentHandler::GetConditionalStatBonus(Msg::THeroPropertyType figure) const {
    return _conditionalBonus[figure];
}

// ---- the fight begins and ends

void HeroTalentHandler::ScanConditionalStatBonuses() {
    // Starts from nothing, so that a repeated scan doesn't count a bonus twice. What holds at this
    // moment stays in force until the next scan or Clear, even if the condition ends.
    _conditionalBonus = {};
    for (auto& effect : _conditional)
        if (IsEffectCondSatisfy(_owner, nullptr, effect.condition, effect.conditionParam))
            _conditionalBonus[effect.param1] += Percent(effect.param2);
}

void HeroTalentHandler::AddBuffByPassiveTalent() {
    for (auto buff : _startBuffs) _owner.buffs.addBuff(_owner, buff);
}

void HeroTalentHandler::ResetTriggerTimes() {
    for (auto& talent : _triggers) talent.times = 0;
}

// ---- what fires

void HeroTalentHandler::TryTriggerTalentEffect(Msg::TTalentTriggerType trigger,
                                               int32_t triggerParam, Hero* triggerAttacker,
                                               Hero* triggerTarget) {
    // An effect may lead back here while this loop runs, so _triggers must not gain or lose
    // entries as long as talents fire.
    for (auto& talent : _triggers) {
        if (talent.record->trigger_type() != trigger || !Fires(talent, triggerParam)) continue;
        ++talent.times;  // before its effects, which may lead back to it
        Fire(talent, triggerAttacker, triggerTarget);
    }
}

// Of 100 draws 1 more than the chance says.
bool HeroTalentHandler::Fires(const Trigger& talent, int32_t triggerParam) const {
    const auto& record = *talent.record;
    // Strictly lower: with a trigger_param of 30, 29 passes and 30 doesn't. Other trigger types
    // ignore the number here.
    if (record.trigger_type() == Msg::ETalentTriggerType_SelfHPLower &&
        triggerParam >= record.trigger_param())
        return false;
    if (record.limit_times() != 0 && talent.times >= record.limit_times()) return false;
    // A chance of 0 skips the draw, and the talent fires whenever the checks above let it.
    return record.trigger_change() == 0 || _owner.fight.dice.Below(100) <= record.trigger_change();
}

void HeroTalentHandler::Fire(const Trigger& talent, Hero* attacker, Hero* target) {
    int& depth = _owner.fight.calc.talentDepth;
    // The count belongs to the fight, so talents of different units that set each other off share
    // it. With 32 levels open this one does nothing more, though its times has already gone up.
    if (depth >= KDeepest) {
        engine::Log::Warning("talent {}: fires within itself without end", talent.record->id());
        return;
    }
    const Deeper deeper(depth);
    // Targets are chosen anew for each effect and the condition is tested right before it acts, so
    // a later effect finds the units as the earlier ones left them.
    for (auto& effect : talent.effects)
        for (auto chosen : TargetsOf(effect, attacker, target))
            if (IsEffectCondSatisfy(_owner, chosen, effect.condition, effect.conditionParam))
                Execute(effect, _owner, chosen, {.isDelayed = true});
}

Heroes HeroTalentHandler::TargetsOf(const Effect& effect, Hero* attacker, Hero* target) const {
    switch (effect.targetType) {
        case Msg::ETalentEffectTargetType_Self:
            return {&_owner};
        case Msg::ETalentEffectTargetType_AttackerWhenBeAttacked:
            return {attacker};
        case Msg::ETalentEffectTargetType_TargetWhenAttack:
            return {target};
        case Msg::ETalentEffectTargetType_TeammateFront:
            return _owner.own.GetTargetsByPreferredRow(TFormationLocType::Front, effect.targetNum);
        case Msg::ETalentEffectTargetType_TeammateHPLowest:
            return GetLowestHealthFraction(_owner.own.GetValidTargets(), effect.targetNum);
        case Msg::ETalentEffectTargetType_EnemyAll:
            return _owner.foes.GetValidTargets();
        case Msg::ETalentEffectTargetType_EnemyRandom:
            return PickRandom(_owner, _owner.foes.GetValidTargets(), effect.targetNum);
        case Msg::ETalentEffectTargetType_EnemyBack:
            return _owner.foes.GetTargetsByPreferredRow(TFormationLocType::Back, effect.targetNum);
        default:
            return {};
    }
}

}  // namespace battle
