#include "engine/ui/Shape.h"

namespace engine {

void Shape::Clear() {
    isSharp = false;
    vertices.clear();
    indices.clear();
    parts.clear();
}

Shape::Part& Shape::PartFor(const TextureRef& texture) {
    if (parts.empty() || parts.back().texture != texture)
        parts.push_back({texture, static_cast<uint32_t>(indices.size()), 0});
    return parts.back();
}

void Shape::Quad(const TextureRef& texture, const Rect& area, const Rect& uv, uint32_t color) {
    auto first = static_cast<uint32_t>(vertices.size());
    PartFor(texture).indexCount += 6;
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
