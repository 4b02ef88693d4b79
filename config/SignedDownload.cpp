/*
 * Joins a download's name and bytes into the signed text and checks the signature over it with
 * DownloadKey.
 */
#include "config/SignedDownload.h"

#include "config/GameConfigManager.h"
#include "engine/core/Signature.h"

namespace config {

std::string SignedContent(std::string_view fileName, std::string_view bytes) {
    return std::string(fileName) + "\n" + std::string(bytes);
}

bool IsSignedDownload(std::string_view fileName, std::string_view bytes,
                      const std::string& signature) {
    // Empty bytes are refused first, whatever their signature says.
    return !bytes.empty() && engine::Signature::IsValid(SignedContent(fileName, bytes), signature,
                                                        GameConfigManager::instance().DownloadKey);
}

}  // namespace config
