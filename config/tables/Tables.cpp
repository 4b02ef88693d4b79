/*
 * Creates tables by name and reads their versions. Both work from the list that EACH expands, so a
 * table added there becomes known to the map, the names and the version lookup together.
 */
#include "config/tables/Tables.h"

#include <map>

#include "config/tables/All.h"

using google::protobuf::Message;

namespace config {
namespace {

const std::map<std::string, const Message*>& All() {
    static const std::map<std::string, const Message*> tables = {
#define TABLE(name) {#name, &Config::name::default_instance()},
        EACH(TABLE)
#undef TABLE
    };
    return tables;
}

}  // namespace

// The map hands the names over sorted, and CfgMgr::SaveTableEncrypt relies on that for its binary
// search.
const std::vector<std::string>& TableNames() {
    static const auto names = [] {
        std::vector<std::string> sorted;
        for (const auto& [name, table] : All()) sorted.push_back(name);
        return sorted;
    }();
    return names;
}

std::unique_ptr<Message> NewTable(const std::string& name) {
    const auto found = All().find(name);
    return std::unique_ptr<Message>(found == All().end() ? nullptr : found->second->New());
}

// Asking by the field's name would build the descriptors of all tables, and keep them.
int64_t VersionOf(const Message& table) {
// Tries one table type after another; a message of none of them has version 0.
#define TABLE(name) \
    if (auto known = dynamic_cast<const Config::name*>(&table)) return known->version();
    EACH(TABLE)
#undef TABLE
    return 0;
}

}  // namespace config
