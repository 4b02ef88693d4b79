/*
 * Builds random codes one character at a time; a count of 0 or less gives an empty code.
 */
#include "config/RandomOperate.h"

#include "engine/core/Random.h"

namespace config {

std::string RandomOperate::GenerateCheckCode(int codeCount) {
    std::string code;
    for (int i = 0; i < codeCount; ++i) {
        // The kind is drawn first, so a given digit comes up more often than a given letter: 1 in
        // 20 against 1 in 52.
        bool isLetter = engine::Random::Below(2) == 1;
        code += static_cast<char>(isLetter ? 'A' + engine::Random::Below(26)
                                           : '0' + engine::Random::Below(10));
    }
    return code;
}

std::string RandomOperate::GenerateCheckCodeNum(int codeCount) {
    std::string code;
    for (int i = 0; i < codeCount; ++i) code += static_cast<char>('0' + engine::Random::Below(10));
    return code;
}

}  // namespace config
