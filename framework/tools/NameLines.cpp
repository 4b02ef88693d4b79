/*
 * Parses an asset of "name = value" lines into a map and keeps one map for each asset name, so
 * later calls only look it up.
 */
#include "framework/tools/NameLines.h"

#include <sstream>

#include "engine/core/FromAssets.h"

namespace framework {

const std::map<std::string, std::string>& ReadNameLines(const std::string& asset) {
    static engine::FromAssets<std::map<std::string, std::map<std::string, std::string>>> known;
    auto [place, isNew] = known->try_emplace(asset);
    auto& names = place->second;
    // An asset that couldn't be read keeps its empty map too, and isn't tried again at each call.
    if (!isNew) return names;
    std::istringstream lines(engine::Assets::Read(asset).value_or(""));
    for (std::string line; std::getline(lines, line);) {
        // Only the first " = " parts the line, so a value may hold another.
        const size_t equals = line.find(" = ");
        if (!line.starts_with('#') && equals != line.npos)
            names[line.substr(0, equals)] = line.substr(equals + 3);
    }
    return names;
}

}  // namespace framework
