#include "resources/CEncrypt.h"

namespace resources {

void CEncrypt::Encoding(std::span<char> bytes, std::string_view key, size_t keyOffset) {
    for (char& byte : bytes) byte ^= key[keyOffset++ % key.size()];
}

std::string CEncrypt::EncryptBytes(std::string bytes) {
    Encoding(bytes, RESOURCE_KEY);
    return bytes;
}

}  // namespace resources
