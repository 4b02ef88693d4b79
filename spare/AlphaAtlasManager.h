#pragma once

#include <string>

#include "engine/draw/Texture.h"

namespace spare {

// Knows the sprites whose atlas keeps colours and transparency in two pictures: the lines of
// "TextureAlphaAtlas/AlphaAtlasConfig.txt", "sprite = atlas".
class AlphaAtlasManager {
 public:
    static AlphaAtlasManager& GetInstance();
    // The picture with the transparency, shared while anybody holds it. None for other sprites.
    engine::TextureRef GetAlphaTexture(const std::string& spriteName) const;

 private:
    AlphaAtlasManager();
};

}  // namespace spare
