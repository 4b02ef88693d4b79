/*
 * Reads a TweenValue from text, choosing the type by the look of the text.
 */
#include "engine/tween/TweenValue.h"

#include <algorithm>

namespace engine {

template <>
TweenValue ParseValue(std::string_view text) {
    if (text.starts_with('#')) return ParseValue<Color>(text);
    // Spaces between numbers are counted: "1 2 3" has two and becomes a Vec3. Three or more go to
    // Vec4.
    switch (std::count(text.begin(), text.end(), ' ')) {
        case 0:
            return ParseValue<float>(text);
        case 1:
            return ParseValue<Vec2>(text);
        case 2:
            return ParseValue<Vec3>(text);
        default:
            return ParseValue<Vec4>(text);
    }
}

}  // namespace engine
