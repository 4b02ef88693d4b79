#include "framework/Plain.h"

#include "engine/ui/Letters.h"

namespace framework {

std::string Plain(std::string_view text) {
    static const std::string KLess = engine::ToUtf8(engine::Letters::KPlainLess);
    std::string plain;
    plain.reserve(text.size());
    for (char letter : text)
        if (letter == '<')
            plain += KLess;
        else
            plain += letter;
    return plain;
}

}  // namespace framework
