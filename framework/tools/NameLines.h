#pragma once

#include <map>
#include <string>

namespace framework {

// The lines "name = value" of an asset; "#" begins a remark. A missing asset has none.
std::map<std::string, std::string> ReadNameLines(const std::string& asset);

}  // namespace framework
