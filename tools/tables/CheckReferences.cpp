/*
 * Checks two rules that are written down as data: which column holds ids of which table, and which
 * list columns must have the same length. CheckReferences goes through both lists, visits the
 * records of each named table and reports through the Say that comes with the record. Tables and
 * columns are found by name at run time, so the compiler doesn't notice a misspelt one. A new rule
 * of either kind needs only a new row.
 */
#include <array>

#include "tools/tables/Cells.h"
#include "tools/tables/Checks.h"

using google::protobuf::Message;

namespace {

// Columns whose numbers are ids of another table; 0 names nothing.
struct Reference {
    // The ids are read from this table and column and must exist in the target, which may be the
    // same table, as for the next_id chains.
    const char* table;
    const char* column;
    const char* target;
};

constexpr Reference KReferences[] = {
    {"heroes", "skill_id", "skill"},
    {"heroes", "talent_id", "talent"},
    {"heroes", "next_id", "heroes"},
    {"hero_recommend", "core_hero", "heroes"},
    {"hero_recommend", "other_hero", "heroes"},
    {"monsters", "skill_id", "skill"},
    {"monsters", "talent_id", "talent"},
    {"guild_monster", "skill_id", "skill"},
    {"guild_monster", "map_id", "map"},
    {"pet", "skill_id", "pet_skill"},
    {"pet", "talent_id", "pet_skill"},
    {"equip", "forward_id", "equip"},
    {"equip", "suit_id", "suit"},
    {"copy", "enemy_ids", "monsters"},
    {"copy", "boss_id", "monsters"},
    {"copy", "map_id", "map"},
    {"copy", "next_id", "copy"},
    {"copy_loot", "id", "copy"},
    {"copy_extra_award", "copy_id", "copy"},
    {"event_copy", "boss_id", "monsters"},
    {"event_copy", "map_id", "map"},
    {"challenge_copy", "boss_id", "monsters"},
    {"challenge_copy", "map_id", "map"},
    {"challenge_extra_award", "copy_id", "challenge_copy"},
    {"mythical_copy", "boss_id", "monsters"},
    {"mythical_copy", "map_id", "map"},
    {"guild_boss", "monster_id", "monsters"},
    {"guild_boss", "map", "map"},
    {"map", "next_id", "map"},
    {"map", "boss_next_id", "map"},
    {"guide_text", "next_id", "guide_text"},
    {"guide_text", "copy_id", "copy"},
    {"rookie_quest", "next_id", "rookie_quest"},
    {"achievement", "next_id", "achievement"},
    {"hunting_boss", "equip_id", "equip"},
};

// Lists that are read side by side, the first one giving the length.
constexpr std::array<const char*, 3> KSideBySide[] = {
    {"heroes", "talent_id", "talent_unlock_tier"},
    {"copy", "enemy_ids", "enemy_levels"},
    {"copy", "boss_id", "boss_level"},
    {"event_copy", "boss_id", "boss_level"},
    {"challenge_copy", "boss_id", "boss_level"},
    {"mythical_copy", "boss_id", "boss_level"},
    {"guild_boss", "monster_id", "monster_level"},
    {"copy_loot", "rand_loot_type", "rand_loot_rate"},
    {"guild_monster", "luck_type", "luck_count"},
    {"aura", "property_type", "property_num"},
    {"aura_hunting", "property_type", "property_num"},
    {"equip", "property_type", "property_num"},
    {"equip_role", "property_type", "property_num"},
    {"equip_role", "suit_property_type", "suit_property_num"},
    {"suit", "property_type", "property_num"},
    {"title", "pro_type", "pro_num"},
    {"technology", "pro_type", "pro_num"},
    {"book_hero_property", "pro_type", "pro_num"},
    {"book_total_property", "hero_pro_type", "hero_pro_num"},
    {"skill", "effect_type", "effect_param1"},
    {"skill", "effect_type", "effect_param2"},
    {"skill", "effect_type", "effect_cond_type"},
    {"skill", "effect_type", "effect_cond_param"},
    {"skill", "effect_type", "effect_chance"},
    {"skill", "effect_type", "effect_target_type"},
    {"skill", "effect_type", "effect_target_num"},
    {"skill", "effect_type", "effect_particle"},
    {"talent", "effect_type", "effect_cond_type"},
    {"talent", "effect_type", "effect_cond_param"},
    {"talent", "effect_type", "effect_param1"},
    {"talent", "effect_type", "effect_param2"},
    {"talent", "effect_type", "effect_target_type"},
    {"talent", "effect_type", "effect_target_num"},
    {"pet_skill", "effect_type", "effect_chance"},
    {"pet_skill", "effect_type", "effect_param1"},
    {"pet_skill", "effect_type", "effect_param2"},
    {"pet_skill", "effect_type", "effect_levelup"},
};

// FindFieldByName gives null for an unknown name, and FieldSize accepts repeated fields only, so a
// column named in KSideBySide must exist and be a list.
int Length(const Message& record, const char* column) {
    return record.GetReflection()->FieldSize(record,
                                             record.GetDescriptor()->FindFieldByName(column));
}

void CheckReference(Checks& checks, const Reference& reference) {
    checks.EachRecord(reference.table, [&](const Message& record, const Say& say) {
        // The column may be a single number, like next_id of heroes, or a list, like talent_id of
        // monsters. Each id gets a message of its own: with 0, 7 and 9 in the column and only 7 in
        // the target, 9 alone is reported.
        for (const int id : Numbers(record, reference.column))
            if (id != 0 && !checks.Find(reference.target, id))
                say(reference.column,
                    "no " + std::string(reference.target) + " " + std::to_string(id));
    });
}

}  // namespace

void CheckReferences(Checks& checks) {
    // A table with several rows in the list is walked once for each of them, so the messages are
    // grouped by rule and not by record.
    for (const auto& reference : KReferences) CheckReference(checks, reference);
    for (const auto& [table, first, other] : KSideBySide) {
        // f and o are new variables because a structured binding can't be captured by its own name
        // before C++20. The lengths must be equal, so a second list that is too long is reported
        // as well as one that is too short, while two empty lists pass.
        checks.EachRecord(table, [&, f = first, o = other](const Message& record, const Say& say) {
            if (Length(record, f) != Length(record, o))
                say(o, "is not as long as " + std::string(f));
        });
    }
}
