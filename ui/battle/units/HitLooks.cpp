/*
 * Decides how each kind of text looks and flies, by a table that is built at compile time. Flight
 * and FlyingWord fill the rows, and LookOf finds the row for a unit's side and a kind of hit. The
 * pointer it returns leads into the table, which lives as long as the program, so a flying text
 * may keep it instead of copying the row. A kind without a row is simply not shown.
 */
#include "ui/battle/units/HitLooks.h"

namespace ui {

using battle::BattleSide;
using engine::Easing;

namespace {

using enum battle::HitInfo;
using enum TextPlace;
using Mark = TextMark;
// Both stands for None, which LookOf takes as a match for either side. A row marked so serves
// units on the left and on the right.
constexpr auto Own = BattleSide::Left, Foe = BattleSide::Right, Both = BattleSide::None;

// A number that rises or falls to its end, popping at its start; the columns of the table.
constexpr HitLook Flight(BattleSide side, battle::HitInfo kind, TextPlace place, const char* style,
                         Mark mark, bool hasArrow, float start, float pop, float popSeconds,
                         engine::Vec2 way, float seconds, float delay, float alpha,
                         float fadeSeconds, float fadeDelay, Easing ease = Easing::OutQuad) {
    // The values go by position into HitLook, so their order must be that of its fields; ease
    // comes last among the parameters but stands before alpha here. Many neighbours are floats,
    // and two of them swapped would still compile. The two fall fields stay 0, so a flight ends
    // with its way. For a foe's SkillCrit the size goes from 5 to 2 in 0.3 seconds, the way of 120
    // up begins at 0.8 and ends at 1.8, and the fade to 0.1 runs from 0.9 to 1.8 as well.
    return {side,       kind, place,   style, mark, hasArrow, start,       pop,
            popSeconds, way,  seconds, delay, ease, alpha,    fadeSeconds, fadeDelay};
}

// Sets only what differs from the defaults of HitLook, so a word keeps size 1 and full alpha. It
// goes 90 to the right and 40 up in 0.7 seconds, then falls 60 in another 0.5, and so ends after
// 1.2 seconds, 20 below where it began.
constexpr HitLook FlyingWord(battle::HitInfo kind, BattleSide side, const char* style) {
    HitLook look{side, kind, TextPlace::Word, style};
    look.way = {90, 40};
    look.seconds = 0.7f;
    look.fall = 60;
    look.fallSeconds = 0.5f;
    return look;
}

// clang-format off
constexpr HitLook KLooks[] = {
    //     side  kind                           place      style           mark                   arrow  start pop  time  way          time  delay  fade to, time, delay
    Flight(Own,  NormalAttackHit,               OwnDamage, "hit-own",      Mark::None,              false, .7f, 1.2f, .2f, {0, -40},    1,    0,   .5f, .5f,  .5f),
    Flight(Own,  SkillHit,                      OwnDamage, "hit-own",      Mark::None,              false, .7f, 1.2f, .2f, {0, -40},    1,    0,   .5f, .5f,  .5f),
    Flight(Own,  NormalAttackCrit,              OwnDamage, "hit-own",      Mark::None,              false, .7f, 1.4f, .2f, {0, -60},    1.4f, 0,   .5f, .9f,  .5f),
    Flight(Own,  SkillCrit,                     OwnDamage, "hit-own",      Mark::None,              false, .7f, 1.4f, .2f, {0, -60},    1.4f, 0,   .5f, .9f,  .5f),
    Flight(Own,  NormalAttackHitWithAdvantage,  OwnDamage, "hit-own",      Mark::None,              true,  .7f, 1.3f, .2f, {-10, -50},  1.2f, 0,   .5f, .7f,  .5f),
    Flight(Own,  SkillHitWithAdvantage,         OwnDamage, "hit-own",      Mark::None,              true,  .7f, 1.3f, .2f, {-10, -50},  1.2f, 0,   .5f, .7f,  .5f),
    Flight(Own,  NormalAttackCritWithAdvantage, OwnDamage, "hit-own",      Mark::CritWithAdvantage, true,  .7f, 1.5f, .2f, {-10, -70},  1.6f, 0,   .5f, 1.1f, .5f),
    Flight(Own,  SkillCritWithAdvantage,        OwnDamage, "hit-own",      Mark::CritWithAdvantage, true,  .7f, 1.5f, .2f, {-10, -70},  1.6f, 0,   .5f, 1.1f, .5f),
    Flight(Own,  NonCritHeal,                   Healing,   "hit-heal",     Mark::Heal,              false, 1,   2,    .2f, {0, -70},    1.2f, .5f, .1f, 1.1f, .6f),
    Flight(Own,  CritHeal,                      Healing,   "hit-heal",     Mark::CritHeal,          false, 4,   2,    .2f, {0, -90},    1.4f, .6f, .1f, 1.3f, .7f),

    Flight(Foe,  NormalAttackHit,               Blow,      "hit",          Mark::None,              false, 1,   1.5f, .2f, {0, 100},    1,    0,   .1f, .7f,  .3f),
    Flight(Foe,  NormalAttackCrit,              Blow,      "hit-crit",     Mark::Crit,              false, 4,   1.9f, .2f, {0, 120},    1,    .5f, .1f, .9f,  .6f),
    Flight(Foe,  NormalAttackHitWithAdvantage,  Blow,      "hit",          Mark::None,              true,  1,   1.6f, .2f, {-10, 110},  1.1f, 0,   .2f, .8f,  .3f, Easing::OutExpo),
    Flight(Foe,  NormalAttackCritWithAdvantage, Blow,      "hit-crit",     Mark::CritWithAdvantage, true,  4,   2,    .2f, {-10, 120},  1.6f, .5f, .1f, 1.3f, .8f, Easing::OutExpo),
    Flight(Foe,  SkillHit,                      Skill,     "hit-skill",    Mark::None,              false, 1,   2,    .3f, {0, 100},    1,    0,   .1f, .7f,  .6f),
    Flight(Foe,  SkillCrit,                     Skill,     "hit-skill",    Mark::Crit,              false, 5,   2,    .3f, {0, 120},    1,    .8f, .1f, .9f,  .9f),
    Flight(Foe,  SkillHitWithAdvantage,         Skill,     "hit-skill",    Mark::None,              true,  1,   2,    .3f, {10, 110},   1.3f, .5f, .1f, 1.2f, .6f, Easing::OutExpo),
    Flight(Foe,  SkillCritWithAdvantage,        Skill,     "hit-skill",    Mark::CritWithAdvantage, true,  5,   2,    .3f, {10, 120},   1.6f, .8f, .1f, 1.3f, 1.1f, Easing::OutExpo),
    Flight(Foe,  NonCritHeal,                   Healing,   "hit-foe-heal", Mark::None,              false, 1,   1.4f, .2f, {0, -70},    1.2f, .5f, .1f, 1.1f, .6f),
    Flight(Foe,  CritHeal,                      Healing,   "hit-foe-heal", Mark::None,              false, 1,   1.4f, .2f, {0, -70},    1.2f, .5f, .1f, 1.1f, .6f),

    Flight(Both, EnergyGain,                    Healing,   "hit-energy",   Mark::EnergyUp,          false, 1,   1.4f, .2f, {0, 70},     1.2f, .5f, .1f, 1.1f, .6f),
    Flight(Both, EnergyLoss,                    Healing,   "hit-energy",   Mark::EnergyDown,        false, 1,   1.4f, .2f, {0, 70},     1.2f, .5f, .1f, 1.1f, .6f),
    Flight(Both, ShieldAbsorbed,                Healing,   "hit-shield",   Mark::Shield,            false, 1,   1.5f, .2f, {0, 100},    1,    0,   .1f, .7f,  .3f),
    FlyingWord(Miss, Own, "hit-miss"),
    FlyingWord(Miss, Foe, "hit-foe-miss"),
    FlyingWord(Immune, Both, "hit-immune"),
};
// clang-format on

}  // namespace

// A unit whose side is still None gets no look at all. Without this check None would match the
// rows meant for both sides.
const HitLook* LookOf(BattleSide side, battle::HitInfo kind) {
    if (side != BattleSide::Left && side != BattleSide::Right) return nullptr;
    // The first match wins, so a row for one side would have to stand above a row for both of the
    // same kind. Miss has a row for each side: Left finds "hit-miss" and Right "hit-foe-miss",
    // while Immune gives both the same one.
    for (auto& look : KLooks)
        if (look.kind == kind && (look.side == side || look.side == BattleSide::None)) return &look;
    // Callers must expect null; UI_HpAndText::Fly then starts no text.
    return nullptr;
}

}  // namespace ui
