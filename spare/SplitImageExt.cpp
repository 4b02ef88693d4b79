/*
 * Builds a texture from an atlas's colours and a separate alpha picture, and shows the image's
 * sprite with it. OnSpriteChanged does the work, and enabling or a new material leads back to it.
 * Join shares the result among sprites through weak pointers, while _colors and _whole remember
 * the sprite before and after, so that the change can be undone.
 */
#include "spare/SplitImageExt.h"

#include <map>

#include "engine/core/Log.h"
#include "spare/AlphaAtlasManager.h"

namespace spare {

using namespace engine;

COMPONENT(SplitImageExt) {
    it.Has("sprite", &SplitImageExt::spriteName);
}

namespace {

constexpr const char* KJoined = " with its alpha";

Texture WithPixels(const Texture& texture) {
    Texture copy = texture;
    // Read into the copy, so the shared texture isn't changed.
    if (copy.pixels.empty()) Textures::ReadPixels(copy);
    return copy;
}

// Shared by all sprites of the atlas while one of them is shown.
TextureRef Join(const TextureRef& colors, const TextureRef& alpha) {
    static std::map<std::string, std::weak_ptr<Texture>> joined;
    auto& known = joined[colors->name];
    if (auto texture = known.lock()) return texture;
    Texture both = WithPixels(*colors);
    const Texture mask = WithPixels(*alpha);
    // The masks are matched pixel by pixel, so both sizes must agree and the colours need a fourth
    // channel to write to. Otherwise the colours are used as they are.
    if (both.channels != 4 || both.width != mask.width || both.height != mask.height) {
        Log::Error("{} has not the size of {}", alpha->name, colors->name);
        return colors;
    }
    // The mask's first channel becomes the alpha. For pixel 5 and a mask of three channels, byte
    // 15 goes to byte 5 * 4 + 3 = 23.
    for (size_t i = 0; i < both.pixels.size() / 4; ++i)
        both.pixels[i * 4 + 3] = mask.pixels[i * static_cast<size_t>(mask.channels)];
    // Has to follow the loop, since it works with the alpha just written.
    MultiplyByAlpha(both.pixels);
    auto texture = Textures::FromPixels(colors->name + KJoined,
                                        {both.width, both.height, 4, std::move(both.pixels)});
    known = texture;
    return texture;
}

}  // namespace

void SplitImageExt::OnSpriteChanged(const std::string& name) {
    spriteName = name;
    auto image = Host().Get<Image>();
    auto sprite = image ? image->GetSprite() : nullptr;
    if (!sprite) return;
    if (name.empty()) {
        // Only a sprite made here is taken back; one that was set since then stays.
        if (sprite == _whole) image->SetSprite(_colors);
        return;
    }
    // The suffix marks a texture that is joined already, so a repeated call doesn't join it twice.
    if (sprite->texture->name.ends_with(KJoined)) return;
    auto alpha = AlphaAtlasManager::GetInstance().GetAlphaTexture(name);
    if (!alpha) return;
    // A copy, because the original sprite keeps its own texture and is needed to go back.
    auto whole = std::make_shared<Sprite>(*sprite);
    whole->texture = Join(sprite->texture, alpha);
    image->SetSprite(whole);
    _colors = sprite;
    _whole = whole;
}

void SplitImageExt::OnMaterialChanged(const std::shared_ptr<Material>& material) {
    if (auto image = Host().Get<Image>()) image->SetMaterial(material);
    OnSpriteChanged(spriteName);
}

}  // namespace spare
