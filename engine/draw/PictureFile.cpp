/*
 * Reads a picture from memory: as a baked file if its head says so, else through stb. ReadPicture
 * takes the measures from ReadPictureHead before it decodes, so a picture that is too large is
 * refused before its rows take memory.
 */
#include "engine/draw/PictureFile.h"

#include <stb/stb_image.h>

#include <memory>

#include "engine/core/Error.h"

namespace engine {
namespace {

const stbi_uc* Bytes(const std::string& file) {
    return reinterpret_cast<const stbi_uc*>(file.data());
}

}  // namespace

Pixels ReadPictureHead(const std::string& file) {
    if (auto baked = Pixels::Head(file)) return *baked;
    Pixels png;
    if (!stbi_info_from_memory(Bytes(file), static_cast<int>(file.size()), &png.width, &png.height,
                               &png.channels))
        throw Error("can't be read: {}", stbi_failure_reason());
    if (png.width > KLargestTexture || png.height > KLargestTexture)
        throw Error("is larger than {}", KLargestTexture);
    // Grey with alpha and plain RGB count as four channels too; ReadPicture asks stb for this
    // number, and stb fills up what the file lacks.
    if (png.channels != 1) png.channels = 4;
    return png;
}

Pixels ReadPicture(const std::string& file, int top, std::vector<uint8_t> old) {
    if (auto baked = Pixels::Unpack(file, top, std::move(old))) return std::move(*baked);
    Pixels png = ReadPictureHead(file);
    // channels gets the file's own count, which may differ from that of the decoded rows, so the
    // size below goes by png.channels.
    int width = 0, height = 0, channels = 0;
    std::unique_ptr<stbi_uc, void (*)(void*)> rows(
        stbi_load_from_memory(Bytes(file), static_cast<int>(file.size()), &width, &height,
                              &channels, png.channels),
        stbi_image_free);
    if (!rows) throw Error("can't be read: {}", stbi_failure_reason());
    png.rows.assign(rows.get(), rows.get() + static_cast<size_t>(width) *
                                                 static_cast<size_t>(height) *
                                                 static_cast<size_t>(png.channels));
    if (png.channels == 4) MultiplyByAlpha(png.rows);
    return png;
}

}  // namespace engine
