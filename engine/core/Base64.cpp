/*
 * Converts between bytes and base64 text with OpenSSL's block functions.
 */
#include "engine/core/Base64.h"

#include <openssl/evp.h>

namespace engine {
namespace {

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

}  // namespace

std::string ToBase64(std::string_view bytes) {
    // 5 bytes give 8 letters; the 1 more is for the zero that EVP_EncodeBlock adds, and the resize
    // takes it off.
    std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');
    text.resize(static_cast<size_t>(
        EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()))));
    return text;
}

std::string FromBase64(std::string_view text) {
    text = text.substr(0, text.find_last_not_of(" \r\n") + 1);
    std::string bytes(3 * (text.size() / 4) + 3, '\0');
    int length = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
    // EVP_DecodeBlock counts padding as zero bytes: for "TWE=" it returns 3, of which 2 are real.
    size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    bytes.resize(length < 0 ? 0 : static_cast<size_t>(length) - padding);
    return bytes;
}

}  // namespace engine
