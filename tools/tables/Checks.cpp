/*
 * Indexes the records of the tables by id and collects broken rules as lines in a list of faults.
 * The constructor walks the tables first, since Find, HasText and TextOf answer from the maps it
 * fills. EachRecord goes over a table by reflection and gives the rule a Say made by At, which
 * puts the record's place before the reported column. The maps point into the TableSet, so the set
 * and the list of faults must both outlive this object.
 */
#include "tools/tables/Checks.h"

#include "config/tables/Tables.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

const FieldDescriptor& Records(const Message& table) {
    return *table.GetDescriptor()->FindFieldByName("records");
}

}  // namespace

Checks::Checks(const TableSet& tables, std::vector<std::string>& faults)
    : _tables(tables), _faults(faults) {
    for (const auto& name : config::TableNames()) {
        EachRecord(name, [&](const Message& record, const Say& say) {
            const auto id = record.GetDescriptor()->FindFieldByName("id");
            // A text id is unique across all tables with an "en" column, but only within its own
            // table otherwise, because the table's name goes before the key there.
            if (id->cpp_type() == FieldDescriptor::CPPTYPE_STRING) {
                const auto& reflection = *record.GetReflection();
                const auto key = reflection.GetString(record, id);
                const auto english = record.GetDescriptor()->FindFieldByName("en");
                const bool added =
                    english ? _texts.emplace(key, reflection.GetString(record, english)).second
                            : _names.insert(name + "/" + key).second;
                if (!added) say("id", key + " stands here twice");
                return;
            }
            const int number = record.GetReflection()->GetInt32(record, id);
            // The first record of a number stays in the map, so Find returns the earlier of two
            // twins.
            if (!_records[name].emplace(number, &record).second)
                say("id", std::to_string(number) + " stands here twice");
        });
    }
}

Say Checks::At(const std::string& place) {
    // The place is copied because the returned function outlives the argument.
    return [this, place](const std::string& column, const std::string& reason) {
        _faults.push_back(place + column + ": " + reason);
    };
}

void Checks::EachRecord(const std::string& name,
                        const std::function<void(const Message&, const Say&)>& rule) {
    const auto& [table, places] = _tables.Of(name);
    const auto& reflection = *table->GetReflection();
    for (int i = 0; i < reflection.FieldSize(*table, &Records(*table)); ++i)
        rule(reflection.GetRepeatedMessage(*table, &Records(*table), i), At(places[i]));
}

const Message* Checks::Find(const std::string& table, int id) const {
    const auto records = _records.find(table);
    if (records == _records.end()) return nullptr;
    const auto record = records->second.find(id);
    return record == records->second.end() ? nullptr : record->second;
}
