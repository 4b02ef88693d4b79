#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Ref.h"

namespace engine {

class Node;

// What the interface's texts know of languages; the game tells it.
class Language {
 public:
    // "en", "cn", "tw", "ja" or "kr": the regional cut of the letters. Texts that show a key are
    // translated anew.
    static void Set(std::string_view code);
    static const std::string& Code() { return _code; }
    // Turns a key into a text. Without one, keys show as they are.
    static void SetTranslator(std::function<std::string(std::string_view key)> translate);
    static std::string Translate(std::string_view key);

    // Gives all texts from here down the letters of one language, whatever the player's is; ""
    // takes that back.
    static void UseBelow(const Node& top, std::string_view code);

    // Grows when texts have to be translated anew.
    static uint32_t Version() { return _version; }

 private:
    static inline std::string _code = "en";
    static inline std::function<std::string(std::string_view)> _translate;
    static inline uint32_t _version = 1;
};

}  // namespace engine
