/*
 * Checks rules that span tables: texts, awards, ids that point elsewhere and lists read in
 * parallel. CheckEveryTable first walks all table names and finds the cells to check from each
 * table's descriptor, then runs the checks whose tables and columns are fixed in constants. Most
 * reading goes through protobuf reflection, so a column named in a constant must exist and have
 * the type that its reader expects. Faults of a row go through Say, those that belong to no single
 * row through checks.Fault. The checks hand no results to each other.
 */
#include <algorithm>
#include <array>
#include <regex>

#include "config/tables/Tables.h"
#include "config/tables/copy.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/mythical_copy.pb.h"
#include "proto/Enums.pb.h"
#include "tools/tables/Cells.h"
#include "tools/tables/Checks.h"
#include "tools/tables/ObjectKinds.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

// Columns whose numbers are ids of another table; 0 names nothing.
struct Reference {
    const char* table;
    const char* column;
    // The table in which CheckReference looks up the ids; it may be the same table, as for the
    // next_id of heroes.
    const char* target;
};

// A column may hold one int32 or a list of them, as Numbers reads both. The record's own id can be
// a reference too: each copy_loot record must have a copy of the same id.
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

// Things that no feature takes: they would only fill the bag.
constexpr std::array KUseless = {"skill_book", "base_scroll", "skill_stuff", "soldier"};

// Reads a single and a repeated int32 column alike, so that callers need one loop. A single field
// gives a list of one even when it is 0; an empty repeated field gives an empty list.
std::vector<int> Numbers(const Message& record, const std::string& column) {
    const auto& reflection = *record.GetReflection();
    const auto field = record.GetDescriptor()->FindFieldByName(column);
    if (!field->is_repeated()) return {reflection.GetInt32(record, field)};
    std::vector<int> numbers;
    for (int i = 0; i < reflection.FieldSize(record, field); ++i)
        numbers.push_back(reflection.GetRepeatedInt32(record, field, i));
    return numbers;
}

// FieldSize counts repeated fields only, so a column passed here must be a list.
int Length(const Message& record, const char* column) {
    return record.GetReflection()->FieldSize(record,
                                             record.GetDescriptor()->FindFieldByName(column));
}

// A key needs an underscore behind one of the four known prefixes: UI_Shop is a key, UI and
// UIX_Shop are not. Without an underscore, find returns npos and the prefix is the whole value,
// which the size comparison turns away.
bool IsTextKey(const std::string& value) {
    const auto prefix = value.substr(0, value.find('_'));
    return prefix.size() < value.size() &&
           (prefix == "DATA" || prefix == "UI" || prefix == "ERR" || prefix == "DYNC");
}

// The places that a text leaves for values: {0}, <ep1>.
std::set<std::string> PlacesIn(const std::string& text) {
    // Static, because building a regex is slow and this runs for every text of every language; it
    // is built at the first call.
    static const std::regex place(R"(\{\d+\}|<[a-z]+\d*>)");
    // The set forgets order and repetition, so a translation may move {1} before {0} or use one
    // twice. The empty braces are the end iterator.
    return {std::sregex_token_iterator(text.begin(), text.end(), place), {}};
}

// The beginning of a key says in which table the game looks for its text.
const std::map<std::string, std::string> KPrefixes = {{"language_ui", "UI_"},
                                                      {"language_error", "ERR_"},
                                                      {"language_data", "DATA_"},
                                                      {"language_dync", "DYNC_"}};

// Relies on the order of the fields: field 0 is the key, field 1 the text that the others are
// measured by, and all of them must be single strings.
void CheckLanguages(Checks& checks, const std::string& table) {
    // Throws for a table that KPrefixes does not know, so a new language_ table needs an entry
    // there.
    const auto& prefix = KPrefixes.at(table);
    checks.EachRecord(table, [&](const Message& record, const Say& say) {
        const auto& type = *record.GetDescriptor();
        const auto text = [&](int i) {
            return record.GetReflection()->GetString(record, type.field(i));
        };
        if (!text(0).starts_with(prefix)) say("id", "begins with " + prefix + " in this table");
        // The first text is compared with itself and can only fail for being empty. Each later
        // column must leave the same places for values as it does.
        for (int i = 1; i < type.field_count(); ++i) {
            if (text(i).empty())
                say(type.field(i)->name(), "has no text");
            else if (PlacesIn(text(i)) != PlacesIn(text(1)))
                say(type.field(i)->name(),
                    "has other places for values than " + type.field(1)->name());
        }
    });
}

