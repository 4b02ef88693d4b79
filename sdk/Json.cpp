/*
 * Writes and reads JSON so that malformed input ends in empty values instead of exceptions.
 */
#include "sdk/Json.h"

namespace sdk {

std::string JsonTextOf(const Json& json) {
    // The default handler would throw on invalid UTF-8; replace writes a substitute character.
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::string JsonOf(const JsonTexts& texts) {
    auto object = Json::object();
    for (auto& [name, text] : texts) object[name] = text;
    return JsonTextOf(object);
}

Json ReadJson(std::string_view text) {
    auto json = Json::parse(text, nullptr, false);
    // Arrays and broken text become null, on which find gives end, so TextAt returns "" and
    // NumberAt 0.
    return json.is_object() ? json : Json();
}

std::string TextAt(const Json& object, const char* name) {
    const auto found = object.find(name);
    return found != object.end() && found->is_string() ? found->get<std::string>() : "";
}

int64_t NumberAt(const Json& object, const char* name) {
    const auto found = object.find(name);
    // 3 is taken, but 3.5 and "3" give 0.
    return found != object.end() && found->is_number_integer() ? found->get<int64_t>() : 0;
}

}  // namespace sdk
