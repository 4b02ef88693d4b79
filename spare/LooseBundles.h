#pragma once

#include <memory>
#include <string>

#include "engine/core/Template.h"
#include "engine/ui/Image.h"

namespace spare {

// Bundles beside the downloaded set, in the folder "asset/bundles": holiday pictures, say. Each
// stays open from its first use until it is unloaded. What is missing reads as none. No screen uses
// them.
class LooseBundles {
 public:
    static std::shared_ptr<const engine::Template> Load(const std::string& block,
                                                        const std::string& name);
    static void Unload(const std::string& block);

    // A picture of the bundle "holidayspr", a sprite of an atlas in the bundle "atlas".
    static engine::SpriteRef GetHolidaySprB(const std::string& name);
    static engine::SpriteRef GetAtlasB(const std::string& atlas, const std::string& name);
    // Shows the sprite; without one the image stays as it is or is hidden.
    static void SafeChange(engine::Image& image, const engine::SpriteRef& sprite, bool needHide);

    static std::string NoticeStr();  // the text beside them
};

}  // namespace spare
