#pragma once

#include <string_view>

#include "engine/draw/Sprite.h"

namespace framework {

// The pictures of the atlas "Images", by their plain names.
class ResourceImages {
 public:
    static engine::SpriteRef GetSprite(std::string_view name) {
        const std::string sprite = "Images/" + std::string(name);
        return engine::Sprites::Has(sprite) ? engine::Sprites::Get(sprite) : nullptr;
    }
};

}  // namespace framework
