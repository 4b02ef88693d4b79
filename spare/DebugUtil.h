#pragma once

#include <string>

namespace spare {

class DebugUtil {
 public:
    // Logs the answer of a login and shows it on the debug texts of the scene, if it has some.
    // Tokens are left out; an answer that can't be read might hold one anywhere and is left out
    // whole.
    static void ShowMsg(const std::string& answer);
};

}  // namespace spare
