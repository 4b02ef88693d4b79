/*
 * Builds codes by adding one random pick after another. Two methods draw single characters, the
 * third draws entries from a list that it splits at the commas.
 */
#include "spare/RandomOperate.h"

#include <algorithm>
#include <vector>

#include "engine/core/Random.h"

namespace spare {

std::string RandomOperate::GenerateCheckCode(int codeCount) {
    std::string code;
    for (int i = 0; i < codeCount; ++i) {
        // Chooses the kind first, so digits come as often as letters, though there are fewer of
        // them.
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

std::string RandomOperate::GetRandomCode(std::string_view allChar, int codeCount) {
    std::vector<std::string_view> entries;
    // Runs up to and including the size, so "a,b," has a third, empty entry. The last one ends at
    // the size, and start then passes it.
    for (size_t start = 0; start <= allChar.size();) {
        size_t end = std::min(allChar.find(',', start), allChar.size());
        entries.push_back(allChar.substr(start, end - start));
        start = end + 1;
    }
    int count = static_cast<int>(entries.size()), at = engine::Random::Below(count);
    std::string code;
    for (int i = 0; i < codeCount; ++i) {
        code += entries[static_cast<size_t>(at)];
        // With 3 entries and at 1, the step is 1 or 2, which leads to 2 or 0 but not back to 1.
        at = (at + 1 + engine::Random::Below(count - 1)) % count;  // any entry but this one
    }
    return code;
}

}  // namespace spare
