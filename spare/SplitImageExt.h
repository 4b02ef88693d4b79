#pragma once

#include <string>

#include "engine/ui/Image.h"

namespace spare {

// Beside an image whose sprite has its transparency in a picture of its own: puts both together.
class SplitImageExt : public engine::Component {
 public:
    std::string spriteName;  // as AlphaAtlasManager knows it
    // An empty name: the image shows its colours alone again.
    void OnSpriteChanged(const std::string& name);
    void OnMaterialChanged(const std::shared_ptr<engine::Material>& material);

    void OnEnable() override { OnSpriteChanged(spriteName); }

 private:
    engine::SpriteRef _colors, _whole;  // without and with transparency
};

}  // namespace spare
