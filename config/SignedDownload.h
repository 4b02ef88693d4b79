#pragma once

#include <string>
#include <string_view>

namespace config {

// What a signature of a downloaded file is made over: its name, a line feed and its bytes. So no
// file passes for another.
std::string SignedContent(std::string_view fileName, std::string_view bytes);

// Whether the holder of the build's download key signed this file. Scripts and patches are code:
// they are neither stored nor run without it. An empty one never came. The signature comes as the
// answer's header X-Signature.
bool IsSignedDownload(std::string_view fileName, std::string_view bytes,
                      const std::string& signature);

}  // namespace config
