#pragma once

#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "framework/VaroSingleton.h"

namespace resources {

// Packs bytes as gzip, and unpacks gzip and ZIP files.
class ZipToolManager : public framework::VaroSingleton<ZipToolManager> {
 public:
    static constexpr size_t KMaxBytes = 64 << 20;  // of an unpacked replay

    static std::string CompressByteToByte(std::string_view bytes);
    // Throws Error for damaged data, and for more than so many bytes.
    static std::string DecompressByteToByte(std::string_view bytes, size_t maxBytes = KMaxBytes);
    // With the packed bytes as a base64 text.
    static std::string CompressStringToString(std::string_view text);
    static std::string DecompressStringToString(std::string_view text);

    // Extracts a ZIP file, an entry a frame, tells whether all of it arrived, and then deletes it.
    // Names that would leave the folder are passed over.
    void DecompressionZIP(std::string path, std::string dirPath, engine::Callback<bool> callback);

 protected:
    void Init() override { Host().SurviveSceneChanges(); }

 private:
    engine::Routine UnzipWithPath(std::string path, std::string dirPath,
                                  engine::Callback<bool> callback);
};

}  // namespace resources
