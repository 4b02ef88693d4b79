/*
 * Finds a picture's path by its name, from a table that is read once, at the first Find.
 */
#include "framework/PictureNames.h"

#include <sstream>
#include <unordered_map>

#include "engine/core/Assets.h"

namespace framework {
namespace {

using Names = std::unordered_map<std::string, std::string>;

Names Read() {
    Names names;
    std::istringstream lines(engine::Assets::Read("picture-names.txt").value_or(""));
    for (std::string line; std::getline(lines, line);) {
        const size_t equals = line.find(" = ");
        if (line.starts_with('#') || equals == line.npos) continue;
        // The 3 skips " = ", so "a = b/c" maps a to b/c. Of two lines with one name, the later
        // wins.
        names[line.substr(0, equals)] = line.substr(equals + 3);
    }
    return names;
}

}  // namespace

std::string PictureNames::Find(std::string_view atlas, std::string_view name) {
    static const Names names = Read();
    auto found = names.find(std::string(name));
    // A listed name ignores the atlas; an unlisted "sword" in "Icons" becomes "Icons/sword".
    return found != names.end() ? found->second : std::string(atlas) + "/" + std::string(name);
}

}  // namespace framework
