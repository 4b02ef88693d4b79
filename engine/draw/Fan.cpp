#include "engine/draw/Fan.h"

#include <algorithm>

#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"

namespace engine {

COMPONENT(Fan) {
    it.Inherits<Visual>();
}

// Two triangles at a time; an odd one is a quad of which two corners meet.
void Fan::Paint(Painting& painting) {
    painting.Stand(Host().Position(), Ahead());
    auto corner = [this](size_t i) {
        return Host().PointToWorld(points[std::min(i, points.size() - 1)]);
    };
    for (size_t i = 1; i + 1 < points.size(); i += 2) {
        const Vec3 corners[4] = {corner(0), corner(i), corner(i + 1), corner(i + 2)};
        painting.Quad(nullptr, GetMaterial(), corners, {0, 0, 1, 1}, PackColor(color));
    }
}

}  // namespace engine
