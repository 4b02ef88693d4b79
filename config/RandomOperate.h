#pragma once

#include <string>

namespace config {

// Codes that tell one thing from another. They keep no secret: anybody can make the same.
class RandomOperate {
 public:
    static std::string GenerateCheckCode(int codeCount);     // digits and capital letters
    static std::string GenerateCheckCodeNum(int codeCount);  // digits
};

}  // namespace config
