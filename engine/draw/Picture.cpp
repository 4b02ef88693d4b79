/*
 * Draws a node's sprite as one textured quad that faces the camera, sized by the node's world
 * scale and with its pivot on the node.
 */
#include "engine/draw/Picture.h"

#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"

namespace engine {

void Picture::Paint(Painting& painting) {
    if (!_sprite) return;
    const View& view = painting.GetView();
    Vec3 place = Host().Position(), right = view.flatRight, up = view.flatUp;
    Vec3 scale = Host().WorldScale() / KSpriteUnits;
    // Turning right around mirrors the sprite about its pivot, not about its middle.
    right *= scale.x * (_isFlipped ? -1.0f : 1.0f);
    up *= scale.y;
    Vec2 size = _sprite->size;
    // A sprite of 200 by 100 with the pivot 0.5 0 has its box start at -100 0, so the node is at
    // the middle of the lower edge.
    Rect area = _sprite->AreaAround({-size.x * _pivot.x, -size.y * _pivot.y, size.x, size.y});
    // Needs right and up still for one unit; the next lines stretch them over the whole area.
    Vec3 low = place + right * area.x + up * area.y;
    right *= area.width;
    up *= area.height;
    const Vec3 corners[4] = {low, low + up, low + right + up, low + right};
    painting.Stand(place, Ahead());
    painting.Quad(_sprite->texture, GetMaterial(), corners, _sprite->uv, PackColor(_color));
}

COMPONENT(Picture) {
    it.Inherits<Visual>();
    it.Has("sprite", &Picture::SetSpriteNamed);
    it.Has("color", &Picture::SetColor);
    it.Has("flipped", &Picture::SetFlipped);
    it.Has("pivot", &Picture::SetPivot);
}

}  // namespace engine
