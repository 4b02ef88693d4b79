/*
 * Gives tests a message by its name in two forms, one built at run time from the .proto files and
 * one from the generated classes, and makes encodings to fill them with. SchemaFile parses the
 * files on demand, and SchemaMessage builds on its descriptors. FullEncoding and FullField call
 * each other to get down into nested records.
 */
#include "tests/proto/support/Schema.h"

#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>

#include "tests/Places.h"

using namespace google::protobuf;

const FileDescriptor* SchemaFile(const std::string& name) {
    static compiler::DiskSourceTree tree;
    static compiler::Importer importer(&tree, nullptr);
    // As the initializer of a static this runs once, before the first Import needs the mapping.
    // The comma gives the flag its value, as MapPath returns none.
    static bool isMapped = (tree.MapPath("", Places::source + "/proto"), true);
    return isMapped ? importer.Import(name) : nullptr;
}

std::unique_ptr<Message> SchemaMessage(const std::string& name) {
    // This call must stay above the factory. It builds the importer first, and statics are
    // destroyed in reverse order.
    auto type = SchemaFile("msg.proto")->FindMessageTypeByName(name);
    static DynamicMessageFactory factory;  // goes before the schema, whose types it holds
    return std::unique_ptr<Message>(factory.GetPrototype(type)->New());
}

std::unique_ptr<Message> ClassMessage(const std::string& name) {
    // The generated classes are registered with their package, while callers pass the bare name.
    auto type = DescriptorPool::generated_pool()->FindMessageTypeByName("Msg." + name);
    if (!type) return nullptr;
    return std::unique_ptr<Message>(MessageFactory::generated_factory()->GetPrototype(type)->New());
}

static std::string Varint(uint64_t value) {
    std::string bytes;
    // Seven bits go into a byte, the lowest first, and the top bit says that more follow. 300
    // gives AC, then 300 >> 7 = 2 gives 02.
    for (; value >= 0x80; value >>= 7) bytes += static_cast<char>(value | 0x80);
    return bytes + static_cast<char>(value);
}

static std::string FullField(const FieldDescriptor* field, int seed) {
    // Field 2 with wire type 2 gives 2 << 3 | 2 = 0x12.
    auto tag = [&](int wireType) {
        return Varint(static_cast<uint64_t>(field->number() << 3 | wireType));
    };
    auto block = [&](const std::string& bytes) { return tag(2) + Varint(bytes.size()) + bytes; };
    switch (field->cpp_type()) {
        case FieldDescriptor::CPPTYPE_MESSAGE:
            return block(FullEncoding(field->message_type(), seed));
        case FieldDescriptor::CPPTYPE_STRING:
            return block("text " + std::to_string(seed));
        case FieldDescriptor::CPPTYPE_FLOAT:
            // This is 12.5 with its low byte first. The length is given because the text would
            // otherwise end at its first zero.
            return tag(5) + std::string("\x00\x00\x48\x41", 4);
        case FieldDescriptor::CPPTYPE_BOOL:
            return tag(0) + Varint(1);
        default:
            // Integers and enums get a value that tells fields apart: field 7 holds 107 with seed
            // 1, and 207 with seed 2.
            return tag(0) + Varint(static_cast<uint64_t>(seed * 100 + field->number()));
    }
}

// A type must not contain itself, even by way of others, or the descent would never end.
std::string FullEncoding(const Descriptor* type, int seed) {
    std::string bytes;
    for (int i = 0; i < type->field_count(); ++i) {
        bytes += FullField(type->field(i), seed);
        // The other seed makes the second element differ from the first, and so gives a map's
        // second entry a key of its own.
        if (type->field(i)->is_repeated()) bytes += FullField(type->field(i), seed + 1);
    }
    return bytes;
}

std::string Bytes(std::string_view hex) {
    std::string bytes;
    // Each step passes two digits and the space behind them; the last pair needs no space. Text
    // that is no hex number makes stoi throw.
    for (size_t i = 0; i < hex.size(); i += 3) {
        bytes += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    }
    return bytes;
}
