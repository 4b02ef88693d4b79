/*
 * Looks through the tables for awards that can't be given or that nothing would use. Awards are
 * found by the shape of the record, through ColumnsOf and AwardFieldsOf, so a new table needs no
 * entry here. The five fields are read as five lists side by side, and AwardFault judges one award
 * at a time, returning an empty text when it finds nothing wrong.
 */
#include <algorithm>
#include <array>

#include "config/tables/Tables.h"
#include "proto/Enums.pb.h"
#include "tools/tables/Cells.h"
#include "tools/tables/Checks.h"
#include "tools/tables/ObjectKinds.h"

using google::protobuf::Message;

namespace {

// Things that no feature takes: they would only fill the bag.
constexpr std::array KUseless = {"skill_book", "base_scroll", "skill_stuff", "soldier"};

// What is wrong with an award, the kind first, then its parameters, then the count.
std::string AwardFault(const Checks& checks, const std::array<int, 5>& award) {
    const auto [kind, param1, param2, param3, count] = award;
    const auto missing = [&](const char* table) {
        return checks.Find(table, param1)
                   ? std::string()
                   : "no " + std::string(table) + " " + std::to_string(param1);
    };
    // Comes first, so that these entries skip the checks of kind and count below.
    if (kind >= 1000)  // the hero that the player chose for the wonder summon
        return {};
    if (kind < 1 || !Msg::TObjectType_IsValid(kind))
        return "no kind of award " + std::to_string(kind);
    if (std::find(KUseless.begin(), KUseless.end(), ObjectWord(kind)) != KUseless.end())
        return "nothing takes a " + ObjectWord(kind);
    if (count < 1) return "gives " + std::to_string(count);
    if (ObjectWord(kind) == "fragment") {
        // The first parameter decides what the others have to hold. With 4, the second is looked
        // up among the heroes; with 1 to 3 the numbers only have to be above 0.
        const bool known = (param1 == 1 && param3 > 0) ||
                           ((param1 == 2 || param1 == 3) && param2 > 0 && param3 > 0) ||
                           (param1 == 4 && checks.Find("heroes", param2));
        return known ? "" : "no such fragment";
    }
    // Equipment with 0 as its first parameter passes without a lookup; any other number has to be
    // in the table.
    if (ObjectWord(kind) == "equip") return param1 == 0 ? "" : missing("equip");
    for (const auto& [word, table] : {std::pair{"hero", "heroes"},
                                      {"item", "item_usable"},
                                      {"portrait", "portrait"},
                                      {"frame", "frame"},
                                      {"title", "title"}})
        if (ObjectWord(kind) == word) return missing(table);
    return {};
}

void CheckAwardsOf(Checks& checks, const std::string& table) {
    checks.EachRecord(table, [&](const Message& record, const Say& say) {
        for (const auto& column : ColumnsOf(*record.GetDescriptor())) {
            const auto fields = AwardFieldsOf(*record.GetDescriptor(), column);
            if (fields.empty() || column == "obj") continue;
            std::array<std::vector<int>, 5> lists;
            for (int k = 0; k < 5; ++k) lists[k] = Numbers(record, fields[k]);
            // Compared before the loop below, which uses the first list's length as the index for
            // all five. The return ends the check of this record.
            for (const auto& list : lists)
                if (list.size() != lists[0].size())
                    return say(column, "its five lists have different lengths");
            for (size_t i = 0; i < lists[0].size(); ++i) {
                const auto fault = AwardFault(
                    checks, {lists[0][i], lists[1][i], lists[2][i], lists[3][i], lists[4][i]});
                if (!fault.empty()) say(column, fault);
            }
        }
    });
}

}  // namespace

void CheckAwards(Checks& checks) {
    for (const auto& name : config::TableNames()) CheckAwardsOf(checks, name);
}
