/*
 * Works out a monster's figures from its row, its level and its talents. The constructor looks up
 * the skill and sums the passive talents once; the getters then combine that sum with the row,
 * through Amount for figures that grow with the level and through Raised for percentages. The
 * level is read anew with each call, so a changed level shows at once.
 */
#include "player/units/MonsterBase.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

using config::CfgMgr;
using engine::ShownAt;

namespace player {

MonsterBase::MonsterBase(int32_t static_id, int32_t level, Row row)
    : _static(static_id),
      _level(level),
      _row(std::move(row)),
      _recordSkill(CfgMgr::GetRecordById<Config::skill>(_row.skillID)) {
    calcTalentSkillProperty();
}

// Stars alone wake a monster's talents: 2, 4 and 6.
bool MonsterBase::isTalentActive(int32_t index) const {
    // With 5 stars the talents 0 and 1 are awake, as they ask for 2 and 4, while talent 2 asks for
    // 6. A fourth talent would stay asleep at any star.
    return index >= 0 && index < 3 && _row.star >= (index + 1) * 2;
}

TalentList MonsterBase::GetActiveTalent() const {
    TalentList active;
    for (int32_t i = 0; i < static_cast<int32_t>(_row.talents.size()); ++i) {
        // The place in the list decides, so a talent without a record is left out without moving
        // those behind it to a lower star.
        if (!isTalentActive(i)) continue;
        if (auto talent = CfgMgr::GetRecordById<Config::talent>(ShownAt(_row.talents, i)))
            active.push_back(talent);
    }
    return active;
}

// Unlike a hero's, effects with a condition count, too.
void MonsterBase::calcTalentSkillProperty() {
    for (auto& talent : GetActiveTalent()) {
        // Talents of other types are in GetActiveTalent's list, too, but add nothing to the
        // figures.
        if (talent->talent_type() != Msg::ETalentType_Passive) continue;
        for (int i = 0; i < talent->effect_type_size(); ++i)
            if (talent->effect_type(i) == Msg::EEffectType_PassiveProperty)
                _talentSkillPropertyList[ShownAt(talent->effect_param1(), i)] +=
                    static_cast<float>(ShownAt(talent->effect_param2(), i)) / 100;
    }
}

// ---------------------------------------------------------------- figures

float MonsterBase::Amount(int32_t proType, float base, float growth) const {
    // Level 1 already has one step of growth. Base 100 with growth 10 makes 150 at level 5, and
    // talents worth 0.2 raise that to 180.
    return (base + growth * static_cast<float>(_level)) *
           (1 + _talentSkillPropertyList.Get(proType));
}

float MonsterBase::Raised(int32_t proType, float percent) const {
    // Talents are added to the percentage, they don't multiply it: 150 with talents worth 0.1
    // gives 1.6, not 1.65.
    return percent / 100 + _talentSkillPropertyList.Get(proType);
}

float MonsterBase::GetMaxHP(bool) const {
    return Amount(Msg::EHeroPropertyType_HP, _row.hp, _row.hpUp);
}

float MonsterBase::GetATK(bool) const {
    return Amount(Msg::EHeroPropertyType_ATK, _row.atk, _row.atkUp);
}

float MonsterBase::GetDEF(bool) const {
    return Amount(Msg::EHeroPropertyType_DEF, _row.def, _row.defUp);
}

float MonsterBase::GetSpeed(bool) const {
    // The row's speed is no percentage and is taken as it is. The level has no part in it.
    return _row.speed + _talentSkillPropertyList.Get(Msg::EHeroPropertyType_Speed);
}

float MonsterBase::GetHit(bool) const {
    return Raised(Msg::EHeroPropertyType_Hit, _row.hit);
}

float MonsterBase::GetCrit(bool) const {
    return Raised(Msg::EHeroPropertyType_Crit, _row.crit);
}

float MonsterBase::GetCritDamage(bool) const {
    return Raised(Msg::EHeroPropertyType_CritDamage, _row.critDamage);
}

float MonsterBase::GetDEFBreak(bool) const {
    return Raised(Msg::EHeroPropertyType_DEFBreak, _row.defBreak);
}

float MonsterBase::GetDodge(bool) const {
    return Raised(Msg::EHeroPropertyType_Dodge, _row.dodge);
}

float MonsterBase::GetReduceDamage(bool) const {
    return Raised(Msg::EHeroPropertyType_DamageReduce, _row.damageReduce);
}

float MonsterBase::GetSkillEffect(bool) const {
    // The row has no such figure, so the talents are all there is.
    return Raised(Msg::EHeroPropertyType_SkillEffect, 0);
}

float MonsterBase::GetCampDamage(bool) const {
    // The base is one setting for all monsters, not a figure of their record.
    return Raised(Msg::EHeroPropertyType_CampDamage,
                  static_cast<float>(config::LuaFunc::instance().KCampDamageBonus));
}

float MonsterBase::GetHealEffect(bool) const {
    return Raised(Msg::EHeroPropertyType_HealEffect, 0);
}

float MonsterBase::getRatioAtkDef() const {
    // Taken from the bare row, without level and talents. A monster without defence gets 1, which
    // avoids a division by zero.
    return _row.def ? _row.atk / _row.def : 1;
}

}  // namespace player
