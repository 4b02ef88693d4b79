#include "engine/draw/Texture.h"

#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <cstdlib>
#include <unordered_map>

#include "engine/core/Files.h"
#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/draw/Names.h"

namespace engine {
namespace {

using TextureMap = std::unordered_map<std::string, std::weak_ptr<Texture>>;

TextureMap& Known() {
    static FromAssets<TextureMap> known;
    return *known;
}

// From before the assets changed: those whose file is still the same go on for all.
TextureMap& Kept() {
    static TextureMap kept;
    return kept;
}

const stbi_uc* Bytes(const std::string& file) {
    return reinterpret_cast<const stbi_uc*>(file.data());
}

// With its size, and no pixels yet.
TextureRef Open(std::string_view name, const std::string& asset, const std::string& content) {
    auto texture = std::make_shared<Texture>();
    int channels = 0;
    if (!stbi_info_from_memory(Bytes(content), static_cast<int>(content.size()), &texture->width,
                               &texture->height, &channels)) {
        Log::Error("picture " + asset + " can't be read: " + stbi_failure_reason());
        return Textures::Missing();
    }
    texture->channels = channels == 1 ? 1 : 4;
    texture->name = name;
    texture->asset = asset;
    return texture;
}

TextureRef Open(std::string_view path) {
    std::string file = std::string(path) + ".png";
    auto content = Assets::Read(file);
    if (!content) {
        Log::Error("picture " + file + " is missing");
        return Textures::Missing();
    }
    auto kept = Kept()[LowerCase(path)].lock();
    if (!kept || kept->file != *content) return Open(path, file, *content);
    kept->file.clear();
    return kept;
}

// A pale tile with a cross.
std::vector<uint8_t> MarkPixels(int size) {
    std::vector<uint8_t> pixels;
    pixels.reserve(static_cast<size_t>(size) * size * 4);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            int edge = std::min({x, y, size - 1 - x, size - 1 - y});
            bool isLine = edge < 3 || std::abs(x - y) < 3 || std::abs(x + y - size + 1) < 3;
            if (isLine)
                pixels.insert(pixels.end(), {0x86, 0x74, 0x5F, 0xFF});
            else
                pixels.insert(pixels.end(), {0xBF, 0xAE, 0x97, 0xFF});
        }
    }
    return pixels;
}

}  // namespace

TextureRef Textures::Get(std::string_view path) {
    auto& known = Known()[LowerCase(path)];
    auto texture = known.lock();
    if (!texture) known = texture = Open(path);
    return texture;
}

TextureRef Textures::FromFile(std::string_view name, std::string png) {
    auto texture = Open(name, std::string(name), png);
    if (texture != Missing()) texture->file = std::move(png);
    return texture;
}

TextureRef Textures::FromPixels(std::string_view name, int width, int height,
                                std::vector<uint8_t> pixels, int channels) {
    auto texture = std::make_shared<Texture>();
    texture->name = name;
    texture->width = width;
    texture->height = height;
    texture->pixels = std::move(pixels);
    texture->channels = channels;
    return texture;
}

TextureRef Textures::Target(std::string_view name, int width, int height) {
    auto texture = FromPixels(name, width, height, {});
    texture->isTarget = true;
    return texture;
}

const TextureRef& Textures::White() {
    static const TextureRef white =
        FromPixels("white", 4, 4, std::vector<uint8_t>(4 * 4 * 4, 0xFF));
    return white;
}

const TextureRef& Textures::Missing() {
    static const TextureRef missing = FromPixels("missing", 64, 64, MarkPixels(64));
    return missing;
}

void Textures::KeepFiles() {
    for (auto& [path, known] : Known())
        if (auto texture = known.lock();
            texture && !texture->asset.empty() && texture->file.empty())
            texture->file = Assets::Read(texture->asset).value_or("");
    Kept() = Known();
}

void Textures::ReadPixels(Texture& texture) {
    auto content = texture.file.empty() ? Assets::Read(texture.asset) : texture.file;
    int width = 0, height = 0, channels = 0;
    stbi_uc* pixels =
        content ? stbi_load_from_memory(Bytes(*content), static_cast<int>(content->size()), &width,
                                        &height, &channels, texture.channels)
                : nullptr;
    if (!pixels) {
        Log::Error("picture " + texture.asset +
                   " can't be read: " + (content ? stbi_failure_reason() : "it is gone"));
        texture.width = texture.height = 64;
        texture.channels = 4;
        texture.pixels = MarkPixels(64);
        return;
    }
    texture.width = width;
    texture.height = height;
    texture.pixels.assign(pixels, pixels + static_cast<size_t>(width) * height * texture.channels);
    stbi_image_free(pixels);
}

void SavePng(const std::string& path, int width, int height, const std::vector<uint8_t>& pixels) {
    std::string content;
    auto append = [](void* to, void* bytes, int size) {
        static_cast<std::string*>(to)->append(static_cast<char*>(bytes), static_cast<size_t>(size));
    };
    stbi_write_png_to_func(append, &content, width, height, 4, pixels.data(), width * 4);
    Files::Write(path, content);
}

}  // namespace engine
