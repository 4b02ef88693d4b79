#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace engine {

// How the texts of one role look. The styles are content: "text-styles.xml" among the assets, with
// an element for each:
//     <styles>
//       <title face="Serif" size="60" color="#FFF3D9" outline="9" outlineColor="#3B2019"/>
struct TextStyle {
    std::string face = "Sans";
    float size = 36;
    Color color;
    float outline = 0;  // the width of a pen that follows the letters' edges
    Color outlineColor{0, 0, 0, 1};
    // On what is switched off: in this colour and without an outline; none: as it is, but grey.
    std::optional<Color> greyColor;

    // An unknown name is one line in the log.
    static const TextStyle& Get(std::string_view name);
    static void Forget();  // reads the file again at the next use
};

}  // namespace engine
