#pragma once

#include <string>
#include <string_view>

#include "config/Format.h"
#include "engine/core/Math.h"

namespace config {

// A description template whose tokens, "<tn>" or "<ep2>" for the second effect, take their values
// in the screen's keyword colour.
class DescriptionText {
 public:
    DescriptionText(std::string text, const engine::Color& color);

    // Every occurrence. The value comes from a function, which is called only when the token
    // occurs.
    template <class Value>
    void Fill(std::string_view key, int effectNumber, const Value& value) {
        Fill(key, effectNumber, value, "{0}");
    }
    // With at most two decimals.
    template <class Value>
    void FillDecimal(std::string_view key, int effectNumber, const Value& value) {
        Fill(key, effectNumber, value, "{0:#.##}");
    }

    const std::string& Get() const { return _text; }

 private:
    template <class Value>
    void Fill(std::string_view key, int effectNumber, const Value& value,
              std::string_view pattern) {
        std::string token = Token(key, effectNumber);
        if (_text.find(token) != _text.npos) Replace(token, Format(pattern, value()));
    }
    static std::string Token(std::string_view key, int effectNumber);
    void Replace(const std::string& token, const std::string& value);

    std::string _text, _colorTag;
};

}  // namespace config