// Finds keys by their look in any text column, so a new column is covered without being listed.
// Text that does not look like a key passes.
void CheckTextKeys(Checks& checks, const std::string& table) {
    checks.EachRecord(table, [&](const Message& record, const Say& say) {
        const auto& type = *record.GetDescriptor();
        for (int i = 0; i < type.field_count(); ++i) {
            const auto field = type.field(i);
            // GetString reads single string fields only, so the others have to be skipped before
            // it is called.
            if (field->cpp_type() != FieldDescriptor::CPPTYPE_STRING || field->is_repeated())
                continue;
            const auto text = record.GetReflection()->GetString(record, field);
            if (IsTextKey(text) && !checks.HasText(text))
                say(field->name(), "no language table has " + text);
        }
    });
}

// What is wrong with an award, the kind first, then its parameters, then the count.
std::string AwardFault(const Checks& checks, const std::array<int, 5>& award) {
    // The tests below run from the general to the particular, and the first that fails gives the
    // message. An empty string means that the award is in order.
    const auto [kind, param1, param2, param3, count] = award;
    const auto missing = [&](const char* table) {
        return checks.Find(table, param1)
                   ? std::string()
                   : "no " + std::string(table) + " " + std::to_string(param1);
    };
    // Leaves before the count and the parameters are looked at, so such a kind passes whatever
    // they hold.
    if (kind >= 1000)  // the hero that the player chose for the wonder summon
        return {};
    // Stands before the calls of ObjectWord, which is therefore asked only about kinds 1 to 40.
    if (kind < 1 || kind > 40) return "no kind of award " + std::to_string(kind);
    if (std::find(KUseless.begin(), KUseless.end(), ObjectWord(kind)) != KUseless.end())
        return "nothing takes a " + ObjectWord(kind);
    if (count < 1) return "gives " + std::to_string(count);
    // The first parameter decides what the others must hold: 1 needs param3 above 0, 2 and 3 need
    // both param2 and param3 above 0, and 4 needs a hero whose id is param2. Because that id is
    // not in param1, missing cannot be used here.
    if (ObjectWord(kind) == "fragment") {
        const bool known = (param1 == 1 && param3 > 0) ||
                           ((param1 == 2 || param1 == 3) && param2 > 0 && param3 > 0) ||
                           (param1 == 4 && checks.Find("heroes", param2));
        return known ? "" : "no such fragment";
    }
    // Equipment may leave its id at 0. The kinds in the loop below may not, as they look up 0 like
    // any other id.
    if (ObjectWord(kind) == "equip") return param1 == 0 ? "" : missing("equip");
    for (const auto& [word, table] : {std::pair{"hero", "heroes"},
                                      {"item", "item_usable"},
                                      {"portrait", "portrait"},
                                      {"frame", "frame"},
                                      {"title", "title"}})
        if (ObjectWord(kind) == word) return missing(table);
    // Other kinds have no table to look in; for them the kind and the count were all there was to
    // check.
    return {};
}

// Finds award columns by asking AwardFieldsOf about each column, so tables need not be listed.
// Each award is spread over five fields, which are joined again by their position.
void CheckAwards(Checks& checks, const std::string& table) {
    checks.EachRecord(table, [&](const Message& record, const Say& say) {
        for (const auto& column : ColumnsOf(*record.GetDescriptor())) {
            const auto fields = AwardFieldsOf(*record.GetDescriptor(), column);
            // No fields means that the column is not an award; obj is left out by name.
            if (fields.empty() || column == "obj") continue;
            std::array<std::vector<int>, 5> lists;
            // The order of the fields must be the one that AwardFault unpacks: kind, three
            // parameters, count.
            for (int k = 0; k < 5; ++k) lists[k] = Numbers(record, fields[k]);
            // Equal lengths are what makes the indexing below valid for all five lists. The return
            // leaves the lambda, so the rest of this record's award columns are skipped as well.
            for (const auto& list : lists)
                if (list.size() != lists[0].size())
                    return say(column, "its five lists have different lengths");
            // An award kept in single fields is a list of one here, so a kind of 0 in it is
            // reported and not taken as no award.
            for (size_t i = 0; i < lists[0].size(); ++i) {
                const auto fault = AwardFault(
                    checks, {lists[0][i], lists[1][i], lists[2][i], lists[3][i], lists[4][i]});
                if (!fault.empty()) say(column, fault);
            }
        }
    });
}

