#pragma once

#include <string>
#include <string_view>

namespace framework {

// Which drawn picture serves for a name that the code or the game's data uses: the lines of
// "picture-names.txt" among the assets, "name = Atlas/picture". The build joins it from
// content/art/names.*.txt.
class PictureNames {
 public:
    // "Atlas/picture". A name without a line is one of the atlas itself.
    static std::string Find(std::string_view atlas, std::string_view name);
};

}  // namespace framework
