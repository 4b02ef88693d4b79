#pragma once

#include <map>
#include <string_view>
#include <vector>

namespace sdk {

// What the analytics know: whatever isn't here is dropped.
extern const std::map<std::string_view, std::vector<std::string_view>> KEventParamMap;

enum class UserMode { Set, SetOnce, Add };  // a value that is kept, or grows
extern const std::map<std::string_view, UserMode> KUserSetMap;

}  // namespace sdk
