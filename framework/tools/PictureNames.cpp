/*
 * Looks a picture name up in the shared name lines and falls back to joining atlas and name with a
 * slash.
 */
#include "framework/tools/PictureNames.h"

#include "framework/tools/NameLines.h"

namespace framework {

std::string PictureNames::Find(std::string_view atlas, std::string_view name) {
    auto& names = ReadNameLines("picture-names.txt");
    auto found = names.find(std::string(name));
    return found != names.end() ? found->second : std::string(atlas) + "/" + std::string(name);
}

}  // namespace framework
