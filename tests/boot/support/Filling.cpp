/*
 * Rasterises triangles on the CPU over a coarse grid of sample points to estimate how much of the
 * screen gets painted, and how often. Both functions bring their triangles to screen pixels, hand
 * them with a clip rectangle to a grid that counts hits per point, and reduce the counts to one
 * number. A draw list gives the mean count; a painting adds the covered shares of ground and
 * solids to the mean count of its flat triangles.
 */
#include "tests/boot/support/Filling.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/draw/Mesh.h"
#include "engine/draw/Screen.h"

using namespace engine;

namespace {

// The screen in points that stand for the pixels around them.
class Points {
 public:
    void Fill(const Vec2 (&corners)[3], const Rect& clip) {
        const auto& [a, b, c] = corners;
        // Twice the signed area. Its sign follows the winding and cancels in the divisions below,
        // so triangles of both windings count.
        const float area = Cross(b - a, c - a);
        if (area == 0) return;
        auto [left, right] = Range(std::min({a.x, b.x, c.x}), std::max({a.x, b.x, c.x}), clip.x,
                                   clip.Right(), KColumns);
        auto [bottom, top] =
            Range(std::min({a.y, b.y, c.y}), std::max({a.y, b.y, c.y}), clip.y, clip.Top(), KRows);
        for (int y = bottom; y <= top; ++y)
            for (int x = left; x <= right; ++x) {
                const Vec2 point = (Vec2(x, y) + 0.5f) * KStep;
                const float u = Cross(b - a, point - a) / area, v = Cross(point - a, c - a) / area;
                // A point on the edge from b to c is left out, while the two edges that meet at a
                // belong to the triangle.
                _counts[y * KColumns + x] += u >= 0 && v >= 0 && u + v < 1;
            }
    }
    double Average() const {
        return std::accumulate(_counts.begin(), _counts.end(), 0.0) / double(_counts.size());
    }
    // Of what is drawn from the uppermost down: a covered point isn't filled again.
    double Covered() const {
        return double(std::ranges::count_if(_counts, [](int count) { return count > 0; })) /
               double(_counts.size());
    }

 private:
    static constexpr int KColumns = 135, KRows = 240;
    static constexpr float KStep = 8;  // pixels

    static float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
    // The points between two places, inside of the clip and the screen.
    static std::pair<int, int> Range(float from, float to, float low, float high, int count) {
        // Point i has its centre at (i + 0.5) * 8. From 0 to 20 gives 0 to 2, with centres at 4,
        // 12 and 20; an empty span gives a first above the last, and the loops do nothing.
        return {std::max(0, int(std::ceil(std::max(from, low) / KStep - 0.5f))),
                std::min(count - 1, int(std::floor(std::min(to, high) / KStep - 0.5f)))};
    }
    std::vector<int> _counts = std::vector<int>(KColumns * KRows);
};

}  // namespace

double FillingOf(const DrawList& list) {
    Points points;
    for (auto& command : list.commands)
        for (uint32_t i = command.firstIndex; i < command.firstIndex + command.indexCount; i += 3) {
            auto corner = [&](uint32_t k) { return list.vertices[list.indices[i + k]].position; };
            points.Fill({corner(0), corner(1), corner(2)}, command.clip);
        }
    return points.Average();
}

double FillingOf(const Painting& painting, const Rect& opening) {
    Points ground, solids, flats;
    const View& view = painting.GetView();
    auto fill = [&](Points& points, const Vec4& a, const Vec4& b, const Vec4& c) {
        // Behind the eye the division by w would mirror the corner, so the whole triangle is
        // dropped.
        if (a.w <= 0 || b.w <= 0 || c.w <= 0) return;
        auto place = [&](const Vec4& clip) {
            return Vec2(view.screen.x, view.screen.y) +
                   (Vec2(clip) / clip.w + 1.0f) / 2.0f * view.screen.Size();
        };
        points.Fill({place(a), place(b), place(c)}, opening);
    };
    auto fillFacets = [&](Points& points, const std::vector<Painting::Solid>& all) {
        for (auto& solid : all) {
            const Mat4 toClip = view.toClip * solid.toWorld;
            auto& corners = solid.mesh->corners;
            auto at = [&](size_t i) { return toClip * Vec4(corners[i].place, 1); };
            for (size_t i = 0; i + 2 < corners.size(); i += 3)
                fill(points, at(i), at(i + 1), at(i + 2));
        }
    };
    fillFacets(ground, painting.ground);
    fillFacets(solids, painting.solids);
    for (size_t i = 0; i + 2 < painting.indices.size(); i += 3) {
        auto at = [&](size_t k) { return painting.corners[painting.indices[i + k]].place; };
        fill(flats, at(0), at(1), at(2));
    }
    // The three grids don't hide one another: full ground, solids over half of the points and
    // flats at 1.2 make 2.7.
    return ground.Covered() + solids.Covered() + flats.Average();
}
