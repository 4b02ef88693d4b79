/*
 * Paints each stretch between two neighbouring points as a flat quad turned towards the view;
 * fewer than two points paint nothing.
 */
#include "engine/draw/Line.h"

#include <glm/geometric.hpp>

#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"

namespace engine {

COMPONENT(Line) {
    it.Inherits<Visual>();
}

void Line::Paint(Painting& painting) {
    painting.Stand(Host().Position(), Ahead());
    for (size_t i = 1; i < points.size(); ++i) {
        const Vec3 from = points[i - 1], to = points[i];
        Vec3 side = glm::cross(to - from, painting.GetView().forward);
        const float length = glm::length(side);
        if (length < 1e-6f) continue;  // no part of it, or seen from its end
        // Brings side to half the width, however long the stretch is: 0.05 for a width of 0.1.
        side *= width / 2 / length;
        const Vec3 corners[4] = {from - side, to - side, to + side, from + side};
        painting.Quad(nullptr, GetMaterial(), corners, {0, 0, 1, 1}, PackColor(color));
    }
}

}  // namespace engine
