/*
 * Turns a skill's targeting numbers into a list of units. ReachOf copies them from a skill record
 * into a Reach, whose type then picks a row of KWays; the row's two functions give the units that
 * something flies to and those that the effects work on. The two are asked separately, so a random
 * type rolls the fight's dice anew in each call and may name different units. The caster's own
 * side and its foes supply the candidates, and the helpers at the end sort, draw or measure among
 * them. GetEffectTargets goes past the table, for effects with a target rule of their own.
 */
#include "battle/calc/TargetChoice.h"

#include <algorithm>
#include <limits>

#include "battle/FightManager.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"

namespace battle {

// The record keeps its range as a list: entry 0 becomes the radius or length, entry 1 the width.
// The target type is cast unchecked, so whoever uses it as an index has to test it first.
Reach ReachOf(const Config::skill_Record& skill) {
    return {static_cast<Msg::TSkillTargetType>(skill.target_type()), skill.target_number(),
            static_cast<float>(engine::ShownAt(skill.range(), 0)),
            static_cast<float>(engine::ShownAt(skill.range(), 1))};
}

// A pet's range is a single number, so width keeps its default of 0.
Reach ReachOf(const Config::pet_skill_Record& skill) {
    return {static_cast<Msg::TSkillTargetType>(skill.target_type()), skill.target_number(),
            static_cast<float>(skill.range())};
}

// ---- the ways to choose

namespace {

using Choice = Heroes (*)(HeroBase& caster, const Reach& reach);

// A null pointer becomes an empty list, so callers can test empty() and take element 0 without
// meeting a null entry.
Heroes OneOrNone(Hero* hero) {
    return hero ? Heroes{hero} : Heroes();
}

Heroes Nobody(HeroBase&, const Reach&) {
    return {};
}

// A pet has no target of its own.
Heroes CurrentTarget(HeroBase& caster, const Reach&) {
    const auto hero = caster.AsHero();
    if (!hero) return {};
    // The target of the normal attack goes first, even if another foe is closer. The nearest one
    // only stands in when there is none.
    const auto target = hero->targets.normalAttackTarget();
    return OneOrNone(target ? target : GetNearestEnemy(caster));
}

Heroes Self(HeroBase& caster, const Reach&) {
    return OneOrNone(caster.AsHero());
}

Heroes OwnRole(HeroBase& caster, const Reach&) {
    return OneOrNone(caster.own.GetRoleHero());
}

Heroes RandomEnemies(HeroBase& caster, const Reach& reach) {
    return PickRandom(caster, caster.foes.GetValidTargets(), reach.number);
}

Heroes RandomEnemiesAround(HeroBase& caster, const Reach& reach) {
    return PickRandom(caster, caster.foes.GetTargetsInRange(caster.body.Position(), reach.range),
                      reach.number);
}

// The current target only marks the middle of the circle. It gets no sure place in the result: it
// has to be drawn like the others found there.
Heroes RandomEnemiesAroundTarget(HeroBase& caster, const Reach& reach) {
    const Heroes center = CurrentTarget(caster, reach);
    if (center.empty()) return {};
    return PickRandom(caster,
                      caster.foes.GetTargetsInRange(center[0]->body.Position(), reach.range),
                      reach.number);
}

// The fallen may be among them: they lie there, and nothing works on them.
Heroes RandomEnemiesAhead(HeroBase& caster, const Reach& reach) {
    const Heroes picked = PickRandom(
        caster, caster.foes.GetTargetsInLine(caster, reach.range, reach.width), reach.number);
    // An empty result is only logged; the caller still gets the empty list.
    if (picked.empty()) engine::Log::Info("直线范围AOE，没有获取到目标");
    return picked;
}

Heroes WeakestEnemies(HeroBase& caster, const Reach& reach) {
    return GetLowestHealthFraction(caster.foes.GetValidTargets(), reach.number);
}

Heroes WeakestAllies(HeroBase& caster, const Reach& reach) {
    return GetLowestHealthFraction(caster.own.GetValidTargets(), reach.number);
}

Heroes WeakestOtherAllies(HeroBase& caster, const Reach& reach) {
    const auto hero = caster.AsHero();
    // Without a hero there is nobody to leave out, and the answer is an empty list rather than the
    // whole side.
    if (!hero) return {};
    return GetLowestHealthFraction(caster.own.GetValidTargets(hero), reach.number);
}

Heroes WeakestAlliesAround(HeroBase& caster, const Reach& reach) {
    return GetLowestHealthFraction(
        caster.own.GetTargetsInRange(caster.body.Position(), reach.range), reach.number);
}

// The row is a template argument because Choice is a plain function pointer and can't carry a
// value with it.
template <TFormationLocType row>
Heroes EnemiesOfRow(HeroBase& caster, const Reach& reach) {
    return caster.foes.GetTargetsByPreferredRow(row, reach.number);
}

template <TFormationLocType row>
Heroes AlliesOfRow(HeroBase& caster, const Reach& reach) {
    return caster.own.GetTargetsByPreferredRow(row, reach.number);
}

// One row of the table. With a single function both questions get the same way of choosing, though
// not necessarily the same units.
struct Way {
    Choice fliesTo, worksOn;
    constexpr Way(Choice both) : fliesTo(both), worksOn(both) {}
    constexpr Way(Choice fliesTo, Choice worksOn) : fliesTo(fliesTo), worksOn(worksOn) {}
};

// By Msg::TSkillTargetType.
constexpr Way KWays[] = {
    {Nobody},                                    // NULL
    {CurrentTarget},                             // CurrentTarget
    {Self},                                      // Self
    {Nobody, RandomEnemiesAround},               // AOERandomEnemyBySelf
    {Nobody, WeakestAlliesAround},               // AOERandomTeammateBySelf
    {Nobody, RandomEnemiesAhead},                // AOELineRangeBySelf
    {RandomEnemies},                             // RandomEnemy
    {WeakestAllies},                             // LowerHpTeammate
    {WeakestEnemies},                            // LowerHpEnemy
    {EnemiesOfRow<TFormationLocType::Back>},     // BackEnemy
    {EnemiesOfRow<TFormationLocType::Front>},    // FrontEnemy
    {CurrentTarget, RandomEnemiesAroundTarget},  // RandomEnemyByTarget
    {AlliesOfRow<TFormationLocType::Back>},      // BackTeammate
    {AlliesOfRow<TFormationLocType::Front>},     // FrontTeammate
    {WeakestOtherAllies},                        // LowerHpTeammateExceptSelf
    {OwnRole},                                   // RoleSelf
};
// The enum value is the index, so a new target type without a row stops the build here. Only the
// length is checked: two rows swapped by mistake would still compile.
static_assert(std::size(KWays) == Msg::TSkillTargetType_ARRAYSIZE);

}  // namespace

Heroes GetSkillParticleTargets(HeroBase& caster, const Reach& reach) {
    // Keeps a number from the tables that the enum doesn't know from reading past the end of
    // KWays. Such a skill reaches nobody.
    if (!Msg::TSkillTargetType_IsValid(reach.type)) return {};
    return KWays[reach.type].fliesTo(caster, reach);
}

Heroes GetSkillEffectTargets(HeroBase& caster, const Reach& reach) {
    if (!Msg::TSkillTargetType_IsValid(reach.type)) return {};
    return KWays[reach.type].worksOn(caster, reach);
}

// For Self the effect's targetNum plays no part. A target type other than these two gives an empty
// list.
Heroes GetEffectTargets(Hero& caster, const Effect& effect) {
    if (effect.targetType == Msg::EEffectTargetType_Self) return {&caster};
    if (effect.targetType == Msg::EEffectTargetType_TeammateHPLowest)
        return GetLowestHealthFraction(caster.own.GetValidTargets(), effect.targetNum);
    return {};
}

// ---- of these

Heroes GetLowestHealthFraction(Heroes list, int32_t num) {
    // Ascending, so the weakest come first. Being stable, it leaves equals in the order of the
    // list: of 0.9, 0.3 and 0.3 with num 2, both at 0.3 stay, the earlier one in front.
    std::ranges::stable_sort(list, {},
                             [](const Hero* hero) { return hero->health.CurrentHpPct(); });
    // Only ever shortens: three units with num 5 stay three, as resizing upward would add null
    // entries. A negative num counts as 0.
    if (list.size() > static_cast<size_t>(std::max(num, 0))) list.resize(std::max(num, 0));
    return list;
}

// Draws without putting back, so nobody is picked twice. Five candidates and num 3 take three
// rolls, below 5, 4 and 3. With num at or above the size everybody is picked, in random order;
// with num 0 or less nobody is, and no dice are rolled.
Heroes PickRandom(HeroBase& caster, Heroes list, int32_t num) {
    Heroes picked;
    while (static_cast<int32_t>(picked.size()) < num && !list.empty()) {
        const auto place = list.begin() + caster.fight.dice.Below(static_cast<int>(list.size()));
        // Must come before the erase, after which the iterator is no longer valid.
        picked.push_back(*place);
        list.erase(place);
    }
    return picked;
}

// Of two as near the first. Asked in each step, so it makes no list.
Hero* GetNearestEnemy(const HeroBase& caster) {
    Hero* nearest = nullptr;
    // With infinity to beat, the first standing foe is taken at whatever distance it is.
    float least = std::numeric_limits<float>::infinity();
    for (auto foe : caster.foes.Units()) {
        if (!foe->life.IsStanding()) continue;
        const float distance = glm::distance(foe->body.Position(), caster.body.Position());
        if (distance >= least) continue;
        least = distance;
        nearest = foe;
    }
    return nearest;
}

}  // namespace battle
