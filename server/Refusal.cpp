#include "server/Refusal.h"

#include <google/protobuf/message.h>

namespace server {

void Refusal::WriteTo(google::protobuf::Message& answer) const {
    auto field = answer.GetDescriptor()->FindFieldByNumber(1);
    if (field && field->enum_type() == Msg::TErrorCode_descriptor())
        answer.GetReflection()->SetEnumValue(&answer, field, code);
}

}  // namespace server
