/*
 * Finds what a new star changes in a hero's skill or talents by comparing his two records, and
 * shows it in two signs side by side.
 */
#include "ui/heroes/stars/SkillChange.h"

#include <algorithm>

#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"

namespace ui {

std::optional<SkillChange> SkillChange::Between(const Config::heroes_Record& before,
                                                const Config::heroes_Record& after) {
    using enum ItemSkill::TItemSkillType;
    // The skill goes first: when it differs, talents are not looked at.
    if (before.skill_id() != after.skill_id())
        return SkillChange{Skill, before.skill_id(), after.skill_id(), before.id(), after.id()};
    // Compares place by place as far as both lists reach: 5, 7 against 5, 8, 9 gives the change
    // from 7 to 8, and the added 9 is not reported.
    for (int i = 0; i < std::min(before.talent_id_size(), after.talent_id_size()); ++i)
        if (before.talent_id(i) != after.talent_id(i)) {
            SkillChange change{Talent, before.talent_id(i), after.talent_id(i), before.id(),
                               after.id()};
            change.unlockTier = engine::ShownAt(before.talent_unlock_tier(), i);
            return change;
        }
    return std::nullopt;
}

void SkillChange::Show(ItemSkill& old, ItemSkill& risen, int32_t tier) const {
    old.SetDataHeroSkill(type, before, heroBefore);
    risen.SetDataHeroSkill(type, after, heroAfter);
    // With unlockTier 3 a hero of tier 2 sees 3 on both signs, and one of tier 3 gets 0.
    for (auto sign : {&old, &risen}) sign->SetUnlockTier(tier < unlockTier ? unlockTier : 0);
}

}  // namespace ui
