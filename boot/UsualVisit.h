#pragma once

#include <string>
#include <string_view>

namespace boot {

// The steps that show what there is to see in a scene, for whoever has no display and asks for
// nothing else. See Visit.h.
std::string UsualVisit(std::string_view scene);

}  // namespace boot
