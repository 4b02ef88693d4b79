#pragma once

#include <string>
#include <string_view>

namespace spare {

// Codes that tell one thing from another. They keep no secret: anybody can make the same.
class RandomOperate {
 public:
    static std::string GenerateCheckCode(int codeCount);     // digits and capital letters
    static std::string GenerateCheckCodeNum(int codeCount);  // digits
    // Entries of a list such as "a,b,c", none twice in a row while there is another.
    static std::string GetRandomCode(std::string_view allChar, int codeCount);
};

}  // namespace spare
