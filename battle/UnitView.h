#pragma once

#include <string>
#include <vector>

#include "engine/core/Tracked.h"

namespace battle {

// What a number or word over a unit's head tells.
enum class HitInfo {
    None = 0,
    Miss = 1,
    NormalAttackHit = 2,
    NormalAttackCrit = 3,
    NormalAttackHitWithAdvantage = 4,
    NormalAttackCritWithAdvantage = 5,
    SkillHit = 6,
    SkillCrit = 7,
    SkillHitWithAdvantage = 8,
    SkillCritWithAdvantage = 9,
    NonCritHeal = 10,
    CritHeal = 11,
    EnergyGain = 12,
    EnergyLoss = 13,
    ShieldAbsorbed = 14,
    Immune = 15,
};

struct HitText {
    HitInfo kind = HitInfo::None;
    int32_t amount = 0;  // a miss and an immune unit have a word in its place
    bool isGodSkill = false;
    bool isDelayed = false;
};

// A buff over a unit's head, with how many of it have piled up.
struct BuffSign {
    std::string icon;
    int32_t stack = 1;
};

// Draws what hangs over one unit: bars, numbers, buffs, speech. The fight tells it and never asks;
// one that nobody sees has none of its own. FightView makes them.
class UnitView : public engine::Tracked {
 public:
    virtual void InitInfo() {}               // as at the start, with the unit's values
    virtual void SetHpSliderValue(float) {}  // shares, 0 to 1
    virtual void SetEnergySliderValue(float) {}
    virtual void SetHitInfo(const HitText&) {}
    virtual void ShowHpAndEnergy(bool /*shown*/) {}
    virtual void ShowBuffs(const std::vector<BuffSign>&) {}  // the oldest first
    virtual void SetRoleTitleShow(int32_t /*title*/) {}      // 0: none
    virtual void HandleHeroDeath() {}

    virtual void ShowExclamationMark() {}
    virtual void HideExclamationMark() {}
    virtual void ShowSpeechBubble(float /*delay*/, const std::string& /*content*/) {}
};

}  // namespace battle
