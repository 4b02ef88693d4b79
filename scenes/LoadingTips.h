#pragma once

#include <string>

namespace scenes {

class LoadingTips {
 public:
    // Something to read while a place loads.
    static std::string Random();
};

}  // namespace scenes
