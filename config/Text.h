#pragma once

#include <string>
#include <string_view>

namespace config {

// A text that may be missing, which a few rules tell from an empty one. Missing texts read as
// empty.
class Text : public std::string {
 public:
    Text() = default;
    Text(std::string text) : std::string(std::move(text)) {}
    Text(std::string_view text) : std::string(text) {}
    Text(const char* text) : std::string(text) {}

    static Text Missing() {
        Text text;
        text._isMissing = true;
        return text;
    }
    bool IsMissing() const { return _isMissing; }

 private:
    bool _isMissing = false;
};

}  // namespace config
