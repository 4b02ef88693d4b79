#pragma once

#include <vector>

#include "engine/draw/Picture.h"

namespace spare {

// Beside a picture in a scene: shows the cells of its sprite one after another, row by row.
class HTLiquidSpriteSheet : public engine::Component {
 public:
    int uvAnimationTileX = 1, uvAnimationTileY = 1;
    float framesPerSecond = 8;

    void OnStart() override;
    void OnUpdate() override;

 private:
    std::vector<engine::SpriteRef> _frames;
    float _seconds = 0;
};

}  // namespace spare
