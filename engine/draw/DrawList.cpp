#include "engine/draw/DrawList.h"

#include <algorithm>

namespace engine {
namespace {

bool Misses(const Rect& clip, const Vertex2D* vertices, size_t count) {
    Vec2 low = vertices[0].position, high = low;
    for (size_t i = 1; i < count; ++i) {
        low = {std::min(low.x, vertices[i].position.x), std::min(low.y, vertices[i].position.y)};
        high = {std::max(high.x, vertices[i].position.x), std::max(high.y, vertices[i].position.y)};
    }
    return high.x <= clip.x || high.y <= clip.y || low.x >= clip.Right() || low.y >= clip.Top();
}

DrawList::Command& CommandFor(DrawList& list, const TextureRef& texture,
                              const std::shared_ptr<Material>& material, const Rect& clip) {
    if (!list.commands.empty()) {
        auto& last = list.commands.back();
        if (last.texture == texture && last.material == material && last.clip == clip) return last;
    }
    return list.commands.emplace_back(
        DrawList::Command{texture, material, clip, static_cast<uint32_t>(list.indices.size()), 0});
}

}  // namespace

void DrawList::Clear() {
    vertices.clear();
    indices.clear();
    commands.clear();
}

void DrawList::Quad(const TextureRef& texture, const std::shared_ptr<Material>& material,
                    const Rect& clip, const Vertex2D corners[4]) {
    if (Misses(clip, corners, 4)) return;
    auto first = static_cast<uint32_t>(vertices.size());
    CommandFor(*this, texture, material, clip).indexCount += 6;
    vertices.insert(vertices.end(), corners, corners + 4);
    indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void DrawList::Triangles(const TextureRef& texture, const std::shared_ptr<Material>& material,
                         const Rect& clip, const std::vector<Vertex2D>& corners,
                         const std::vector<uint32_t>& order) {
    if (corners.empty() || order.empty() || Misses(clip, corners.data(), corners.size())) return;
    auto first = static_cast<uint32_t>(vertices.size());
    CommandFor(*this, texture, material, clip).indexCount += static_cast<uint32_t>(order.size());
    vertices.insert(vertices.end(), corners.begin(), corners.end());
    for (uint32_t index : order) indices.push_back(first + index);
}

uint32_t PackColor(const Color& color) {
    auto part = [](float value) {
        return static_cast<uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return part(color.r) | part(color.g) << 8 | part(color.b) << 16 | part(color.a) << 24;
}

}  // namespace engine
