/*
 * Paints a figure's parts as quads that stand at its node's position and face the camera.
 */
#include "engine/draw/Figure.h"

#include "engine/draw/Painting.h"

namespace engine {
// All shadows together lie below all figures.
static constexpr float KBelowFigures = -40;

void Figure::Paint(Painting& painting) {
    // The parts are read only after Arrange has run for this view.
    Arrange(painting.GetView());
    if (parts.empty()) return;
    Vec3 feet = Host().Position(), scale = Host().WorldScale();
    // Corners count from the feet: at scale 2, a corner (0.5, 2) lies 1 to the right and 4 up.
    Vec3 right = painting.GetView().flatRight * scale.x, up = painting.GetView().flatUp * scale.y;
    bool isOnGround = false;
    for (auto& part : parts) {
        // Neighbouring parts of the same sort share one stand.
        if (&part == parts.data() || part.isOnGround != isOnGround) {
            if (part.isOnGround)
                painting.Stand(feet, KBelowFigures);
            else
                painting.StandFigure(this, feet, Ahead());
        }
        isOnGround = part.isOnGround;
        Vec3 corners[4];
        for (int i = 0; i < 4; ++i)
            corners[i] = feet + right * part.corners[i].x + up * part.corners[i].y;
        painting.Quad(part.texture, part.material ? part.material : GetMaterial(), corners, part.uv,
                      part.color);
    }
}

COMPONENT(Figure) {
    it.Inherits<Visual>();
}

}  // namespace engine
