/*
 * Computes a unit's combat numbers from its base data and a sum of fractional changes. Change
 * gathers buffs and talents and takes the fight's share from ChangeByFight, which differs by side.
 * Attack and defence are multiplied by one plus that sum, while figures that are fractions
 * themselves add it to their base. baseData is read without a check, so it must be set before
 * these figures are asked for.
 */
#include "battle/units/Figures.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/units/HeroInit.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hunting_boss.pb.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"

namespace battle {

using config::CfgMgr;
using config::LuaFunc;
using player::PlayerData;

namespace {

// Of a dragon whose week has no row.
constexpr float KHuntingBossHp = 1e9f, KHuntingBossAtk = 1e8f;
// Role units with a shorter arm strike by hand.
constexpr float KThrowingRange = 5;

float Percent(int32_t number) {
    return static_cast<float>(number) / 100;
}

// The dragon's level serves as the row's id. Without such a row the result is empty, and both
// callers fall back on the constants above.
config::RecordRef<Config::hunting_boss_Record> HuntingBossOf(const Hero& hero) {
    return CfgMgr::GetRecordById<Config::hunting_boss>(hero.baseData->Level());
}

// The longer the player was away, the easier the campaign's next boss.
float IdleBuff(const FightManager& fight, Msg::THeroPropertyType figure) {
    if (fight.fs != player::FightState::CampaignFightingBoss) return 0;
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IdleBuff)) return 0;
    // The entry's value counts once per stack: 0.02 with 5 stacks adds 0.1. A figure without an
    // entry gets nothing.
    const auto bonus = proto::EntryOf(player.GameConf->idlebuffproperty(), figure);
    return bonus ? bonus->value() * static_cast<float>(player.roleUnit->GetIdleBuffStack()) : 0;
}

}  // namespace

// ---- what changes a figure

float Figures::ChangeByFight(Msg::THeroPropertyType figure) const {
    // Enemies get the trial's change alone; aura and idle buff are for the player's side.
    const auto& calc = _hero.fight.calc;
    if (!_hero.IsOwn()) return calc.trailBuff.GetEnemyBaseStatChange(figure);
    return calc.trailBuff.GetOwnBaseStatChange(figure) +
           calc.huntingAura.GetBaseStatBonus(figure, _hero.Classes()) +
           IdleBuff(_hero.fight, figure);
}

float Figures::Change(Msg::THeroPropertyType figure) const {
    return _hero.buffs.getBuffChangeValueFloat(figure) +
           _hero.talents.GetStatBonusByLostHealth(figure) +
           _hero.talents.GetConditionalStatBonus(figure) + ChangeByFight(figure);
}

// ---- health, attack, defence

float Figures::MaxHp() const {
    float health = _hero.baseData->GetMaxHP(true) + _hero.fight.healthForTest;
    // The row's number replaces the health above, test addition included, but the changes below
    // still apply to it.
    if (_hero.HeroType == THeroType::HuntingBoss) {
        const auto boss = HuntingBossOf(_hero);
        health = boss ? static_cast<float>(boss->hp()) : KHuntingBossHp;
    }
    // This doesn't go through Change, so buffs and the bonus by lost health leave the maximum
    // alone. 1000 with 0.1 from talents and 0.2 from the fight gives 1300.
    return health * (1 + _hero.talents.GetConditionalStatBonus(Msg::EHeroPropertyType_HP) +
                     ChangeByFight(Msg::EHeroPropertyType_HP));
}

float Figures::atkWithoutBuffs() const {
    if (_hero.HeroType != THeroType::HuntingBoss) return _hero.baseData->GetATK(true);
    const auto boss = HuntingBossOf(_hero);
    return boss ? static_cast<float>(boss->atk()) : KHuntingBossAtk;
}

float Figures::atkWithBuffs() const {
    // A change below -1 would make the attack negative: at -1.2 a base of 500 gives 0, not -100.
    return std::max((1 + Change(Msg::EHeroPropertyType_ATK)) * atkWithoutBuffs(), 0.f);
}

float Figures::defWithBuffs() const {
    return std::max((1 + Change(Msg::EHeroPropertyType_DEF)) * _hero.baseData->GetDEF(true), 0.f);
}

// ---- fractions

float Figures::critWithBuffs() const {
    // The sum isn't held between 0 and 1 here.
    return _hero.baseData->GetCrit(true) + Change(Msg::EHeroPropertyType_Crit) +
           Percent(LuaFunc::instance().KBaseCrit) + _hero.fight.crit_for_test;
}

