#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"
#include "engine/draw/View.h"
#include "engine/draw/Visual.h"

namespace engine {

// One piece of a figure: a part of a texture, placed in the figure's plane.
struct FigurePart {
    TextureRef texture;
    Rect uv;  // 0 to 1, y from the top, as in Sprite
    // Lower left, upper left, upper right, lower right of the picture; X right, Y up, in the node's
    // local units, the feet at 0 0. Any order of turning will do, so a mirrored part is fine.
    Vec2 corners[4];
    uint32_t color = 0xFFFFFFFF;  // PackColor; multiplies the texture
    MaterialRef material;         // none: the figure's
    bool isOnGround = false;      // a shadow: other figures' feet lie above it
};

// A flat figure made of placed parts. In a scene it stands on its node's position and always faces
// the camera; in a form it lies in the plane of the form.
class Figure : public Visual {
 public:
    // Back to front. Its owner rewrites them when the figure moves, at the latest in late update; a
    // figure of its own kind does so in Arrange.
    std::vector<FigurePart> parts;

    void Paint(Painting& painting) override;

 protected:
    // Called whenever it is about to be drawn.
    virtual void Arrange(const View& /*view*/) {}
};

}  // namespace engine
