/*
 * Collects vertices and indices for drawing and groups the indices into parts by texture. Quad and
 * Triangles both open or extend a part through PartFor and then append their corners, with indices
 * shifted by the vertices already there.
 */
#include "engine/ui/Shape.h"

#include <glm/common.hpp>

namespace engine {

void Shape::Clear() {
    isSharp = false;
    vertices.clear();
    indices.clear();
    parts.clear();
}

Shape::Part& Shape::PartFor(const TextureRef& texture) {
    // Only the last part is extended, so the order of drawing is kept. A new part starts at the
    // present end of the indices, so this must run before they are added.
    if (parts.empty() || parts.back().texture != texture)
        parts.push_back({texture, static_cast<uint32_t>(indices.size()), 0});
    return parts.back();
}

Rect Shape::Bounds() const {
    // With no vertices these starting values remain, and width and height come out negative.
    Vec2 low(1e9f), high(-1e9f);
    for (auto& vertex : vertices) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void Shape::Quad(const TextureRef& texture, const Rect& area, const Rect& uv, uint32_t color) {
    auto first = static_cast<uint32_t>(vertices.size());
    PartFor(texture).indexCount += 6;
    // The lower corners take the larger v, as v counts from the top: a uv of 0, 0, 1, 1 gives them
    // v = 1.
    vertices.push_back({{area.x, area.y}, {uv.x, uv.Top()}, color});
    vertices.push_back({{area.x, area.Top()}, {uv.x, uv.y}, color});
    vertices.push_back({{area.Right(), area.Top()}, {uv.Right(), uv.y}, color});
    vertices.push_back({{area.Right(), area.y}, {uv.Right(), uv.Top()}, color});
    for (uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
}

void Shape::Triangles(const TextureRef& texture, const std::vector<Vertex2D>& corners,
                      const std::vector<uint32_t>& order) {
    auto first = static_cast<uint32_t>(vertices.size());
    PartFor(texture).indexCount += static_cast<uint32_t>(order.size());
    vertices.insert(vertices.end(), corners.begin(), corners.end());
    for (uint32_t corner : order) indices.push_back(first + corner);
}

}  // namespace engine
