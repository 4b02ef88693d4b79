#pragma once

#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

#include <memory>
#include <string>
#include <string_view>

// The schema as its file has it, beside the classes that are cut from it.
const google::protobuf::FileDescriptor* SchemaFile(const std::string& name);

// An empty message of the schema, and one of its class: null when it has none.
std::unique_ptr<google::protobuf::Message> SchemaMessage(const std::string& name);
std::unique_ptr<google::protobuf::Message> ClassMessage(const std::string& name);

// An encoding that has every field, down to the records inside records, and each list twice.
std::string FullEncoding(const google::protobuf::Descriptor* type, int seed = 1);

// The bytes of "08 E9 07".
std::string Bytes(std::string_view hex);
