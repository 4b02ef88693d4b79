#include "framework/Plain.h"

namespace framework {

std::string Plain(std::string_view text) {
    return std::string(text);
}

}  // namespace framework