float Figures::critDamageWithBuffs() const {
    constexpr auto KFigure = Msg::EHeroPropertyType_CritDamage;
    // For an enemy, Change already holds the trial's value once, so 99 more make it a hundredfold:
    // 0.002 ends up as 0.2.
    float change = Change(KFigure);
    // The trial gives its enemies this one in percent.
    if (!_hero.IsOwn()) change += 99 * _hero.fight.calc.trailBuff.GetEnemyBaseStatChange(KFigure);
    // One is taken off the sum: 1 from the data, a change of 0.2 and a constant of 150 give 1.7.
    return _hero.baseData->GetCritDamage(true) + change +
           Percent(LuaFunc::instance().KBaseCritDmage) - 1;
}

float Figures::hitWithBuffs() const {
    return _hero.baseData->GetHit(true) + Change(Msg::EHeroPropertyType_Hit) +
           Percent(LuaFunc::instance().KBaseHit);
}

float Figures::dodgeWithBuffs() const {
    return _hero.baseData->GetDodge(true) + Change(Msg::EHeroPropertyType_Dodge) +
           Percent(LuaFunc::instance().KBaseDodge) + _hero.fight.dodge_for_test;
}

float Figures::defBreakWithBuffs() const {
    return _hero.baseData->GetDEFBreak(true) + Change(Msg::EHeroPropertyType_DEFBreak) +
           Percent(LuaFunc::instance().KBaseBreak);
}

float Figures::skill_effect() const {
    return _hero.baseData->GetSkillEffect(true) + Change(Msg::EHeroPropertyType_SkillEffect);
}

float Figures::campAdvantageDamageBonus() const {
    // For the player's side this comes on top of what Change already took from the trial.
    const float trail = _hero.IsOwn() ? _hero.fight.calc.trailBuff.GetCampAdvantageChange() : 0;
    return _hero.baseData->GetCampDamage(true) + Change(Msg::EHeroPropertyType_CampDamage) + trail -
           1;
}

float Figures::healingBonus() const {
    return _hero.baseData->GetHealEffect(true) + Change(Msg::EHeroPropertyType_HealEffect);
}

float Figures::damageReduction() const {
    return _hero.baseData->GetReduceDamage(true) + Change(Msg::EHeroPropertyType_DamageReduce);
}

// Half of an attack five times as strong as the defence.
float Figures::GetDamageReduce(float attackerAtk) const {
    const float defence = 5 * defWithBuffs();
    // With no defence the division is skipped, as an attack of 0 would make it 0 / 0. A defence of
    // 300 against an attack of 500 gives 1500 / 2000 = 0.75.
    const float byDefence = defence > 0 ? defence / (attackerAtk + defence) : 0;
    // Reduction is added, not multiplied: 0.75 and 0.4 end at 1. Only the upper end is capped.
    return std::min(byDefence + damageReduction(), 1.f);
}

// ---- reach and pace

float Figures::attackRadius() const {
    const auto& init = _hero.body.Init();
    // The allowance goes by the attacker's own size, not the target's.
    const float range = _hero.baseData->GetRange();
    if (_hero.BodySize == TBodySize::Boss) return range + init.bossRangeAllowance;
    if (_hero.BodySize == TBodySize::Elite) return range + init.eliteRangeAllowance;
    return range + init.mobRangeAllowance;
}

float Figures::normalAttackIntervalWithBuffs() const {
    constexpr auto KFigure = Msg::EHeroPropertyType_Speed;
    // Change has the idle buff in it for own units, so it is taken out again here.
    const float idleBuff = _hero.IsOwn() ? IdleBuff(_hero.fight, KFigure) : 0;  // not for speed
    // A change of 0.25 shortens 2 seconds to 1.5. From 1 upwards the interval is no longer
    // positive, which normalAttackAnimationSpeed has to catch.
    return (1 - (Change(KFigure) - idleBuff)) * _hero.baseData->GetSpeed(true);
}

// The clip fills the interval. Nothing strikes more than once a step.
float Figures::normalAttackAnimationSpeed() const {
    // A clip of 1.2 seconds in an interval of 0.8 plays at 1.5 times its speed. The lower bound
    // also keeps 0 and negative intervals out of the division.
    return _hero.body.AttackLength() / std::max(normalAttackIntervalWithBuffs(), Steps::KStep);
}

std::string Figures::normalAttackWindUpParticleName() const {
    return _hero.baseData->GetPrepareAttackParticleName();
}

std::string Figures::normalAttackParticleName() const {
    // The plain range decides, not attackRadius, so a model's allowance can't turn a hand strike
    // into a throw.
    if (_hero.IsRole() && _hero.baseData->GetRange() < KThrowingRange) return "0";
    return _hero.baseData->GetNormalAttackParticleName();
}

}  // namespace battle
