/*
 * Gathers what one view shows into lists that are ready to draw. Begin empties them; Stand then
 * opens an item, and the quads that follow belong to it until the next one. Their corners go into
 * clip space at once and stay where they are, while their indices wait in unsorted lists until
 * Finish copies them over from the furthest item to the nearest. KeepOrderOf reaches the items by
 * index and changes their depths, so it has to run before Finish, which reorders them.
 */
#include "engine/draw/Painting.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>

namespace engine {
namespace {

uint32_t Multiply(uint32_t color, const Color& by) {
    auto part = [color](int shift, float factor) {
        // The half rounds to the nearest step, and the clamp keeps a bright light from spilling
        // into the next channel: 200 * 1.5 + 0.5 = 300.5 becomes 255.
        auto value = static_cast<float>(color >> shift & 0xFF) * factor + 0.5f;
        return static_cast<uint32_t>(std::clamp(value, 0.0f, 255.0f)) << shift;
    };
    return part(0, by.r) | part(8, by.g) | part(16, by.b) | (color & 0xFF000000);
}

// All beyond the same edge of what is seen.
bool IsOutside(const Vec4 places[4]) {
    for (int axis = 0; axis < 3; ++axis) {
        // Corners beyond different edges don't count, since a large quad can still cover the
        // middle between them.
        bool isBelow = true, isAbove = true;
        for (int i = 0; i < 4; ++i) {
            isBelow = isBelow && places[i][axis] < -places[i].w;
            isAbove = isAbove && places[i][axis] > places[i].w;
        }
        if (isBelow || isAbove) return true;
    }
    return false;
}

}  // namespace

void Painting::Begin(const View& view, const Atmosphere& atmosphere) {
    _view = view;
    _atmosphere = atmosphere;
    ground.clear();
    solids.clear();
    flats.clear();
    corners.clear();
    indices.clear();
    _items.clear();
    _figures.clear();
    _unsorted.clear();
    _unsortedIndices.clear();
}

void Painting::Stand(const Vec3& place, float ahead) {
    float depth = _view.DepthOf(place);
    Color haze = _atmosphere.fog;
    haze.a = _atmosphere.FogAt(depth);
    _haze = haze.a > 0 ? PackColor(haze) : 0;
    // The haze comes from the true depth, only the order from the shifted one: at depth 10 and 2
    // ahead, it is hazed as at 10 and sorted as at 8.
    _items.push_back({depth - ahead, static_cast<uint32_t>(_unsorted.size()), 0});
}

void Painting::StandFigure(const void* who, const Vec3& place, float ahead) {
    Stand(place, ahead);
    // An index, since a pointer into the items would break when they grow.
    _figures.push_back({who, static_cast<uint32_t>(_items.size() - 1)});
}

Painting::Command& Painting::CommandFor(const TextureRef& texture, const MaterialRef& material) {
    auto& item = _items.back();
    // Needs an item, so Stand comes before the first quad. A new item never extends the last one's
    // command: Finish may move the two apart. The reference holds only until the next command is
    // added.
    if (item.commandCount) {
        auto& last = _unsorted.back();
        if (last.texture == texture && last.material == material) return last;
    }
    ++item.commandCount;
    return _unsorted.emplace_back(
        Command{texture, material, {}, static_cast<uint32_t>(_unsortedIndices.size()), 0});
}

void Painting::Quad(const TextureRef& texture, const MaterialRef& material, const Vec3 places[4],
                    const Rect& uv, uint32_t color) {
    const uint32_t colors[4] = {color, color, color, color};
    Quad(texture, material, places, uv, colors);
}

void Painting::Quad(const TextureRef& texture, const MaterialRef& material, const Vec3 places[4],
                    const Rect& uv, const uint32_t colors[4]) {
    Vec4 seen[4];
    for (int i = 0; i < 4; ++i) seen[i] = _view.toClip * Vec4(places[i], 1);
    // Leaves before a corner or command is added, so an item that is wholly out of view has no
    // commands and Finish passes over it.
    if (_view.endsAtEdges && IsOutside(seen)) return;
    auto first = static_cast<uint32_t>(corners.size());
    const Vec2 uvs[4] = {
        {uv.x, uv.Top()}, {uv.x, uv.y}, {uv.Right(), uv.y}, {uv.Right(), uv.Top()}};
    bool isWhiteLight = _atmosphere.ambient == Color();
    for (int i = 0; i < 4; ++i)
        corners.push_back({seen[i], uvs[i],
                           isWhiteLight ? colors[i] : Multiply(colors[i], _atmosphere.ambient),
                           _haze});
    CommandFor(texture, material).indexCount += 6;
    for (uint32_t corner : {0, 1, 2, 0, 2, 3}) _unsortedIndices.push_back(first + corner);
}

void Painting::Facets(std::shared_ptr<const Mesh> mesh, const MaterialRef& material,
                      const Mat4& toWorld, bool isGround, float ahead) {
    (isGround ? ground : solids).push_back({std::move(mesh), material, toWorld, ahead});
}

void Painting::KeepOrderOf(const Painting& last) {
    constexpr float KClearly = 0.2f;  // units nearer
    auto depthOf = [this](const Standing& figure) -> float& { return _items[figure.item].depth; };
    auto wasBehind = [&last](const Standing& one, const Standing& other) {
        const auto& all = last._figures;
        // The other painting's figures must be in their kept order, from back to front. Somebody
        // who wasn't there was behind nobody.
        const auto first = std::ranges::find(all, one.who, &Standing::who);
        return first != all.end() &&
               std::find_if(first + 1, all.end(), [&other](const Standing& figure) {
                   return figure.who == other.who;
               }) != all.end();
    };
    std::ranges::stable_sort(_figures, std::greater(), depthOf);
    // Each figure moves back past those at most 0.2 further away that it was behind last time. If
    // A was behind B and they are now at 10.0 and 10.1, A goes behind B again; at 10.3 for B, the
    // new order stands.
    for (size_t i = 1; i < _figures.size(); ++i)
        for (size_t at = i; at > 0; --at) {
            auto &one = _figures[at], &before = _figures[at - 1];
            if (depthOf(before) - depthOf(one) > KClearly || !wasBehind(one, before)) break;
            std::swap(one, before);
        }
    // Who stays behind another one is sorted as if he stood there.
    for (size_t i = _figures.size(); i-- > 1;) {
        // The smallest step further away, as equal depths would leave the order to the one in
        // which they were added. Going from front to back carries each raise on to all behind.
        const float least = std::nextafter(depthOf(_figures[i]), std::numeric_limits<float>::max());
        depthOf(_figures[i - 1]) = std::max(depthOf(_figures[i - 1]), least);
    }
}

void Painting::Finish() {
    std::stable_sort(ground.begin(), ground.end(),
                     [](const Solid& a, const Solid& b) { return a.ahead < b.ahead; });
    // At equal depth, what stood first is drawn first. Items that share a first command have at
    // most one among them that draws anything, so their order doesn't matter.
    std::sort(_items.begin(), _items.end(), [](const Item& a, const Item& b) {
        return a.depth != b.depth ? a.depth > b.depth : a.firstCommand < b.firstCommand;
    });
    for (auto& item : _items) {
        for (uint32_t i = 0; i < item.commandCount; ++i) {
            auto& command = _unsorted[item.firstCommand + i];
            auto from = _unsortedIndices.begin() + command.firstIndex;
            // Neighbours join across items too, as their indices are appended without a gap: two
            // quads with the same texture and material make one command of 12 indices.
            bool joins = !flats.empty() && flats.back().texture == command.texture &&
                         flats.back().material == command.material;
            if (joins)
                flats.back().indexCount += command.indexCount;
            else
                flats.push_back({command.texture,
                                 command.material,
                                 {},
                                 static_cast<uint32_t>(indices.size()),
                                 command.indexCount});
            indices.insert(indices.end(), from, from + command.indexCount);
        }
    }
}

// Both must be finished, as quads reach flats and indices only then. Meshes are the same only if
// they are the same object.
bool Painting::ShowsTheSameAs(const Painting& other) const {
    return _view == other._view && _atmosphere == other._atmosphere && corners == other.corners &&
           indices == other.indices && flats == other.flats && solids == other.solids &&
           ground == other.ground;
}

}  // namespace engine
