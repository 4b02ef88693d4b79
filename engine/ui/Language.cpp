/*
 * Keeps the language code and the translator as static state for the whole program; a change of
 * either raises the version, by which Layouts::RunAll knows to mark the shown layouts.
 */
#include "engine/ui/Language.h"

#include "engine/ui/Text.h"

namespace engine {

void Language::Set(std::string_view code) {
    _code = code;
    ++_version;
}

void Language::SetTranslator(std::function<std::string(std::string_view)> translate) {
    _translate = std::move(translate);
    ++_version;
}

std::string Language::Translate(std::string_view key) {
    return _translate ? _translate(key) : std::string(key);
}

void Language::UseBelow(const Node& top, std::string_view code) {
    for (auto& text : top.AllBelow<Text>()) text->SetLanguage(code);
}

}  // namespace engine
