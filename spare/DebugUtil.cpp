/*
 * Parses a login's answer, blanks the fields whose names speak of tokens, and passes on the text
 * written anew from the result. That text goes to the log and to two text nodes of the scene. The
 * raw answer is used for parsing and nothing else.
 */
#include "spare/DebugUtil.h"

#include <google/protobuf/struct.pb.h>
#include <google/protobuf/util/json_util.h>

#include <algorithm>
#include <optional>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Text.h"

namespace spare {

using namespace engine;
using google::protobuf::Struct;
using google::protobuf::Value;

namespace {

// The word may stand anywhere and in any case: "accessToken" and "TOKEN_ID" both match. The name
// is a copy, so lowering its letters leaves the field alone.
bool IsSecret(std::string name) {
    std::transform(name.begin(), name.end(), name.begin(), [](char c) { return std::tolower(c); });
    return name.find("token") != name.npos;
}

// Declared ahead because the two overloads call each other, which is how they follow nested
// objects and lists to any depth.
void Blank(Value& value);

void Blank(Struct& object) {
    // A matching field loses its whole value, even an object or a list, and becomes an empty
    // string. The others are searched further down.
    for (auto& [name, value] : *object.mutable_fields())
        IsSecret(name) ? value.set_string_value("") : Blank(value);
}

void Blank(Value& value) {
    if (value.has_struct_value()) Blank(*value.mutable_struct_value());
    if (value.has_list_value())
        for (auto& entry : *value.mutable_list_value()->mutable_values()) Blank(entry);
}

// A Struct stands for a JSON object, so an answer that is a bare list or number gives nullopt as
// well.
std::optional<std::string> WithoutTokens(const std::string& json) {
    Struct answer;
    std::string text;
    if (!google::protobuf::util::JsonStringToMessage(json, &answer).ok()) return std::nullopt;
    Blank(answer);
    if (!google::protobuf::util::MessageToJsonString(answer, &text).ok()) return std::nullopt;
    return text;
}

}  // namespace

void DebugUtil::ShowMsg(const std::string& answer) {
    auto text = WithoutTokens(answer);
    if (!text) return Log::Warning("the login's answer can't be read");
    Log::Info("LoginCallback success1 : {}", *text);
    for (auto [name, complaint] : {std::pair("showMsgText", "showText exception "),
                                   {"showMsgText2", "show2Text exception "}}) {
        auto node = Scenes::Find(name);
        // A missing node and one without a Text are treated alike: the text goes to the log
        // instead, with the complaint in front.
        if (auto shown = node ? node->Get<Text>() : nullptr)
            shown->SetText(*text);
        else
            Log::Info(complaint + *text);
    }
}

}  // namespace spare
