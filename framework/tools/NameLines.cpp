#include "framework/tools/NameLines.h"

#include <sstream>

#include "engine/core/Assets.h"

namespace framework {

std::map<std::string, std::string> ReadNameLines(const std::string& asset) {
    std::map<std::string, std::string> names;
    std::istringstream lines(engine::Assets::Read(asset).value_or(""));
    for (std::string line; std::getline(lines, line);) {
        const size_t equals = line.find(" = ");
        if (!line.starts_with('#') && equals != line.npos)
            names[line.substr(0, equals)] = line.substr(equals + 3);
    }
    return names;
}

}  // namespace framework