// Names without which a screen would keep its number to itself.
void CheckTextsWithNumbers(Checks& checks) {
    // guild_monster stands here twice, so that each of its two places gets its own complaint when
    // it is missing.
    for (const auto& [table, column, place] : {std::array{"rank_node", "desc", "{0}"},
                                               {"guild_monster", "name", "{0}"},
                                               {"guild_monster", "name", "{1}"}}) {
        checks.EachRecord(table, [&, c = column, p = place](const Message& record, const Say& say) {
            const auto field = record.GetDescriptor()->FindFieldByName(c);
            // The place is sought in the text that checks.TextOf gives for the cell, not in the
            // cell itself.
            const auto text = checks.TextOf(record.GetReflection()->GetString(record, field));
            if (text.find(p) == text.npos) say(c, "has no place " + std::string(p));
        });
    }
}

// Walks the enum's descriptor, so a code added to TErrorCode needs a text at once. The name of the
// code is the key of the text, and the code 0 needs none.
void CheckResultCodes(Checks& checks) {
    const auto& codes = *google::protobuf::GetEnumDescriptor<Msg::TErrorCode>();
    for (int i = 0; i < codes.value_count(); ++i)
        if (codes.value(i)->number() != 0 && !checks.HasText(codes.value(i)->name()))
            checks.Fault("language_error", "no text " + codes.value(i)->name());
}

// Texts that screens find by a stem and the number of a record.
void CheckNumberedTexts(Checks& checks) {
    const auto need = [&](const std::string& stem, int number) {
        if (!checks.HasText(stem + std::to_string(number)))
            checks.Fault("language_data", "no text " + stem + std::to_string(number));
    };
    // Only the first stage of each hundred asks for a text. Id 10301 gives 10301 % 10000 / 100 = 3
    // and so DATA_Map3; 20301 asks for the same one, as the ten thousands are dropped.
    for (const auto& stage : checks.Tables().Get<Config::copy>().records())
        if (stage.id() % 100 == 1) need("DATA_Map", stage.id() % 10000 / 100);
    // Nothing is dropped in front here: stage 201 asks for DATA_MythicalCopyName2.
    for (const auto& stage : checks.Tables().Get<Config::mythical_copy>().records())
        if (stage.id() % 100 == 1) need("DATA_MythicalCopyName", stage.id() / 100);
    // Only heroes without a next_id are asked about. The number keeps the millions and the last
    // four digits: 5120034 gives 5000000 + 34, so heroes that differ only in the two digits
    // between them share one story.
    for (const auto& hero : checks.Tables().Get<Config::heroes>().records())
        if (hero.id() > 3000000 && hero.next_id() == 0)
            need("DATA_HeroStory", hero.id() / 1000000 * 1000000 + hero.id() % 10000);
}

void CheckReference(Checks& checks, const Reference& reference) {
    checks.EachRecord(reference.table, [&](const Message& record, const Say& say) {
        // Zeros inside a list are passed over one by one, and each id that is not found gets its
        // own complaint.
        for (const int id : Numbers(record, reference.column))
            if (id != 0 && !checks.Find(reference.target, id))
                say(reference.column,
                    "no " + std::string(reference.target) + " " + std::to_string(id));
    });
}

}  // namespace

void CheckEveryTable(Checks& checks) {
    for (const auto& name : config::TableNames()) {
        // The prefix has nine characters, and a shorter name is simply compared whole. Language
        // tables get their own check in place of the one for text keys, while awards are sought in
        // both sorts.
        name.substr(0, 9) == "language_" ? CheckLanguages(checks, name)
                                         : CheckTextKeys(checks, name);
        CheckAwards(checks, name);
    }
    CheckNumberedTexts(checks);
    CheckTextsWithNumbers(checks);
    CheckResultCodes(checks);
    for (const auto& reference : KReferences) CheckReference(checks, reference);
    for (const auto& [table, first, other] : KSideBySide) {
        // The bindings are given new names in the capture, since C++17 lambdas cannot capture
        // structured bindings directly.
        checks.EachRecord(table, [&, f = first, o = other](const Message& record, const Say& say) {
            // The complaint goes to the second column, because the first one sets the length. Two
            // empty lists agree.
            if (Length(record, f) != Length(record, o))
                say(o, "is not as long as " + std::string(f));
        });
    }
}
