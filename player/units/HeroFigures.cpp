/*
 * Computes a hero's figures and the sums of bonuses behind them. Amount makes health, attack and
 * defence as points times a factor; Raised adds up fractions for figures such as hit and dodge.
 * Both first call SumWhatHasChanged, which renews the sums of talents and, for the role, of forged
 * armour, so the cached lists must not be read before it. Pieces and crystal are summed when they
 * are set. Without an owner his shares drop out.
 */
#include <algorithm>
#include <utility>

#include "config/Format.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/equip_role.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/suit.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Lists.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using engine::ShownAt;
using framework::GetString;
using framework::XConsts;

namespace player {

// ---------------------------------------------------------------- figures

// The server checks these figures, so the order of each sum counts.
float HeroData::Amount(int32_t proType, float base, float growth, bool isAura) const {
    auto owner = Owner();
    SumWhatHasChanged(owner);
    float byTier =
        static_cast<float>(ShownAt(LuaFunc::instance().KHeroPropertyUpByTier, Tier())) / 100;
    // With base 100, growth 10, level 20 and 20% by tier this is (100 + 200) * 1.2 = 360.
    // Equipment comes after, so the tier doesn't raise it.
    float flat = (base + growth * static_cast<float>(Level())) * (1 + byTier);
    float factor = 1;
    flat += _equipPropertyList.Get(proType) +
            static_cast<float>(owner ? owner->GetHeroBookPropertyByHero(proType) : 0);
    if (isAura && owner) {
        flat += owner->GetPetProperty(proType);
        factor += owner->GetAuraProperty(proType);
    }
    factor += _crystalPropertyList->Get(proType);
    factor += _suitPropertyList.Get(proType);
    factor += _talentSkillPropertyList.Get(proType);
    if (owner) {
        factor += owner->GetHeroBookPropertyByBook(proType);
        factor += owner->GetTitleProperty(proType);
        factor += owner->GetTechnologyProperty(Classes(), proType);
    }
    // Shares are added, not multiplied with each other: 400 points with 0.1 from crystal and 0.15
    // from talents give 400 * 1.25 = 500.
    return flat * factor;
}

float HeroData::Raised(int32_t proType, float start, bool isAura) const {
    auto owner = Owner();
    SumWhatHasChanged(owner);
    float sum = start;
    // Camp damage takes neither crystal nor aura; the other bonuses still count.
    if (proType != Msg::EHeroPropertyType_CampDamage) {
        sum += _crystalPropertyList->Get(proType);
        if (isAura && owner) sum += owner->GetAuraProperty(proType);
    }
    sum += _talentSkillPropertyList.Get(proType);
    sum += _equipPropertyList.Get(proType);
    sum += _suitPropertyList.Get(proType);
    if (!owner) return sum;
    // The pet's figure is in percent here, where Amount takes it as points.
    if (isAura) sum += owner->GetPetProperty(proType) / 100;
    sum += owner->GetHeroBookPropertyByBook(proType);
    sum += owner->GetTitleProperty(proType);
    return sum + owner->GetTechnologyProperty(Classes(), proType);
}

float HeroData::GetMaxHP(bool isAura) const {
    return Amount(Msg::EHeroPropertyType_HP, Row().hp_base(), Row().hp_up(), isAura);
}

float HeroData::GetATK(bool isAura) const {
    return Amount(Msg::EHeroPropertyType_ATK, Row().atk_base(), Row().atk_up(), isAura);
}

float HeroData::GetDEF(bool isAura) const {
    return Amount(Msg::EHeroPropertyType_DEF, Row().def_base(), Row().def_up(), isAura);
}

float HeroData::GetSpeed(bool isAura) const {
    // The bonus shortens the time between two attacks: 2 seconds with 0.25 become 1.5.
    return Row().speed() * (1 - Raised(Msg::EHeroPropertyType_Speed, 0, isAura));
}

float HeroData::GetHit(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_Hit, Row().hit() / 100, isAura);
}

float HeroData::GetCrit(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_Crit, Row().crit() / 100, isAura);
}

float HeroData::GetCritDamage(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_CritDamage, Row().crit_damage() / 100, isAura);
}

float HeroData::GetDEFBreak(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_DEFBreak, Row().def_break() / 100, isAura);
}

float HeroData::GetDodge(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_Dodge, Row().dodge() / 100, isAura);
}

float HeroData::GetReduceDamage(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_DamageReduce, 0, isAura);
}

float HeroData::GetSkillEffect(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_SkillEffect, 0, isAura);
}

float HeroData::GetCampDamage(bool isAura) const {
    float base = static_cast<float>(LuaFunc::instance().KCampDamageBonus) / 100;
    return Raised(Msg::EHeroPropertyType_CampDamage, base, isAura);
}

float HeroData::GetHealEffect(bool isAura) const {
    return Raised(Msg::EHeroPropertyType_HealEffect, 0, isAura);
}

float HeroData::GetSkillSpeed(bool) const {
    return Row().skill_speed();
}

float HeroData::GetRange() const {
    return Row().range();
}

float HeroData::getRatioAtkDef() const {
    // What one point of defence is worth in attack for GetFighting: bases of 200 and 100 give 2.
    // Without base defence it is 1, which avoids a division by zero.
    return Row().def_base() ? Row().atk_base() / Row().def_base() : 1;
}

std::string HeroData::GetPrepareAttackParticleName() const {
    return _record ? _record->prepare_attack() : "0";
}

std::string HeroData::GetNormalAttackParticleName() const {
    return _record ? _record->normal_attack() : "0";
}

