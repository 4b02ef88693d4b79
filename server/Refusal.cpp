/*
 * Puts a result code into an answer whose type is known only at run time. ResultOf finds the field
 * by reflection, WriteTo sets it, and Refused builds a whole answer from names.
 */
#include "server/Refusal.h"

#include <google/protobuf/message.h>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "server/TextMessages.h"

namespace server {
namespace {

const google::protobuf::FieldDescriptor* ResultOf(const google::protobuf::Message& answer) {
    const auto field = answer.GetDescriptor()->FindFieldByName("err");
    // A field called err counts only if it holds a TErrorCode; for a field that is no enum,
    // enum_type() is null.
    return field && field->enum_type() == Msg::TErrorCode_descriptor() ? field : nullptr;
}

}  // namespace

void Refusal::WriteTo(google::protobuf::Message& answer) const {
    const auto field = ResultOf(answer);
    if (!field)
        return engine::Log::Error("{} can't tell {}: it arrives as a success",
                                  answer.GetDescriptor()->name(), Msg::TErrorCode_Name(code));
    answer.GetReflection()->SetEnumValue(&answer, field, code);
}

std::unique_ptr<google::protobuf::Message> Refused(const std::string& answer,
                                                   const std::string& code) {
    Msg::TErrorCode value;
    if (!Msg::TErrorCode_Parse(code, &value)) throw engine::Error("no result code {}", code);
    auto refused = MessageNamed(answer);
    // Checked before WriteTo, which would merely log the missing field.
    if (!ResultOf(*refused)) throw engine::Error("{} has no result code", answer);
    Refusal(value).WriteTo(*refused);
    return refused;
}

}  // namespace server
