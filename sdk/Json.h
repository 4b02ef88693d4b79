#pragma once

#include <initializer_list>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <utility>

namespace sdk {

// The texts in which channels speak. What comes from outside may be anything: fields that are
// missing or of another kind are empty.

using Json = nlohmann::ordered_json;

// Texts by name, in this order.
using JsonTexts = std::initializer_list<std::pair<const char*, std::string>>;
std::string JsonOf(const JsonTexts& texts);
std::string JsonTextOf(const Json& json);

// No object when the text is none.
Json ReadJson(std::string_view text);
std::string TextAt(const Json& object, const char* name);
int64_t NumberAt(const Json& object, const char* name);

}  // namespace sdk
