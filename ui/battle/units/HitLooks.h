#pragma once

#include "battle/UnitView.h"
#include "battle/Units.h"
#include "engine/core/Math.h"
#include "engine/tween/Easing.h"

namespace ui {

// Where over a unit a text begins.
enum class TextPlace { OwnDamage, Healing, Blow, Skill, Word, Count };

// The picture beside a number.
enum class TextMark { None, Crit, CritWithAdvantage, Heal, CritHeal, Shield, EnergyUp, EnergyDown };

// How one kind of text looks and flies over the units of one side. Lengths are units of the
// interface, Y up; times are seconds of real time.
struct HitLook {
    battle::BattleSide side;  // None: the same on both
    battle::HitInfo kind;
    TextPlace place;
    const char* style;  // of text-styles.xml
    TextMark mark = TextMark::None;
    bool hasArrow = false;  // the unit's camp is weak against the attacker's

    float start = 1;  // its size at first, and the one to which it pops
    float pop = 1, popSeconds = 0.2f;
    engine::Vec2 way{0};
    float seconds = 1, delay = 0;
    engine::Easing ease = engine::Easing::OutQuad;
    float alpha = 1, fadeSeconds = 1, fadeDelay = 0;  // to which it fades
    float fall = 0, fallSeconds = 0;                  // after its way
};

// None for what shows nothing.
const HitLook* LookOf(battle::BattleSide side, battle::HitInfo kind);

}  // namespace ui
