/*
 * Keeps the player's trial buffs in two forms and answers for them during a fight. Passive ones
 * are added up at once into _sums, under a pair of Sum and key, and the getters read them from
 * there as fractions. Triggered ones stay as records: each TriggerOn method wraps its event in a
 * Cause, and Trigger tests the records, counts those that fire and hands their targets to
 * ExecuteTriggeredEffect. Limits are counted from the last clearing, since that empties the counts
 * too.
 */
#include "battle/calc/TrailBuff.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/calc/TrailEffects.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/trail_buff.pb.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "proto/Enums.pb.h"

namespace battle {

using Config::trail_buff_Record;

// ---- which there are

void TrailBuff::InitTrailBuff() {
    // Without this a second call would count each passive buff twice: 10% would become 20%.
    ClearTrailBuff();
    for (auto id : player::PlayerData::instance().trail->TrailBuffs) AddTrailBuff(id);
}

// An id without a record is ignored. The same id added twice counts twice: a passive one doubles
// its sum, a triggered one gets two entries that share one count.
void TrailBuff::AddTrailBuff(int32_t id) {
    const auto buff = config::CfgMgr::GetRecordById<Config::trail_buff>(id);
    if (!buff) return;
    if (buff->type() == Msg::ETrailBuffType_Passive) AddPassive(*buff);
    if (buff->type() == Msg::ETrailBuffType_Trigger) _triggered.push_back(buff);
}

void TrailBuff::ClearTrailBuff() {
    _sums.clear();
    _triggered.clear();
    _triggerCounts.clear();
}

// ---- those that stand

namespace {

// Has to differ from every camp number, or GetOwnDamageChange and GetEnemyDamageChange would add
// the same sum twice.
constexpr int32_t KForAll = -1;

int32_t ForAll(const trail_buff_Record&) {
    return KForAll;
}
// Buffs on a stat name that stat in their first effect number.
int32_t Figure(const trail_buff_Record& buff) {
    return buff.effect_param1();
}
// For passive buffs this field holds a camp or class; Fires reads the same field of triggered ones
// as a percentage.
int32_t CampOrClass(const trail_buff_Record& buff) {
    return buff.type_param2();
}

// One rule: whom and effect are compared with the record, sum and key say where its number goes,
// and sign makes a "down" effect negative.
struct Passive {
    Msg::TTrailBuffPassiveTargetType whom;
    Msg::TTrailBuffEffectType effect;
    TrailBuff::Sum sum;
    int32_t (*key)(const trail_buff_Record& buff);
    float sign;
};

using enum TrailBuff::Sum;

// Any other pair of whom and effect changes nothing.
constexpr Passive KPassives[] = {
    {Msg::ETrailBuffPassiveTargetType_TeammateAll, Msg::ETrailBuffEffectType_PropertyUp, OwnStat,
     Figure, 1},
    {Msg::ETrailBuffPassiveTargetType_EnemyAll, Msg::ETrailBuffEffectType_PropertyDown, EnemyStat,
     Figure, -1},
    {Msg::ETrailBuffPassiveTargetType_TeammateAll, Msg::ETrailBuffEffectType_DamageUp, OwnDamage,
     ForAll, 1},
    {Msg::ETrailBuffPassiveTargetType_TeammateCamp, Msg::ETrailBuffEffectType_DamageUp, OwnDamage,
     CampOrClass, 1},
    {Msg::ETrailBuffPassiveTargetType_EnemyAll, Msg::ETrailBuffEffectType_DamageDown, EnemyDamage,
     ForAll, -1},
    {Msg::ETrailBuffPassiveTargetType_EnemyCamp, Msg::ETrailBuffEffectType_DamageDown, EnemyDamage,
     CampOrClass, -1},
    {Msg::ETrailBuffPassiveTargetType_TargetClasses, Msg::ETrailBuffEffectType_DamageUp,
     OwnDamageAgainst, CampOrClass, 1},
    {Msg::ETrailBuffPassiveTargetType_TeammateAll, Msg::ETrailBuffEffectType_CampAdvUp,
     CampAdvantage, ForAll, 1},
};

}  // namespace

// Percentages become fractions and add up without compounding. A TeammateCamp buff with DamageUp,
// type_param2 3 and effect_param2 15 adds 0.15 to {OwnDamage, 3}; another one of 10 makes it 0.25.
// EnemyAll with PropertyDown and 20 adds -0.2 to {EnemyStat, effect_param1}.
void TrailBuff::AddPassive(const trail_buff_Record& buff) {
    for (auto& [whom, effect, sum, key, sign] : KPassives)
        if (buff.type_param1() == whom && buff.effect_type() == effect)
            _sums[{sum, key(buff)}] += sign * static_cast<float>(buff.effect_param2()) / 100;
}

float TrailBuff::Get(Sum sum, int32_t key) const {
    if (_sums.empty() || !_fight.IsBattleOf(Msg::EBattleType_Trail)) return 0;
    const auto found = _sums.find({sum, key});
    // A key without a sum reads as 0, which means no change.
    return found == _sums.end() ? 0 : found->second;
}

float TrailBuff::GetOwnBaseStatChange(Msg::THeroPropertyType figure) const {
    return Get(OwnStat, figure);
}
float TrailBuff::GetEnemyBaseStatChange(Msg::THeroPropertyType figure) const {
    return Get(EnemyStat, figure);
}
float TrailBuff::GetOwnDamageChange(Msg::TCampType attacker) const {
    // What holds for everybody and what holds for the camp add up: 0.1 and 0.15 give 0.25.
    return Get(OwnDamage, KForAll) + Get(OwnDamage, attacker);
}
float TrailBuff::GetEnemyDamageChange(Msg::TCampType attacker) const {
    return Get(EnemyDamage, KForAll) + Get(EnemyDamage, attacker);
}
float TrailBuff::GetOwnDamageChangeAgainstClass(Msg::TClassesType target) const {
    return Get(OwnDamageAgainst, target);
}
float TrailBuff::GetCampAdvantageChange() const {
    return Get(CampAdvantage, KForAll);
}

// ---- those that answer what happens

void TrailBuff::TriggerOnAttacked(Hero& attacker, Hero& attacked, float damage) {
    // The owner is the one who was hit, so a buff aimed at the current target reaches the
    // attacker.
    Trigger(Msg::ETrailBuffTriggerType_BeAttacked,
            {.owner = attacked, .other = &attacker, .damage = damage});
}

void TrailBuff::TriggerOnNormalAttack(Hero& attacker, Hero& target, float damage) {
    Trigger(Msg::ETrailBuffTriggerType_NormalAttack,
            {.owner = attacker, .other = &target, .damage = damage});
}

void TrailBuff::TriggerOnSkillCast(Hero& caster, Hero* target) {
    Trigger(Msg::ETrailBuffTriggerType_UseSkill, {.owner = caster, .other = target});
}

void TrailBuff::TriggerOnHealthBelowPercent(Hero& hero, float healthFraction) {
    Trigger(Msg::ETrailBuffTriggerType_HpLowerPct,
            {.owner = hero, .healthFraction = healthFraction});
}

// There is no other unit here, so a buff aimed at the current target does nothing.
void TrailBuff::TriggerOnDeath(Hero& hero) {
    Trigger(Msg::ETrailBuffTriggerType_Dead, {.owner = hero});
}

void TrailBuff::TriggerOnBattleStart() {
    const auto& own = _fight.left.Units();
    // Of equals the first one is taken, and an empty side gives end(). One unit stands for the
    // whole squad, so each of these buffs fires once and not once per hero.
    const auto strongest = std::ranges::max_element(
        own, {}, [](const Hero* hero) { return hero->figures.atkWithoutBuffs(); });
    if (strongest != own.end())
        Trigger(Msg::ETrailBuffTriggerType_BattleStart, {.owner = **strongest});
}

void TrailBuff::Trigger(Msg::TTrailBuffTriggerType trigger, const Cause& cause) {
    if (_triggered.empty() || !_fight.IsBattleOf(Msg::EBattleType_Trail)) return;
    // The list must not change while this runs: adding or clearing buffs from within an effect
    // would invalidate the loop.
    for (auto& buff : _triggered) {
        // The type is compared first, so that dice are rolled only for buffs that answer this
        // event.
        if (buff->type_param1() != trigger || !Fires(*buff, cause.healthFraction)) continue;
        ++_triggerCounts[buff->id()];  // before its effect, which may lead back to it
        for (auto target : GetTrailBuffTargets(*buff, cause.owner, cause.other))
            ExecuteTriggeredEffect(*buff, cause.owner, target, cause.damage);
    }
}

// Only those that save a unit have a limit.
bool TrailBuff::Fires(const trail_buff_Record& buff, float healthFraction) const {
    switch (buff.type_param1()) {
        case Msg::ETrailBuffTriggerType_BeAttacked:
        case Msg::ETrailBuffTriggerType_NormalAttack:
            // type_param2 is a chance in percent: 30 fires on the rolls 0 to 29, 0 on none and 100
            // on each.
            return _fight.dice.Below(100) < buff.type_param2();
        case Msg::ETrailBuffTriggerType_HpLowerPct:
            // Strictly below: with 30, a hero at 0.25 sets it off and one at 0.5 doesn't.
            return healthFraction < static_cast<float>(buff.type_param2()) / 100 &&
                   !IsTriggerLimitReached(buff);
        case Msg::ETrailBuffTriggerType_Dead:
            return !IsTriggerLimitReached(buff);
        default:
            return true;
    }
}

// A limit of 0 means none. With a limit of 2 the buff passes at counts 0 and 1 and stops at 2. The
// count belongs to the buff's id, so the whole squad shares it.
bool TrailBuff::IsTriggerLimitReached(const trail_buff_Record& buff) const {
    const auto count = _triggerCounts.find(buff.id());
    return buff.limit() != 0 && count != _triggerCounts.end() && count->second >= buff.limit();
}

}  // namespace battle
