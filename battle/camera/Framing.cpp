/*
 * Works out where a camera has to stand so that upright figures fit into the free part of its
 * screen, and whether the screen's sides would cut one. Both answers project every figure through
 * Sight into one Bounds around the middle of the screen. The rotation stays as the lens gives it;
 * only the eye moves.
 */
#include "battle/camera/Framing.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <limits>

namespace battle {

using namespace engine;

namespace {

// In units of the screen around its middle.
struct Bounds {
    // Starts inside out, so that the first Add sets both corners. Without figures AreWhole
    // therefore says yes.
    Vec2 low{std::numeric_limits<float>::max()}, high{std::numeric_limits<float>::lowest()};

    void Add(Vec2 point) {
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    Vec2 Middle() const { return (low + high) / 2.f; }
    Vec2 Size() const { return high - low; }
};

class Sight {
 public:
    explicit Sight(const Lens& lens)
        : right(lens.rotation * Vec3(1, 0, 0)),
          up(lens.rotation * Vec3(0, 1, 0)),
          forward(lens.rotation * Vec3(0, 0, 1)),
          _scale(lens.screen.y / 2 / std::tan(glm::radians(lens.fieldOfView / 2))) {}

    Bounds BoundsOf(const std::vector<Standing>& figures, const Vec3& eye) const {
        Bounds bounds;
        for (auto& figure : figures) {
            // At least 1, as a figure level with the eye or behind it would divide by zero or land
            // mirrored.
            const float depth = std::max(glm::dot(figure.foot - eye, forward), 1.f);
            const Vec2 foot =
                Vec2(glm::dot(figure.foot - eye, right), glm::dot(figure.foot - eye, up)) *
                (_scale / depth);
            // Flat figures lean with the picture, as the camera shows them.
            const float unit = _scale / depth * std::max(up.y, 0.5f);
            constexpr float KShadow = 0.3f;  // and boots, below the foot
            bounds.Add(foot - Vec2(figure.halfWidth, KShadow) * unit);
            bounds.Add(foot + Vec2(figure.halfWidth * unit, figure.height * unit));
        }
        return bounds;
    }
    // How far a shift on the screen is at this distance.
    float PerUnit(float depth) const { return depth / _scale; }

    Vec3 right, up, forward;

 private:
    // Interface units per unit of the world at depth 1: with 60 degrees and a height of 1920, 960
    // / tan(30) or about 1663.
    float _scale;
};

}  // namespace

bool AreWhole(const std::vector<Standing>& figures, const Lens& lens, const Vec3& eye) {
    const Bounds seen = Sight(lens).BoundsOf(figures, eye);
    return std::max(-seen.low.x, seen.high.x) <= lens.screen.x / 2;
}

Vec3 PlaceToSee(const std::vector<Standing>& figures, const Lens& lens) {
    constexpr int KRounds = 8;
    const Sight sight(lens);
    Vec3 middle(0);
    for (auto& figure : figures) middle += figure.foot / static_cast<float>(figures.size());

    float distance = lens.nearest;
    Vec3 eye = middle - sight.forward * distance;
    // Figures stand at different depths, so a single correction is only nearly right; each round
    // measures again from the moved eye.
    for (int round = 0; round < KRounds; ++round) {
        const Bounds seen = sight.BoundsOf(figures, eye);
        // The filled share of the free part: 1.2 at distance 20 asks for 24, while 0.5 asks for 10
        // but gets no less than nearest.
        const Vec2 size = seen.Size() / lens.free.Size();
        const float farther =
            std::max(std::max(size.x, size.y) * distance, lens.nearest) - distance;
        const Vec2 shift =
            (seen.Middle() - (lens.free.Center() - lens.screen / 2.f)) * sight.PerUnit(distance);
        eye += sight.right * shift.x + sight.up * shift.y - sight.forward * farther;
        distance += farther;
    }
    return eye;
}

}  // namespace battle
