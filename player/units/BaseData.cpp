/*
 * Finds a unit's figure by its property number and merges the figures into one fighting power.
 * Both work through the virtual getters, so heroes and monsters share this code and differ in what
 * they override. A unit that overrides nothing has a power of 0.
 */
#include "player/units/BaseData.h"

#include <cmath>

#include "config/LuaFunc.h"
#include "config/tables/talent.pb.h"
#include "proto/Enums.pb.h"

namespace player {

float BaseData::GetProperty(int32_t proType, bool isAura) const {
    switch (proType) {
        case Msg::EHeroPropertyType_HP:
            return GetMaxHP(isAura);
        case Msg::EHeroPropertyType_ATK:
            return GetATK(isAura);
        case Msg::EHeroPropertyType_DEF:
            return GetDEF(isAura);
        case Msg::EHeroPropertyType_Speed:
            return GetSpeed(isAura);
        case Msg::EHeroPropertyType_Crit:
            return GetCrit(isAura);
        case Msg::EHeroPropertyType_CritDamage:
            return GetCritDamage(isAura);
        case Msg::EHeroPropertyType_Hit:
            return GetHit(isAura);
        case Msg::EHeroPropertyType_Dodge:
            return GetDodge(isAura);
        case Msg::EHeroPropertyType_DEFBreak:
            return GetDEFBreak(isAura);
        case Msg::EHeroPropertyType_DamageReduce:
            return GetReduceDamage(isAura);
        case Msg::EHeroPropertyType_SkillEffect:
            return GetSkillEffect(isAura);
        case Msg::EHeroPropertyType_CampDamage:
            return GetCampDamage(isAura);
        case Msg::EHeroPropertyType_HealEffect:
            return GetHealEffect(isAura);
        default:
            return 0;
    }
}

int32_t BaseData::MaxPower() const {
    return config::LuaFunc::instance().KSkillPowerbar;
}

// Servers and other clients compare this figure, so each step and its order count.
float BaseData::GetFighting() const {
    auto& lua = config::LuaFunc::instance();
    auto percent = [](int32_t number) { return static_cast<float>(number) / 100; };
    float power = GetMaxHP(false) / static_cast<float>(lua.KRoleFightingParam);
    // Dodge and reduced damage stretch how long a unit lasts: 0.2 and 0.5 divide by 0.8 and 0.5,
    // which makes 2.5 times the power.
    power /= 1 - GetDodge(false);
    power /= 1 - GetReduceDamage(false);
    power *= GetATK(false) + GetDEF(false) * getRatioAtkDef();
    power *= 0.5f;
    power /= GetSpeed(false);
    // The mean gain by critical hits: a total chance of 0.25 and 0.6 extra damage give 0.25 * 0.6
    // + 1 = 1.15.
    power *= (GetCrit(false) + percent(lua.KBaseCrit)) *
                 (percent(lua.KBaseCritDmage) - 1 + GetCritDamage(false)) +
             1;
    power *= GetHit(false) + percent(lua.KBaseHit);
    power *= (GetDEFBreak(false) + 1) + (GetSkillEffect(false) + GetHealEffect(false)) * 0.5f;
    float talents = 0;
    // Talents add up before they multiply: 5 and 10 make a factor of 1.15.
    for (auto& talent : GetActiveTalent()) talents += percent(talent->fighting());
    power *= talents + 1;
    // A speed of 0 or a dodge of 1 divides by zero; the power then counts as 0.
    return std::isfinite(power) ? power : 0;
}

}  // namespace player
