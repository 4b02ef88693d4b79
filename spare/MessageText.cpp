#include "spare/MessageText.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>
#include <google/protobuf/stubs/strutil.h>
#include <google/protobuf/text_format.h>

#include <set>

namespace spare {

using google::protobuf::Descriptor;
using google::protobuf::TextFormat;

// A device id and an account id open the account as a token does.
static const std::set<std::string> KSecrets = {"password", "token",     "deviceId",
                                               "udid",     "accountId", "orderData"};
static constexpr int KLongestText = 200;

static bool CarriesSecret(const Descriptor* type) {
    for (int i = 0; i < type->field_count(); ++i) {
        auto field = type->field(i);
        if (KSecrets.contains(field->name())) return true;
        if (field->message_type() && CarriesSecret(field->message_type())) return true;
    }
    return false;
}

// The classes keep texts as bytes, which would show as numbers outside ASCII.
class ReadableTexts : public TextFormat::FastFieldValuePrinter {
 public:
    void PrintBytes(const std::string& text,
                    TextFormat::BaseTextGenerator* generator) const override {
        generator->PrintString('"' + google::protobuf::strings::Utf8SafeCEscape(text) + '"');
    }
};

std::string MessageText(const google::protobuf::Message& message) {
    auto type = message.GetDescriptor();
    if (CarriesSecret(type)) return type->name() + " (hidden)";

    TextFormat::Printer printer;
    printer.SetSingleLineMode(true);
    printer.SetTruncateStringFieldLongerThan(KLongestText);
    printer.SetDefaultFieldValuePrinter(new ReadableTexts());  // the printer's own from here
    std::string fields;
    printer.PrintToString(message, &fields);
    return type->name() + " {" + fields + "}";
}

}  // namespace spare
