#pragma once

#include <string>
#include <string_view>

namespace engine {

// Ed25519 signatures. Keys and signatures are base64 texts.
class Signature {
 public:
    struct Keys {
        std::string secret, open;
    };
    static Keys MakeKeys();
    static std::string Sign(std::string_view bytes, const std::string& secretKey);
    // False also for a text that is no key or no signature.
    static bool IsValid(std::string_view bytes, const std::string& signature,
                        const std::string& openKey);
};

}  // namespace engine
