/*
 * Finds which rectangles met during a step by looking for separating lines in the plane of x and
 * y. Place must have run before Meets, which reads the corners of both areas now and a step ago.
 * Report then swaps in the new list and posts only the areas that the last one lacked; the other
 * side posts from its own Report.
 */
#include "engine/physics/TouchArea.h"

#include <algorithm>
#include <limits>

#include "engine/physics/Physics.h"

namespace engine {
namespace {

using Corners = std::array<Vec2, 4>;

Vec2 Middle(const Corners& corners) {
    return (corners[0] + corners[2]) / 2.f;
}

// How far corners reach along a line.
struct Span {
    // Starts inside out, so that the first corner sets both ends.
    float low = std::numeric_limits<float>::max(), high = -low;
    void Take(const Corners& corners, Vec2 shift, Vec2 line) {
        for (auto& corner : corners) {
            float place = glm::dot(corner + shift, line);
            low = std::min(low, place);
            high = std::max(high, place);
        }
    }
};

}  // namespace

void TouchArea::OnCreate() {
    Physics::Current().Add(this);
}

void TouchArea::OnDisable() {
    // Without earlier corners the next Place begins with no movement, so a jump while disabled
    // doesn't count as a way.
    _before.reset();
    _touching.clear();
}

void TouchArea::Place() {
    bool isNew = !_before;
    _before = _now;
    Vec2 half = size / 2.f;
    int i = 0;
    for (Vec2 side : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)})
        _now[i++] = Vec2(Host().PointToWorld(Vec3(center + half * side, 0)));
    if (isNew) _before = _now;
}

// Two areas are apart if a line across one of the sides, or across the way that one moves past the
// other, has a gap between them.
bool TouchArea::Meets(const TouchArea& other) const {
    // Seen from the other area only this one moves: its old corners are shifted by the other's
    // step. If both go 10 to the right, the way is zero.
    Vec2 otherMoved = Middle(other._now) - Middle(*other._before);
    Vec2 way = Middle(_now) - Middle(*_before) - otherMoved;
    auto isApart = [&](Vec2 side) {
        Vec2 line(-side.y, side.x);
        Span mine, its;
        mine.Take(_now, Vec2(0), line);
        mine.Take(*_before, otherMoved, line);
        its.Take(other._now, Vec2(0), line);
        return mine.high < its.low || its.high < mine.low;
    };
    for (auto corners : {&_now, &*_before, &other._now})
        if (isApart((*corners)[1] - (*corners)[0]) || isApart((*corners)[2] - (*corners)[1]))
            return false;
    // A zero way puts every corner at 0 on the line, which is no gap, so the sides alone decide.
    return !isApart(way);
}

void TouchArea::Report(const std::vector<Ref<TouchArea>>& areas) {
    std::vector<Ref<TouchArea>> met;
    for (auto& area : areas) {
        if (!area || area == this || !area->IsRunning() || !area->_before) continue;
        if (Physics::Current().AreIgnored(Host().Layer(), area->Host().Layer())) continue;
        if (Meets(*area)) met.push_back(area);
    }
    auto before = std::exchange(_touching, met);
    for (auto& area : met) {
        if (!IsRunning()) return;
        if (area && std::find(before.begin(), before.end(), area) == before.end())
            touched.Post(area);
    }
}

COMPONENT(TouchArea) {
    it.Has("size", &TouchArea::size);
    it.Has("center", &TouchArea::center);
}

}  // namespace engine
