/*
 * Reports the numbered kinds of effects, targets, conditions, triggers and buffs that no table row
 * uses. The used numbers are first gathered into sets from four tables, then Expect compares each
 * set with the run from 1 to its last kind. The gathering must be complete before that, since some
 * sets draw on two tables.
 */
#include "config/tables/All.h"
#include "tools/tables/Checks.h"

namespace {

void Expect(Checks& checks, const char* table, const std::string& kind, const std::set<int>& used,
            int last) {
    // Each gap gets its own fault. Numbers above last are not looked at, so last has to grow when
    // a kind is added.
    for (int i = 1; i <= last; ++i)
        if (!used.count(i)) checks.Fault(table, "no row uses " + kind + " " + std::to_string(i));
}

}  // namespace

// What no row uses has never been played.
void CheckKindsInUse(Checks& checks) {
    std::set<int> effects, buffs, triggers, conditions, targets, trailTriggers, trailEffects;
    const auto add = [](std::set<int>& used, const auto& list) {
        used.insert(list.begin(), list.end());
    };
    for (const auto& skill : checks.Tables().Get<Config::skill>().records()) {
        add(effects, skill.effect_type());
        add(conditions, skill.effect_cond_type());
        targets.insert(skill.target_type());
    }
    // Adds to the same effects and conditions as the skills: one used by talents alone counts as
    // used, though a gap is reported under skill.
    for (const auto& talent : checks.Tables().Get<Config::talent>().records()) {
        add(effects, talent.effect_type());
        add(conditions, talent.effect_cond_type());
        triggers.insert(talent.trigger_type());
    }
    for (const auto& buff : checks.Tables().Get<Config::buff_new>().records())
        buffs.insert(buff.effect_type());
    for (const auto& buff : checks.Tables().Get<Config::trail_buff>().records()) {
        trailEffects.insert(buff.effect_type());
        // type_param1 is taken as a trigger only in buffs of type 2, so other buffs must not fill
        // this set.
        if (buff.type() == 2) trailTriggers.insert(buff.type_param1());
    }
    Expect(checks, "skill", "effect", effects, 22);
    Expect(checks, "skill", "target", targets, 15);
    Expect(checks, "skill", "condition", conditions, 7);
    Expect(checks, "talent", "trigger", triggers, 13);
    Expect(checks, "buff_new", "kind", buffs, 11);
    Expect(checks, "trail_buff", "trigger", trailTriggers, 6);
    Expect(checks, "trail_buff", "effect", trailEffects, 12);
}
