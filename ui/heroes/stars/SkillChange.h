#pragma once

#include <optional>

#include "ui/widgets/ItemSkill.h"

namespace ui {

// The skill or talent that a new star raises.
struct SkillChange {
    ItemSkill::TItemSkillType type;
    int32_t before, after;          // ids
    int32_t heroBefore, heroAfter;  // static ids: whose they are
    int32_t unlockTier = 0;         // of a talent

    // None when the star brings figures alone.
    static std::optional<SkillChange> Between(const Config::heroes_Record& before,
                                              const Config::heroes_Record& after);
    // In two signs, for a hero of this tier or a role of this level.
    void Show(ItemSkill& old, ItemSkill& risen, int32_t tier) const;
};

}  // namespace ui
