#pragma once

#include <span>
#include <string>
#include <string_view>

namespace resources {

// The cipher of packed resource files. It keeps them from being read by chance, and from nobody who
// wants to.
class CEncrypt {
 public:
    // Mixes each byte with one of the key, beginning at that place and over and over. The same
    // again brings the bytes back.
    static void Encoding(std::span<char> bytes, std::string_view key, size_t keyOffset = 0);

    // With the build's key.
    static std::string EncryptBytes(std::string bytes);
    static std::string DecryptBytes(std::string bytes) { return EncryptBytes(std::move(bytes)); }
};

}  // namespace resources
