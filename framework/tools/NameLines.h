#pragma once

#include <map>
#include <string>

namespace framework {

// The lines "name = value" of an asset; "#" begins a remark. A missing asset has none. They are
// read once, and anew when the assets change: don't keep them.
const std::map<std::string, std::string>& ReadNameLines(const std::string& asset);

}  // namespace framework
