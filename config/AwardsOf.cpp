#include "config/AwardsOf.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

#include "config/Thing.h"

namespace config {

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

const FieldDescriptor* ColumnOf(const Message& record, const std::string& name) {
    auto column = record.GetDescriptor()->FindFieldByName(name);
    return column && column->is_repeated() ? column : nullptr;
}

// What the names of the columns with awards begin with; some tables have nothing but those.
std::string PrefixOf(const Message& record, std::string_view wanted) {
    constexpr std::string_view KType = "_type";
    if (ColumnOf(record, std::string(wanted) + "_param1")) return std::string(wanted) + "_";
    auto& columns = *record.GetDescriptor();
    for (int i = 0; i < columns.field_count(); ++i) {
        std::string name = columns.field(i)->name();
        if (!name.ends_with(KType)) continue;
        name.resize(name.size() - KType.size() + 1);
        if (ColumnOf(record, name + "param1")) return name;
    }
    return "";
}

// Some tables give one thing, in columns without lists.
std::vector<Msg::LootObject> OnlyAwardOf(const Message& record, const std::string& start) {
    auto value = [&](const char* name) {
        const auto column = record.GetDescriptor()->FindFieldByName(start + name);
        return column ? record.GetReflection()->GetInt32(record, column) : 0;
    };
    return {Thing(static_cast<Msg::TObjectType>(value("type")), value("num"), value("param1"),
                  value("param2"), value("param3"))};
}

}  // namespace

std::vector<Msg::LootObject> AwardsOf(const Message& record, std::string_view prefix) {
    const std::string wanted = std::string(prefix) + "_";
    if (auto column = record.GetDescriptor()->FindFieldByName(wanted + "param1");
        column && !column->is_repeated())
        return OnlyAwardOf(record, wanted);
    const std::string start = PrefixOf(record, prefix);
    auto values = record.GetReflection();
    // Where a record has only one thing to give, its columns may be "param1" and "num" alone.
    auto column = [&](const std::string& name) {
        auto named = ColumnOf(record, start + name);
        return named ? named : ColumnOf(record, name.substr(1));
    };
    // A row may leave out what is 0 at the end of a column.
    auto value = [&](const FieldDescriptor* field, int index) {
        return field && index < values->FieldSize(record, field)
                   ? values->GetRepeatedInt32(record, field, index)
                   : 0;
    };
    auto types = column("type"), param1 = column("param1"), param2 = column("param2"),
         param3 = column("param3"), nums = column("num");
    if (!types) types = column("obj_type");
    if (!types && record.GetDescriptor()->FindFieldByName("param1")) return OnlyAwardOf(record, "");
    std::vector<Msg::LootObject> awards;
    for (int i = 0; types && i < values->FieldSize(record, types); ++i)
        awards.push_back(Thing(static_cast<Msg::TObjectType>(value(types, i)), value(nums, i),
                               value(param1, i), value(param2, i), value(param3, i)));
    return awards;
}

}  // namespace config
