/*
 * Checks that keys lead to a text and that the languages agree with each other. CheckTexts sorts
 * the tables by name: those that begin with language_ have their keys, gaps and places for values
 * compared, and the others are searched for string columns that hold a key. The remaining checks
 * cover keys that are put together from a stem and a number, texts that must have a place for a
 * number, and result codes, whose names are the keys.
 */
#include <array>
#include <regex>

#include "config/tables/Tables.h"
#include "config/tables/copy.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/mythical_copy.pb.h"
#include "proto/Enums.pb.h"
#include "tools/tables/Checks.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

bool IsTextKey(const std::string& value) {
    // Without an underscore find gives npos, the prefix is the whole value and the size test
    // fails. So DATA_Map2 is a key, while a plain UI is ordinary text.
    const auto prefix = value.substr(0, value.find('_'));
    return prefix.size() < value.size() &&
           (prefix == "DATA" || prefix == "UI" || prefix == "ERR" || prefix == "DYNC");
}

// The places that a text leaves for values: {0}, <ep1>.
std::set<std::string> PlacesIn(const std::string& text) {
    // Static, so that the expression is compiled only once. The result is a set, so a translation
    // may move or repeat a place but not drop or add one.
    static const std::regex place(R"(\{\d+\}|<[a-z]+\d*>)");
    return {std::sregex_token_iterator(text.begin(), text.end(), place), {}};
}

// The beginning of a key says in which table the game looks for its text.
const std::map<std::string, std::string> KPrefixes = {{"language_ui", "UI_"},
                                                      {"language_error", "ERR_"},
                                                      {"language_data", "DATA_"},
                                                      {"language_dync", "DYNC_"}};

void CheckLanguages(Checks& checks, const std::string& table) {
    // at throws for a name that is not in the map, so a new table beginning with language_ needs
    // its entry in KPrefixes.
    const auto& prefix = KPrefixes.at(table);
    checks.EachRecord(table, [&](const Message& record, const Say& say) {
        const auto& type = *record.GetDescriptor();
        // Field 0 is taken as the key and the others as languages. GetString accepts only single
        // string fields, so a language table may hold no other kind.
        const auto text = [&](int i) {
            return record.GetReflection()->GetString(record, type.field(i));
        };
        if (!text(0).starts_with(prefix)) say("id", "begins with " + prefix + " in this table");
        // Field 1 is the measure for the others. It is compared with itself too, which always
        // passes, but the test for an empty text matters for it as well.
        for (int i = 1; i < type.field_count(); ++i) {
            if (text(i).empty())
                say(type.field(i)->name(), "has no text");
            else if (PlacesIn(text(i)) != PlacesIn(text(1)))
                say(type.field(i)->name(),
                    "has other places for values than " + type.field(1)->name());
        }
    });
}

void CheckTextKeys(Checks& checks, const std::string& table) {
    checks.EachRecord(table, [&](const Message& record, const Say& say) {
        const auto& type = *record.GetDescriptor();
        for (int i = 0; i < type.field_count(); ++i) {
            const auto field = type.field(i);
            // Numbers and lists must be skipped before GetString, which doesn't accept them.
            if (field->cpp_type() != FieldDescriptor::CPPTYPE_STRING || field->is_repeated())
                continue;
            const auto text = record.GetReflection()->GetString(record, field);
            if (IsTextKey(text) && !checks.HasText(text))
                say(field->name(), "no language table has " + text);
        }
    });
}

// Names without which a screen would keep its number to itself.
void CheckTextsWithNumbers(Checks& checks) {
    // Only the first entry spells out its type; the type of the whole list is deduced from it, and
    // the bare braces that follow are converted to it.
    for (const auto& [table, column, place] : {std::array{"rank_node", "desc", "{0}"},
                                               {"guild_monster", "name", "{0}"},
                                               {"guild_monster", "name", "{1}"}}) {
        checks.EachRecord(table, [&, c = column, p = place](const Message& record, const Say& say) {
            const auto field = record.GetDescriptor()->FindFieldByName(c);
            // The column holds a key, so the place is searched in the text behind it.
            const auto text = checks.TextOf(record.GetReflection()->GetString(record, field));
            if (text.find(p) == text.npos) say(c, "has no place " + std::string(p));
        });
    }
}

void CheckResultCodes(Checks& checks) {
    // The names of the enum values serve as keys, so renaming a value also calls for a new key in
    // the language table. Value 0 needs no text.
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
    // Only ids ending in 01 ask, which gives one request for each map. 10201 is cut to 201 and
    // then to 2, so DATA_Map2 must exist.
    for (const auto& stage : checks.Tables().Get<Config::copy>().records())
        if (stage.id() % 100 == 1) need("DATA_Map", stage.id() % 10000 / 100);
    // Here nothing is cut off in front: 301 asks for number 3, but 10201 would ask for 102.
    for (const auto& stage : checks.Tables().Get<Config::mythical_copy>().records())
        if (stage.id() % 100 == 1) need("DATA_MythicalCopyName", stage.id() / 100);
    // Only the last star of a hero asks, and the two star digits are set to 0 so that all its
    // stars share one story: 3100012 asks for DATA_HeroStory3000012.
    for (const auto& hero : checks.Tables().Get<Config::heroes>().records())
        if (hero.id() > 3000000 && hero.next_id() == 0)
            need("DATA_HeroStory", hero.id() / 1000000 * 1000000 + hero.id() % 10000);
}

}  // namespace

void CheckTexts(Checks& checks) {
    for (const auto& name : config::TableNames())
        name.starts_with("language_") ? CheckLanguages(checks, name) : CheckTextKeys(checks, name);
    CheckNumberedTexts(checks);
    CheckTextsWithNumbers(checks);
    CheckResultCodes(checks);
}
