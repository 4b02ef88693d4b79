/*
 * Searches a way around rings with A* over a small set of points: the start, eight points around
 * each ring in the way, and the corners of the given way. The constructor drops or shrinks rings
 * that would make the start or the goal impossible and picks those that cut the given way. Find
 * then places the points, searches, and checks the result against the remaining rings, beginning
 * again with any that it newly crosses. Rings only move from _rings to _inTheWay, so the rounds
 * come to an end.
 */
#include "engine/navigation/WayAround.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

namespace engine {
namespace {

float FlatDistance(const Vec3& one, const Vec3& other) {
    return std::hypot(one.x - other.x, one.z - other.z);
}

// Heights don't count: a ring blocks at every height.
bool Crosses(const Vec3& from, const Vec3& to, const WayAround::Ring& ring) {
    Vec3 way(to.x - from.x, 0, to.z - from.z);
    Vec3 center(ring.center.x - from.x, 0, ring.center.z - from.z);
    float length = glm::dot(way, way);
    // How far along the way its nearest point to the center lies. From (0, 0) to (10, 0) with the
    // center at (4, 1) it is 40 / 100 = 0.4, so the nearest point is (4, 0), at distance 1. A way
    // without length is taken as its start.
    float part = length > 0 ? std::clamp(glm::dot(center, way) / length, 0.f, 1.f) : 0;
    return glm::length(center - way * part) < ring.radius - 1e-3f;
}

}  // namespace

// The corners must hold at least one point, as the last one is the goal.
WayAround::WayAround(const WalkMesh& mesh, const WalkMesh::Spot& from, std::vector<Vec3> corners,
                     std::vector<Ring> rings)
    : _mesh(mesh), _from(from), _corners(std::move(corners)), _rings(std::move(rings)) {
    // Whoever stands on the goal is no reason to stay away; whoever is touched already, none to
    // stay.
    std::erase_if(_rings, [this](const Ring& ring) {
        return FlatDistance(ring.center, _corners.back()) < ring.radius;
    });
    // Puts the start just outside: at 0.5 from the center a ring of 0.8 shrinks to 0.49. Otherwise
    // every line from the start would cross it.
    for (auto& ring : _rings)
        ring.radius = std::min(ring.radius, FlatDistance(ring.center, from.point) * 0.98f);
    TakeRingsOn(from.point, _corners);
}

// True when some are new.
bool WayAround::TakeRingsOn(const Vec3& from, const std::vector<Vec3>& way) {
    size_t known = _inTheWay.size();
    Vec3 last = from;
    for (auto& point : way) {
        // Moves the crossed rings to the end, from where they are handed over in one piece. Each
        // ring is so taken on once.
        auto crossed = std::stable_partition(_rings.begin(), _rings.end(), [&](const Ring& ring) {
            return !Crosses(last, point, ring);
        });
        _inTheWay.insert(_inTheWay.end(), crossed, _rings.end());
        _rings.erase(crossed, _rings.end());
        last = point;
    }
    return _inTheWay.size() > known;
}

// Only those who turn out to stand in the way are looked at, so that a large crowd costs little.
std::vector<Vec3> WayAround::Find() {
    for (;;) {
        // Also forgets what the last round reached, since a new ring can block those lines.
        PlacePoints();
        Search();
        int goal = static_cast<int>(_points.size()) - 1, best = goal;
        if (!_points[goal].isReached) {
            // Without a way to the goal, the reached point nearest to it will do. It has to be 0.2
            // nearer than the best so far, so that nobody sets out for a tiny gain; if the start
            // remains the best, the way is empty.
            best = 0;
            auto left = [&](int i) { return FlatDistance(_points[i].place, _corners.back()); };
            for (int i = 1; i < goal; ++i)
                if (_points[i].isReached && left(i) < left(best) - 0.2f) best = i;
        }
        auto way = WayTo(best);
        if (!TakeRingsOn(_from.point, way)) return way;
    }
}

void WayAround::PlacePoints() {
    constexpr int KAround = 8;
    constexpr float KTurn = 2 * std::numbers::pi_v<float> / KAround;
    _points.assign(1, {_from.point, _from.polygon, 0, -1, true});
    for (auto& ring : _inTheWay)
        for (int i = 0; i < KAround; ++i) {
            // So far out that the straight line from one to the next passes the ring.
            float out = ring.radius / std::cos(KTurn / 2) + 0.01f;
            // With radius 1 the points lie 1 / cos(22.5°) + 0.01 = 1.092 out, and the middle of
            // the line between two of them is still 1.009 from the center.
            Vec3 side(std::cos(i * KTurn) * out, 0, std::sin(i * KTurn) * out);
            _points.push_back({ring.center + side});
        }
    for (auto& corner : _corners) _points.push_back({corner});
}

void WayAround::Search() {
    // Ends once the goal is reached for the first time, without waiting for a shorter way to it,
    // or when no reached point is left to go on from.
    for (int next = 0; next >= 0 && !_points.back().isReached; next = NextToLookAt())
        GoOnFrom(next);
}

int WayAround::NextToLookAt() const {
    int best = -1;
    float shortest = 0;
    for (int i = 0; i < static_cast<int>(_points.size()); ++i) {
        auto& point = _points[i];
        if (!point.isReached || point.isDone) continue;
        // The length so far plus the straight rest, which is never longer than the real one. This
        // draws the search towards the goal.
        float whole = point.length + FlatDistance(point.place, _corners.back());
        if (best >= 0 && whole >= shortest) continue;
        best = i;
        shortest = whole;
    }
    return best;
}

void WayAround::GoOnFrom(int index) {
    Point from = _points[index];
    // Done before the loop, so that the point isn't tried as its own neighbour.
    _points[index].isDone = true;
    for (auto& to : _points) {
        float length = from.length + FlatDistance(from.place, to.place);
        // The cheap comparison comes first, then the rings, and the walk over the mesh last.
        if (to.isDone || (to.isReached && to.length <= length)) continue;
        bool isFree = std::none_of(_inTheWay.begin(), _inTheWay.end(), [&](const Ring& ring) {
            return Crosses(from.place, to.place, ring);
        });
        if (!isFree) continue;
        auto spot = _mesh.GoStraight({from.place, from.polygon}, to.place);
        if (!spot) continue;
        // Keeps the spot where the walk ended, since the next walk from here needs its polygon. A
        // point reached before gets the shorter way and a new predecessor.
        to = {spot->point, spot->polygon, length, index, true};
    }
}

std::vector<Vec3> WayAround::WayTo(int index) const {
    std::vector<Vec3> way;
    // Goes back from the end and stops at the start, which is left out.
    for (; index > 0; index = _points[index].before) way.push_back(_points[index].place);
    std::reverse(way.begin(), way.end());
    return way;
}

}  // namespace engine
