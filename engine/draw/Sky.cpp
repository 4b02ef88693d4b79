/*
 * Draws colours that blend from band to band over the whole view. SetColors builds the mesh once,
 * in a square from -1 to 1, and Paint lays it across whatever the current view shows.
 */
#include "engine/draw/Sky.h"

#include <glm/matrix.hpp>
#include <sstream>

#include "engine/core/Error.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"

namespace engine {
namespace {

struct Stop {
    float height;  // -1 at the lower edge, 1 at the upper
    uint32_t color;
};

void AddBand(Mesh& mesh, const Stop& upper, const Stop& lower) {
    const Mesh::Corner corners[4] = {{{-1, lower.height, 0}, lower.color},
                                     {{-1, upper.height, 0}, upper.color},
                                     {{1, upper.height, 0}, upper.color},
                                     {{1, lower.height, 0}, lower.color}};
    for (int corner : {0, 1, 2, 0, 2, 3}) mesh.corners.push_back(corners[corner]);
}

}  // namespace

void Sky::SetColors(const std::string& heightsAndColors) {
    std::istringstream words(heightsAndColors);
    std::vector<Stop> stops;
    float down = 0;
    // From 0 to 1 downwards becomes 1 to -1: 0.2 down is a height of 0.6.
    for (std::string color; words >> down >> color;)
        stops.push_back({1 - 2 * down, PackColor(ParseColor(color))});
    if (stops.empty() || !words.eof())
        throw Error("\"{}\" has no heights with colours", heightsAndColors);

    auto mesh = std::make_shared<Mesh>();
    // Bands of one colour fill the view above the first stop and below the last; they have no
    // height where that stop is at the edge.
    AddBand(*mesh, {1, stops.front().color}, stops.front());
    for (size_t i = 1; i < stops.size(); ++i) AddBand(*mesh, stops[i - 1], stops[i]);
    AddBand(*mesh, stops.back(), {-1, stops.back().color});
    // Set last, so that text which throws leaves the old sky in place.
    _mesh = mesh;
}

void Sky::Paint(Painting& painting) {
    if (!_mesh) return;
    // Its mesh is the whole picture, a little before the furthest that can be seen.
    Mat4 fromClip = glm::inverse(painting.GetView().toClip);
    auto at = [&](float x, float y) {
        Vec4 point = fromClip * Vec4(x, y, 0.999f, 1);
        return Vec3(point) / point.w;
    };
    Vec3 middle = at(0, 0);
    Mat4 toWorld(1);
    // The columns reach from the middle to the right and the upper edge, so the mesh corner 1 1
    // lands in the upper right corner of the view. The third column doesn't matter, since the mesh
    // has no depth.
    toWorld[0] = Vec4(at(1, 0) - middle, 0);
    toWorld[1] = Vec4(at(0, 1) - middle, 0);
    toWorld[3] = Vec4(middle, 1);
    constexpr float KBehindAllGround = -1e6f;
    painting.Facets(_mesh, GetMaterial(), toWorld, true, KBehindAllGround);
}

COMPONENT(Sky) {
    it.Inherits<Visual>();
    it.Has("colors", &Sky::SetColors);
}

}  // namespace engine
