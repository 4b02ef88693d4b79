/*
 * Finds sprites by atlas and name. The first request for an atlas goes through AtlasOf to Load,
 * which reads its pages in turn and keeps a sprite for each name that ParseRow accepts; later
 * requests are answered from the map. Where Get finds nothing, it stores a mark in the place the
 * sprite would have, so the map holds marks too. Keys are in lower case, so a lookup doesn't
 * depend on case.
 */
#include "engine/draw/Sprite.h"

#include <charconv>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/draw/Names.h"

namespace engine {
namespace {

struct Atlas {
    std::unordered_map<std::string, SpriteRef> sprites;
    bool isMissing = false;
};

std::unordered_map<std::string, Atlas>& Atlases() {
    static FromAssets<std::unordered_map<std::string, Atlas>> atlases;
    return *atlases;
}

// Keeps empty parts: two tabs in a row give an empty field, which ParseRow refuses.
std::vector<std::string_view> Split(std::string_view text, char by) {
    std::vector<std::string_view> parts;
    for (size_t end; (end = text.find(by)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

// Null for a broken row.
SpriteRef ParseRow(std::string_view row, std::string_view tag, const TextureRef& texture) {
    auto fields = Split(row, '\t');
    // The name with 9 numbers, or with 13 when the outside is given; without it those four stay 0.
    if ((fields.size() != 10 && fields.size() != 14) || fields[0].empty()) return nullptr;
    float numbers[13] = {};
    for (size_t i = 1; i < fields.size(); ++i) {
        auto end = fields[i].data() + fields[i].size();
        // The whole field must be a number, so 12px breaks the row.
        auto [read, error] = std::from_chars(fields[i].data(), end, numbers[i - 1]);
        if (error != std::errc() || read != end) return nullptr;
    }
    auto [x, y, width, height, left, bottom, right, top, scale, outLeft, outBottom, outRight,
          outTop] = numbers;
    // Put this way round, it refuses NaN as well, which from_chars accepts.
    if (!(width > 0 && height > 0 && scale > 0)) return nullptr;

    auto sprite = std::make_shared<Sprite>();
    auto textureWidth = static_cast<float>(texture->width);
    auto textureHeight = static_cast<float>(texture->height);
    sprite->texture = texture;
    sprite->uv = {x / textureWidth, y / textureHeight, width / textureWidth,
                  height / textureHeight};
    // A width of 220 with 10 outside on either side, at a scale of 2, is a box 100 wide with 5
    // outside.
    sprite->size = Vec2(width - outLeft - outRight, height - outBottom - outTop) / scale;
    sprite->border = Vec4(left, bottom, right, top) / scale;
    sprite->outside = Vec4(outLeft, outBottom, outRight, outTop) / scale;
    sprite->name = std::string(tag) + "/" + std::string(fields[0]);
    return sprite;
}

void ReadPage(const std::string& text, const std::string& path, std::string_view tag,
              Atlas& atlas) {
    // Comes first, as each row is divided by the measures of the texture.
    auto texture = Textures::Get(path);
    int row = 0, firstBad = 0, badRows = 0;
    for (auto line : Split(text, '\n')) {
        ++row;
        if (line.ends_with('\r')) line.remove_suffix(1);
        if (line.empty()) continue;
        if (auto sprite = ParseRow(line, tag, texture)) {
            // A changed atlas may have fewer pages: a left-over last one adds nothing.
            atlas.sprites.try_emplace(LowerCase(sprite->name.substr(tag.size() + 1)), sprite);
        } else if (badRows++ == 0) {
            firstBad = row;
        }
    }
    if (badRows)
        Log::Error("atlas {}.txt row {} (one of {} bad ones): expects a name and 9 or 13 numbers",
                   path, firstBad, badRows);
}

Atlas Load(std::string_view tag) {
    Atlas atlas;
    std::string first = "atlas/" + std::string(tag);
    // The first page without a file ends the atlas, so the numbers of pages can't have gaps.
    for (int page = 1;; ++page) {
        std::string path = page == 1 ? first : first + "-" + std::to_string(page);
        auto text = Assets::Read(path + ".txt");
        if (!text && page == 1) {
            Log::Error("atlas {}.txt is missing", path);
            atlas.isMissing = true;
        }
        if (!text) return atlas;
        ReadPage(*text, path, tag, atlas);
    }
}

Atlas& AtlasOf(std::string_view tag) {
    // The entry stays even when the atlas is missing, so later requests neither read nor log it
    // again.
    auto [found, isNew] = Atlases().try_emplace(LowerCase(tag));
    if (isNew) found->second = Load(tag);
    return found->second;
}

// Where the sprite stands in its atlas; null for a name without a tag.
SpriteRef* Place(std::string_view tagAndName, bool& isAtlasMissing) {
    auto slash = tagAndName.rfind('/');
    if (slash == tagAndName.npos) return nullptr;
    auto& atlas = AtlasOf(tagAndName.substr(0, slash));
    isAtlasMissing = atlas.isMissing;
    // A name that isn't there gets an empty entry, which Get fills with a mark.
    return &atlas.sprites[LowerCase(tagAndName.substr(slash + 1))];
}

SpriteRef Mark(std::string_view name) {
    auto sprite = std::make_shared<Sprite>();
    sprite->texture = Textures::Missing();
    sprite->uv = {0, 0, 1, 1};
    sprite->size = Vec2(64);
    sprite->name = name;
    return sprite;
}

}  // namespace

Rect Sprite::AreaAround(const Rect& box) const {
    // Sliced pictures keep their lines as thick as they are; others are stretched whole.
    Vec2 stretch = IsSliced() ? Vec2(1) : box.Size() / size;
    // The sides take x and y in turn, hence stretch twice. When a box is twice as wide as a sprite
    // that isn't sliced, an outside of 10 becomes 20 at left and right and stays 10 below and
    // above.
    Vec4 reach = outside * Vec4(stretch, stretch);
    return {box.x - reach.x, box.y - reach.y, box.width + reach.x + reach.z,
            box.height + reach.y + reach.w};
}

SpriteRef Sprites::Get(std::string_view tagAndName) {
    bool isAtlasMissing = false;
    auto place = Place(tagAndName, isAtlasMissing);
    if (place && *place) return *place;
    // Load has already logged a missing atlas, so its sprites add no lines.
    if (!isAtlasMissing) Log::Error("sprite {} is missing", tagAndName);
    auto mark = Mark(tagAndName);
    if (place) *place = mark;  // said once
    return mark;
}

bool Sprites::Has(std::string_view tagAndName) {
    bool isAtlasMissing = false;
    auto place = Place(tagAndName, isAtlasMissing);
    // The texture tells marks from sprites; sprites of a page whose picture can't be opened don't
    // count either.
    return place && *place && (*place)->texture != Textures::Missing();
}

void Sprites::Clear() {
    Atlases().clear();
}

}  // namespace engine
