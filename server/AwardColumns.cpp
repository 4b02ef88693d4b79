/*
 * Reads a group of parallel columns of a table record through protobuf's reflection and makes one
 * award of each row, up to the first row whose type is 0.
 */
#include "server/AwardColumns.h"

#include "engine/core/Error.h"

namespace server {

std::vector<Msg::LootObject> AwardsOf(const google::protobuf::Message& record,
                                      const std::string& group) {
    auto& columns = *record.GetDescriptor();
    auto& reader = *record.GetReflection();
    auto cell = [&](const std::string& name, int row) {
        // The name with the group in front goes first: "award_num" is tried before plain "num".
        auto column = columns.FindFieldByName(group + "_" + name);
        if (!column) column = columns.FindFieldByName(name);
        if (!column) throw engine::Error("{} has no column {}_{}", columns.name(), group, name);
        // Rows past a column's end read as 0, which also ends the loop below after the last type.
        return row < reader.FieldSize(record, column) ? reader.GetRepeatedInt32(record, column, row)
                                                      : 0;
    };
    std::vector<Msg::LootObject> awards;
    for (int row = 0; int kind = cell("type", row); ++row) {
        auto& award = awards.emplace_back();
        award.set_objtype(static_cast<Msg::TObjectType>(kind));
        award.set_param1(cell("param1", row));
        award.set_param2(cell("param2", row));
        award.set_param3(cell("param3", row));
        award.set_num(cell("num", row));
    }
    return awards;
}

}  // namespace server
