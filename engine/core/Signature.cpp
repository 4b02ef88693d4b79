/*
 * Makes Ed25519 keys, signs bytes and verifies signatures with OpenSSL, turning keys and
 * signatures from and to base64 at the edges. Each call builds its own key and context, freed by
 * their unique_ptr, so nothing is kept between calls. Sign throws Error when OpenSSL refuses the
 * key, while IsValid answers false.
 */
#include "engine/core/Signature.h"

#include <openssl/evp.h>

#include <memory>

#include "engine/core/Base64.h"
#include "engine/core/Error.h"

namespace engine {
namespace {

using Key = std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)>;
using Context = std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)>;

const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

std::string Raw(EVP_PKEY* key, int (*get)(const EVP_PKEY*, unsigned char*, size_t*)) {
    // Raw Ed25519 keys are 32 bytes, secret and public alike, so one size serves both getters.
    std::string bytes(32, '\0');
    size_t length = bytes.size();
    get(key, Bytes(bytes), &length);
    return ToBase64(bytes);
}

}  // namespace

Signature::Keys Signature::MakeKeys() {
    Key key(EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519"), EVP_PKEY_free);
    if (!key) throw Error("no keys could be made");
    return {Raw(key.get(), EVP_PKEY_get_raw_private_key),
            Raw(key.get(), EVP_PKEY_get_raw_public_key)};
}

std::string Signature::Sign(std::string_view bytes, const std::string& secretKey) {
    std::string raw = FromBase64(secretKey);
    // OpenSSL returns null for a raw key of the wrong length; the test of key below catches that.
    Key key(EVP_PKEY_new_raw_private_key(EVP_PKEY_ED25519, nullptr, Bytes(raw), raw.size()),
            EVP_PKEY_free);
    Context context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    // An Ed25519 signature is 64 bytes, however long the message.
    std::string signature(64, '\0');
    size_t length = signature.size();
    // No digest is named, because Ed25519 does its own hashing and takes the whole message in one
    // call.
    if (!key || EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get()) != 1 ||
        EVP_DigestSign(context.get(), Bytes(signature), &length, Bytes(bytes), bytes.size()) != 1)
        throw Error("this key can't sign");
    return ToBase64(signature);
}

bool Signature::IsValid(std::string_view bytes, const std::string& signature,
                        const std::string& openKey) {
    std::string raw = FromBase64(openKey), given = FromBase64(signature);
    Key key(EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, Bytes(raw), raw.size()),
            EVP_PKEY_free);
    Context context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    // Compared with 1 because OpenSSL reports a mismatch as 0 and may report other errors as
    // negative numbers, which would count as true.
    return key && EVP_DigestVerifyInit(context.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
           EVP_DigestVerify(context.get(), Bytes(given), given.size(), Bytes(bytes),
                            bytes.size()) == 1;
}

}  // namespace engine
