/*
 * Hands out textures by path and shares each for as long as someone holds it, since the maps have
 * weak references only. Get and GetTop open a new picture with its measures alone; ReadPixels
 * fetches the rows when it is called, and puts the mark in place of those it can't read. KeepFiles
 * notes the bytes of the textures in use, so that a later Open can go on with the same texture if
 * its file hasn't changed. Other textures are made straight from pixels or from a file in memory.
 */
#include "engine/draw/Texture.h"

#include <stb/stb_image_write.h>

#include <cstdlib>
#include <unordered_map>

#include "engine/core/Files.h"
#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/draw/Names.h"
#include "engine/draw/PictureFile.h"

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

void Fill(Texture& texture, Pixels pixels) {
    texture.width = pixels.width;
    texture.height = pixels.height;
    texture.channels = pixels.channels;
    texture.pixels = std::move(pixels.rows);
}

// With its size, and no pixels yet.
TextureRef Open(std::string_view name, const std::string& asset, const std::string& content) {
    auto texture = std::make_shared<Texture>();
    // Missing is one texture shared by all, so it is returned before a name or an asset could be
    // set on it.
    if (!Guard("picture " + asset, [&] { Fill(*texture, ReadPictureHead(content)); }))
        return Textures::Missing();
    texture->name = name;
    texture->asset = asset;
    return texture;
}

// Known under that key, which is the path unless it is only a part of the picture.
TextureRef Open(std::string_view path, std::string_view key) {
    auto found = Assets::FindFirst(path, {".pixels", ".png"});
    if (!found) {
        Log::Error("picture {} is missing", path);
        return Textures::Missing();
    }
    auto kept = Kept()[LowerCase(key)].lock();
    // A PNG may tell its size late.
    if (!kept && Pixels::Head(found->head)) return Open(path, found->path, found->head);
    // From here the whole file is needed: to compare it with that of the kept texture, or because
    // the head didn't tell the measures.
    auto content = Assets::Read(found->path).value_or("");
    if (!kept || kept->file != content) return Open(path, found->path, content);
    // It served the comparison; ReadPixels can read the asset again.
    kept->file.clear();
    return kept;
}

void TakeHalf(Texture& texture) {
    Pixels size{texture.width, texture.height, texture.channels};
    size.Halve();
    texture.width = size.width;
    texture.height = size.height;
    texture.isHalf = true;
    texture.name += " half";
}

// A pale tile with a cross.
Pixels Mark() {
    constexpr int size = 64;
    Pixels mark{size, size};
    auto& pixels = mark.rows;
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            int edge = std::min({x, y, size - 1 - x, size - 1 - y});
            // Three pixels of edge and both diagonals; on the second one x + y is 63.
            bool isLine = edge < 3 || std::abs(x - y) < 3 || std::abs(x + y - size + 1) < 3;
            if (isLine)
                pixels.insert(pixels.end(), {0x86, 0x74, 0x5F, 0xFF});
            else
                pixels.insert(pixels.end(), {0xBF, 0xAE, 0x97, 0xFF});
        }
    }
    mark.AddHalves();
    return mark;
}

}  // namespace

TextureRef Textures::Get(std::string_view path) {
    auto& known = Known()[LowerCase(path)];
    auto texture = known.lock();
    // Missing is never released, so a path that isn't found stays known by it and isn't logged at
    // each request.
    if (!texture) known = texture = Open(path, path);
    return texture;
}

TextureRef Textures::GetTop(std::string_view path, int rows, bool isHalf) {
    const std::string key =
        std::string(path) + (isHalf ? " half to " : " to ") + std::to_string(rows);
    auto& known = Known()[LowerCase(key)];
    if (auto texture = known.lock()) return texture;
    auto texture = Open(path, key);
    known = texture;
    if (texture == Missing()) return texture;
    // A kept texture may be halved and cut already, and must not shrink twice. The limit of rows
    // applies to the height after halving.
    if (isHalf && !texture->isHalf) TakeHalf(*texture);
    if (texture->height <= rows) return texture;
    texture->height = rows;
    texture->isTop = true;
    return texture;
}

TextureRef Textures::FromFile(std::string_view name, std::string file) {
    auto texture = Open(name, std::string(name), file);
    // ReadPixels takes the rows from here, as the name need not be that of an asset.
    if (texture != Missing()) texture->file = std::move(file);
    return texture;
}

TextureRef Textures::FromPixels(std::string_view name, Pixels pixels) {
    auto texture = std::make_shared<Texture>();
    texture->name = name;
    Fill(*texture, std::move(pixels));
    return texture;
}

TextureRef Textures::Target(std::string_view name, int width, int height) {
    auto texture = FromPixels(name, {width, height});
    texture->isTarget = true;
    return texture;
}

const TextureRef& Textures::White() {
    static const TextureRef white =
        FromPixels("white", {4, 4, 4, std::vector<uint8_t>(4 * 4 * 4, 0xFF)});
    return white;
}

const TextureRef& Textures::Missing() {
    static const TextureRef missing = FromPixels("missing", Mark());
    return missing;
}

void Textures::KeepFiles() {
    // Must run while the old assets can still be read, as Open compares these bytes with the new
    // file. Missing has no asset and is passed over.
    for (auto& [path, known] : Known())
        if (auto texture = known.lock();
            texture && !texture->asset.empty() && texture->file.empty())
            texture->file = Assets::Read(texture->asset).value_or("");
    Kept() = Known();
}

void Textures::ReadPixels(Texture& texture) {
    bool isRead = Guard("picture " + texture.asset, [&] {
        auto content = texture.file.empty() ? Assets::Read(texture.asset) : texture.file;
        if (!content) throw Error("it is gone");
        // A half needs twice the rows: 300 are made from 600. Unpack may give more, 640 here, so
        // KeepTop cuts them before the halves are made.
        const int top = texture.isTop ? texture.height * (texture.isHalf ? 2 : 1) : KLargestTexture;
        Pixels pixels = ReadPicture(*content, top, std::move(texture.pixels));
        pixels.KeepTop(top);
        pixels.AddHalves();
        if (texture.isHalf) pixels.KeepHalves();
        Fill(texture, std::move(pixels));
    });
    // The old rows may have been given away for reuse by now, so the mark replaces both rows and
    // measures.
    if (!isRead) Fill(texture, Mark());
}

void SavePng(const std::string& path, int width, int height, const std::vector<uint8_t>& pixels) {
    std::string content;
    // stb takes a plain function pointer, so the lambda captures nothing and gets the string as
    // its first argument.
    auto append = [](void* to, void* bytes, int size) {
        static_cast<std::string*>(to)->append(static_cast<char*>(bytes), static_cast<size_t>(size));
    };
    stbi_write_png_to_func(append, &content, width, height, 4, pixels.data(), width * 4);
    Files::Write(path, content);
}

}  // namespace engine
