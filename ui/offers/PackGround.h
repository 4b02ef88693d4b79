#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ui {

// What lies under a pack that is sold beside others: the dearer, the finer. A name of the common
// atlas.
std::string_view PackGround(const std::vector<std::string>& packs, const std::string& pack);

}  // namespace ui
