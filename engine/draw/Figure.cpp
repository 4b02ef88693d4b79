#include "engine/draw/Figure.h"

#include "engine/draw/Painting.h"

namespace engine {
namespace {

uint32_t Tinted(uint32_t color, const Color& tint) {
    if (tint == Color()) return color;
    auto part = [color](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255; };
    return PackColor({part(0) * tint.r, part(8) * tint.g, part(16) * tint.b, part(24) * tint.a});
}

}  // namespace

void Figure::Paint(Painting& painting) {
    if (_inForm) return;
    Arrange(painting.GetView().flatRight);
    if (parts.empty()) return;
    Vec3 feet = Host().Position(), scale = Host().WorldScale();
    Vec3 right = painting.GetView().flatRight * scale.x, up = painting.GetView().flatUp * scale.y;
    painting.Stand(feet, Ahead());
    for (auto& part : parts) {
        Vec3 corners[4];
        for (int i = 0; i < 4; ++i)
            corners[i] = feet + right * part.corners[i].x + up * part.corners[i].y;
        painting.Quad(part.texture, part.material ? part.material : GetMaterial(), corners, part.uv,
                      part.color);
    }
}

void Figure::AddTo(DrawList& list, const Rect& clip, const Color& tint) {
    Arrange({1, 0, 0});
    const Mat4& toScreen = Host().ToWorld();
    for (auto& part : parts) {
        const Rect& uv = part.uv;
        const Vec2 uvs[4] = {
            {uv.x, uv.Top()}, {uv.x, uv.y}, {uv.Right(), uv.y}, {uv.Right(), uv.Top()}};
        uint32_t color = Tinted(part.color, tint);
        Vertex2D corners[4];
        for (int i = 0; i < 4; ++i)
            corners[i] = {Vec2(toScreen * Vec4(part.corners[i], 0, 1)), uvs[i], color};
        list.Quad(part.texture, part.material ? part.material : GetMaterial(), clip, corners);
    }
}

COMPONENT(Figure) {
    it.Inherits<Visual>();
}

}  // namespace engine
