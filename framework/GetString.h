#pragma once

#include <string>
#include <string_view>

#include "config/Format.h"
#include "config/LanguageManager.h"

namespace framework {

// The text of a key in the player's language, with its placeholders filled:
//     GetString("UI_Notice")      GetString("UI_UpdateData", done, all)
template <class... Values>
std::string GetString(std::string_view key, const Values&... values) {
    std::string text = config::LanguageManager::instance().GetString(key);
    if constexpr (sizeof...(Values) == 0)
        return text;
    else
        return config::Format(text, values...);
}

// 12.3K
inline std::string Number(int64_t number) {
    return config::LanguageManager::instance().FormatNumber(number);
}

}  // namespace framework
