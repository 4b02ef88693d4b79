#include "engine/draw/Sprite.h"

#include <charconv>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/draw/Names.h"

namespace engine {
namespace {

struct Atlas {
    std::unordered_map<std::string, SpriteRef> sprites;
    bool isMissing = false;
};

std::unordered_map<std::string, Atlas>& Atlases() {
    static std::unordered_map<std::string, Atlas> atlases;
    return atlases;
}

std::vector<std::string_view> Split(std::string_view text, char by) {
    std::vector<std::string_view> parts;
    for (size_t end; (end = text.find(by)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

// name x y w h left bottom right top scale; null for a broken row.
SpriteRef ParseRow(std::string_view row, std::string_view tag, const TextureRef& texture) {
    auto fields = Split(row, '\t');
    if (fields.size() != 10 || fields[0].empty()) return nullptr;
    float numbers[9];
    for (int i = 0; i < 9; ++i) {
        auto field = fields[i + 1];
        auto [end, error] = std::from_chars(field.data(), field.data() + field.size(), numbers[i]);
        if (error != std::errc() || end != field.data() + field.size()) return nullptr;
    }
    auto [x, y, width, height, left, bottom, right, top, scale] = numbers;
    if (!(width > 0 && height > 0 && scale > 0)) return nullptr;

    auto sprite = std::make_shared<Sprite>();
    auto textureWidth = static_cast<float>(texture->width);
    auto textureHeight = static_cast<float>(texture->height);
    sprite->texture = texture;
    sprite->uv = {x / textureWidth, y / textureHeight, width / textureWidth, height / textureHeight};
    sprite->size = Vec2(width, height) / scale;
    sprite->border = Vec4(left, bottom, right, top) / scale;
    sprite->name = std::string(tag) + "/" + std::string(fields[0]);
    return sprite;
}

Atlas Load(std::string_view tag) {
    Atlas atlas;
    std::string path = "atlas/" + std::string(tag);
    auto text = Assets::Read(path + ".txt");
    if (!text) {
        Log::Error("atlas " + path + ".txt is missing");
        atlas.isMissing = true;
        return atlas;
    }
    auto texture = Textures::Get(path);
    int row = 0, firstBad = 0, badRows = 0;
    for (auto line : Split(*text, '\n')) {
        ++row;
        if (line.ends_with('\r')) line.remove_suffix(1);
        if (line.empty()) continue;
        if (auto sprite = ParseRow(line, tag, texture)) {
            atlas.sprites[LowerCase(sprite->name.substr(tag.size() + 1))] = sprite;
        } else if (badRows++ == 0) {
            firstBad = row;
        }
    }
    if (badRows)
        Log::Error("atlas " + path + ".txt row " + std::to_string(firstBad) +
                   ": expects a name and nine numbers" +
                   (badRows > 1 ? ", as do " + std::to_string(badRows - 1) + " more rows" : ""));
    return atlas;
}

Atlas& AtlasOf(std::string_view tag) {
    auto [found, isNew] = Atlases().try_emplace(LowerCase(tag));
    if (isNew) found->second = Load(tag);
    return found->second;
}

// Where the sprite stands in its atlas; null for a name without a tag.
SpriteRef* Place(std::string_view tagAndName, bool& isAtlasMissing) {
    auto slash = tagAndName.find('/');
    if (slash == tagAndName.npos) return nullptr;
    auto& atlas = AtlasOf(tagAndName.substr(0, slash));
    isAtlasMissing = atlas.isMissing;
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

SpriteRef Sprites::Get(std::string_view tagAndName) {
    bool isAtlasMissing = false;
    auto place = Place(tagAndName, isAtlasMissing);
    if (place && *place) return *place;
    if (!isAtlasMissing) Log::Error("sprite " + std::string(tagAndName) + " is missing");
    auto mark = Mark(tagAndName);
    if (place) *place = mark;  // said once
    return mark;
}

bool Sprites::Has(std::string_view tagAndName) {
    bool isAtlasMissing = false;
    auto place = Place(tagAndName, isAtlasMissing);
    return place && *place && (*place)->texture != Textures::Missing();
}

void Sprites::Clear() { Atlases().clear(); }

}  // namespace engine
