/*
 * Finds the transparency picture of a sprite in two steps: the list gives the sprite's atlas, and
 * the atlas name gives the path of the picture. One shared manager answers, and a failed step
 * gives null.
 */
#include "spare/AlphaAtlasManager.h"

#include "engine/core/Log.h"
#include "framework/tools/NameLines.h"

namespace spare {

using namespace engine;

namespace {

constexpr const char* KAtlases = "TextureAlphaAtlas/AlphaAtlasConfig.txt";  // by sprite

}  // namespace

AlphaAtlasManager::AlphaAtlasManager() {
    if (framework::ReadNameLines(KAtlases).empty()) Log::Warning("AlphaAtlasConfig.asset No Find!");
}

AlphaAtlasManager& AlphaAtlasManager::GetInstance() {
    // Built on the first call, so an empty list is warned of once at most.
    static AlphaAtlasManager manager;
    return manager;
}

TextureRef AlphaAtlasManager::GetAlphaTexture(const std::string& spriteName) const {
    auto& atlases = framework::ReadNameLines(KAtlases);
    auto found = atlases.find(spriteName);
    if (found == atlases.end()) return nullptr;
    auto texture = Textures::Get("TextureAlphaAtlas/" + found->second + "_alpha");
    // A listed atlas may lack its picture. The placeholder becomes null here, so callers have one
    // case to test.
    return texture == Textures::Missing() ? nullptr : texture;
}

}  // namespace spare
