#pragma once

#include <optional>

#include "ui/widgets/ItemSkill.h"

namespace ui {

// The skill or talent that a new star raises.
struct SkillChange {
    ItemSkill::TItemSkillType type;
    int32_t before, after;  // ids
    int32_t unlockTier;     // of a talent

    // None when the star brings figures alone.
    static std::optional<SkillChange> Between(const Config::heroes_Record& before,
                                              const Config::heroes_Record& after);
};

}  // namespace ui
