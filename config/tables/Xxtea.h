#pragma once

#include <optional>
#include <string>
#include <string_view>

// XXTEA on byte data: little-endian words, the plain length as the last word. Empty data stays
// empty. The key is cut or filled with zero bytes to 16.
std::string XxteaEncipher(std::string_view plain, std::string_view key);

// Nothing when the length or the last word shows that the data is cut or the key is another one.
std::optional<std::string> XxteaDecipher(std::string_view enciphered, std::string_view key);
