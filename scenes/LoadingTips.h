#pragma once

#include <string>

namespace boot {

class LoadingTips {
 public:
    // Something to read while a place loads.
    static std::string Random();
};

}  // namespace boot
