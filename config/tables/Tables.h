#pragma once

#include <google/protobuf/message.h>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace config {

// The names of all tables, in the order in which they are loaded. A table's file and its message in
// config.proto have its name.
const std::vector<std::string>& TableNames();

// An empty table, or null when no table has the name.
std::unique_ptr<google::protobuf::Message> NewTable(const std::string& name);

// The version that a table says it has.
int64_t VersionOf(const google::protobuf::Message& table);

}  // namespace config
