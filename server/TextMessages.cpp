/*
 * Turns protobuf messages into text and back, and creates empty ones by name. A caller that has
 * just a name and a text can pass the result of MessageNamed to FromTextOf.
 */
#include "server/TextMessages.h"

#include <google/protobuf/io/tokenizer.h>
#include <google/protobuf/text_format.h>

#include "engine/core/Error.h"

using google::protobuf::Message;
using google::protobuf::TextFormat;

namespace server {
namespace {

struct FirstFault : google::protobuf::io::ErrorCollector {
    // Keeps the first fault, since later ones are often its consequences. The parser counts lines
    // from 0, people from 1.
    void AddError(int line, int, const std::string& fault) override {
        if (text.empty()) text = "line " + std::to_string(line + 1) + ": " + fault;
    }
    std::string text;
};

}  // namespace

std::string TextOf(const Message& message) {
    std::string text;
    TextFormat::PrintToString(message, &text);
    return text;
}

void FromTextOf(std::string_view text, Message& message) {
    FirstFault fault;
    TextFormat::Parser parser;
    parser.RecordErrorsTo(&fault);
    // Parsing clears the message first, so old fields don't survive. After a failure it may be
    // partly filled.
    if (!parser.ParseFromString(std::string(text), &message))
        throw engine::Error("{}, {}", message.GetDescriptor()->name(), fault.text);
}

std::unique_ptr<Message> MessageNamed(std::string_view name) {
    auto type = google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(
        "Msg." + std::string(name));
    if (!type) throw engine::Error("no message {}", name);
    // The factory keeps the prototype; New makes a separate message that the caller owns.
    return std::unique_ptr<Message>(
        google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
}

}  // namespace server