// ---------------------------------------------------------------- his own bonuses

// Talents wake with the tier, those of the role with the level. Its armour is its owner's, who
// notes no change when he forges it: the role looks each time.
void HeroData::SumWhatHasChanged(const PlayerBase* owner) const {
    const int64_t changes = owner ? owner->Changes() : 0;
    // The role doesn't return here, since its _lookedAt is never set to a count.
    if (_lookedAt == changes) return;
    const int32_t step = IsRoleHero() ? Level() : Tier();
    // The exchange stores the new step and gives back the old: a tier going from 3 to 4 sums the
    // talents again, a change that leaves it at 3 doesn't.
    if (std::exchange(_talentsUpTo, step) != step) SumTalents();
    if (!IsRoleHero()) {
        _lookedAt = changes;
        return;
    }
    // At least 0, since -1 would equal KNotSummed and leave the armour unsummed at the first look.
    const int32_t forged = owner ? std::max(owner->GetArmorLevel(), 0) : 0;
    if (std::exchange(_forged, forged) != forged) SumForgedArmor();
}

void HeroData::SumWornEquip() {
    _equipPropertyList.Clear();
    _suitPropertyList.Clear();
    Counts piecesOfSuit;
    for (auto& [location, equip] : *_equipOnList) {
        for (int i = 0; i < equip->property_type_size(); ++i)
            _equipPropertyList[equip->property_type(i)] +=
                static_cast<float>(ShownAt(equip->property_num(), i));
        // Pieces of one quality and star form a suit: quality 4 and star 3 give 403.
        int32_t suit = equip->quality() * 100 + equip->star();
        // Limited to ids that have a row, so the loop below can use it without a check.
        if (CfgMgr::GetRecordById<Config::suit>(suit)) ++piecesOfSuit[suit];
    }
    _suitActiveList.Clear();
    for (auto [id, pieces] : piecesOfSuit) {
        if (pieces < 2) continue;
        _suitActiveList.Set(id, pieces);
        auto suit = CfgMgr::GetRecordById<Config::suit>(id);
        // Two pieces wake the first property, each further piece one more: 4 pieces wake three, if
        // the suit has so many.
        for (int i = 0; i < std::min(pieces - 1, suit->property_type_size()); ++i)
            _suitPropertyList[suit->property_type(i)] += ShownAt(suit->property_num(), i) / 100;
    }
}

// The role wears no pieces: its owner forges one after the other, and each full grade is a suit.
// Its rows hold fractions, where those of other suits are in percent.
void HeroData::SumForgedArmor() const {
    _equipPropertyList.Clear();
    _suitPropertyList.Clear();
    auto grades = CfgMgr::GetTable<Config::equip_role>();
    for (auto& grade : grades->records()) {
        // What is forged beyond the grades before this one. If a grade has 4 pieces and 6 are
        // forged, grade 1 gets 6 and is full, grade 2 gets 2 and gives its first two properties,
        // grade 3 gets -2 and gives nothing.
        int32_t pieces = _forged - (grade.id() - 1) * XConsts::KRoleHeroEquipNum;
        bool isFull = pieces >= XConsts::KRoleHeroEquipNum;
        for (int i = 0; i < grade.property_type_size() && (isFull || i < pieces); ++i)
            _equipPropertyList[grade.property_type(i)] += ShownAt(grade.property_num(), i);
        for (int i = 0; isFull && i < grade.suit_property_type_size(); ++i)
            _suitPropertyList[grade.suit_property_type(i)] += ShownAt(grade.suit_property_num(), i);
    }
}

// A level without a row leaves the list empty. His own figures need no NoteChange for this, as
// Amount and Raised read the list directly.
void HeroData::SetCrystalInfo(int32_t level, const std::vector<int32_t>& proList) {
    _crystalLevel = level;
    _crystalPropertyList->Clear();
    auto crystal = CfgMgr::GetRecordById<Config::crystal>(level);
    if (!crystal) return;
    for (int32_t type : proList)
        _crystalPropertyList->Set(
            type, static_cast<float>(LuaFunc::instance().GetCrystalProperty(
                      type, crystal->cost(), static_cast<int32_t>(proList.size()))));
}

// Talents with a condition are the battle's.
void HeroData::SumTalents() const {
    _talentSkillPropertyList.Clear();
    for (auto& talent : GetActiveTalent()) {
        if (talent->talent_type() != Msg::ETalentType_Passive) continue;
        // Effects of other kinds, or with a condition, are passed over. The first parameter names
        // the property, the second the percent: 15 adds 0.15, and a further 5 on the same property
        // makes it 0.2.
        for (int i = 0; i < talent->effect_type_size(); ++i)
            if (talent->effect_type(i) == Msg::EEffectType_PassiveProperty &&
                ShownAt(talent->effect_cond_type(), i) == 0)
                _talentSkillPropertyList[ShownAt(talent->effect_param1(), i)] +=
                    static_cast<float>(ShownAt(talent->effect_param2(), i)) / 100;
    }
}

std::string HeroData::GetStringCrystalProperty() const {
    std::string lines;
    for (auto& [type, bonus] : *_crystalPropertyList) {
        if (!lines.empty()) lines += "\n";
        // The name is the second argument but comes first in the line; a bonus of 0.15 is shown as
        // 15 percent.
        lines +=
            config::Format("{1} +{0:F}%", bonus * 100, GetString(XConsts::KPropertyName[type]));
    }
    return lines;
}

}  // namespace player
