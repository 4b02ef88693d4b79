#pragma once

#include "battle/UnitView.h"
#include "battle/Units.h"

namespace battle {

enum class TDamageType { NormalAttack = 0, Skill = 1, BUFF = 2 };

// Damage on its way to a unit.
struct Blow {
    float amount = 0;
    HeroBase* attacker = nullptr;  // may be none; whole until the step ends
    TDamageType type = TDamageType::NormalAttack;
    bool isCrit = false, isCamp = false;         // a critical one; one camp beats the other
    bool isGodSkill = false, isDelayed = false;  // how its number shows

    Blow With(float other) const {
        Blow blow = *this;
        blow.amount = other;
        return blow;
    }

    // What its number looks like.
    HitInfo Kind() const {
        const auto plain =
            type == TDamageType::NormalAttack ? HitInfo::NormalAttackHit : HitInfo::SkillHit;
        return static_cast<HitInfo>(static_cast<int>(plain) + (isCrit ? 1 : 0) + (isCamp ? 2 : 0));
    }
};

}  // namespace battle
