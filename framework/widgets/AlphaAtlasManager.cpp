/*
 * Finds the separate alpha texture that belongs to a sprite, by way of a config asset that maps
 * sprite names to atlas names. One shared manager, made at the first call, answers all lookups.
 */
#include "framework/widgets/AlphaAtlasManager.h"

#include "engine/core/Log.h"
#include "framework/tools/NameLines.h"

namespace framework {

using namespace engine;

AlphaAtlasManager::AlphaAtlasManager()
    : _atlases(ReadNameLines("TextureAlphaAtlas/AlphaAtlasConfig.txt")) {
    if (_atlases.empty()) Log::Warning("AlphaAtlasConfig.asset No Find!");
}

AlphaAtlasManager& AlphaAtlasManager::GetInstance() {
    static AlphaAtlasManager manager;
    return manager;
}

TextureRef AlphaAtlasManager::GetAlphaTexture(const std::string& spriteName) const {
    auto found = _atlases.find(spriteName);
    if (found == _atlases.end()) return nullptr;
    auto texture = Textures::Get("TextureAlphaAtlas/" + found->second + "_alpha");
    // The placeholder for a missing texture becomes null, the same answer as for an unlisted
    // sprite.
    return texture == Textures::Missing() ? nullptr : texture;
}

}  // namespace framework
