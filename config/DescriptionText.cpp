/*
 * Replaces tokens in a template with coloured values: the constructor builds the colour tag once,
 * and each replacement wraps its value in it.
 */
#include "config/DescriptionText.h"

#include <algorithm>

namespace config {
namespace {

int Part(float share) {
    // Clamped first, so two hex digits are enough. The fraction is dropped: 0.5 gives 127.
    return static_cast<int>(std::clamp(share, 0.f, 1.f) * 255);
}

}  // namespace

DescriptionText::DescriptionText(std::string text, const engine::Color& color)
    : _text(std::move(text)),
      _colorTag(
          Format("<color=#{0:X2}{1:X2}{2:X2}>", Part(color.r), Part(color.g), Part(color.b))) {}

std::string DescriptionText::Token(std::string_view key, int effectNumber) {
    return "<" + std::string(key) + (effectNumber ? std::to_string(effectNumber) : "") + ">";
}

void DescriptionText::Replace(const std::string& token, const std::string& value) {
    std::string shown = _colorTag + value + "</color>";
    // The search resumes behind the inserted text, so a value that contains the token itself can't
    // loop forever.
    for (size_t place = 0; (place = _text.find(token, place)) != _text.npos; place += shown.size())
        _text.replace(place, token.size(), shown);
}

}  // namespace config
