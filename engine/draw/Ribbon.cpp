/*
 * Keeps the places that a node has passed, each with its time, and draws them as a strip of quads.
 * OnLateUpdate adds the newest point in front and drops those that are too old from the back.
 * Paint goes the same way, from new to old, and joins the two edges of each point to those of the
 * last one drawn.
 */
#include "engine/draw/Ribbon.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <sstream>

#include "engine/core/Clock.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"
#include "engine/draw/ParticleFlow.h"

namespace engine {

double Ribbon::Now() const {
    return _isUnscaled ? Clock::RealTime() : Clock::GameTime();
}

void Ribbon::SetColors(const std::string& row) {
    std::istringstream words(row);
    _colors.clear();
    for (std::string color; words >> color;) _colors.push_back(ParseColor(color));
}

void Ribbon::OnLateUpdate() {
    constexpr float KLeastStep = 0.02f;
    Vec3 place = Host().Position();
    // A node that rests adds no points, so its trail runs out from the end.
    if (_points.empty() || glm::distance(_points.front().place, place) > KLeastStep)
        _points.push_front({place, Now()});
    while (!_points.empty() && Now() - _points.back().since > _seconds) _points.pop_back();
}

// Without Clear, a node that is soon enabled again elsewhere could draw a strip from its old
// place.
void Ribbon::OnDisable() {
    Visual::OnDisable();
    Clear();
}

void Ribbon::Paint(Painting& painting) {
    if (_points.size() < 2) return;
    const View& view = painting.GetView();
    painting.Stand(Host().Position(), Ahead());
    Vec3 lastLeft(0), lastRight(0);
    uint32_t lastColor = 0;
    bool hasLast = false;
    for (size_t i = 0; i < _points.size(); ++i) {
        const Vec3& place = _points[i].place;
        // From the next older point to the next newer one, which smooths bends; the first and the
        // last point stand in for the neighbour they lack.
        Vec3 along =
            _points[i ? i - 1 : 0].place - _points[std::min(i + 1, _points.size() - 1)].place;
        Vec3 side = glm::cross(along, view.forward);
        float length = glm::length(side);
        if (length < 1e-6f) continue;  // seen from its end
        float part = std::min(static_cast<float>((Now() - _points[i].since) / _seconds), 1.0f);
        // Half the width to either side: with widths 0.3 and 0, a point at half its age reaches
        // 0.075 each way.
        side *= (_widths.x + (_widths.y - _widths.x) * part) / 2 / length;
        Vec3 left = place - side, right = place + side;
        uint32_t color = PackColor(ValueAt(_colors, part));
        if (hasLast) {
            const Vec3 corners[4] = {left, lastLeft, lastRight, right};
            const uint32_t colors[4] = {color, lastColor, lastColor, color};
            painting.Quad(nullptr, GetMaterial(), corners, {0, 0, 1, 1}, colors);
        }
        lastLeft = left;
        lastRight = right;
        lastColor = color;
        hasLast = true;
    }
}

COMPONENT(Ribbon) {
    it.Inherits<Visual>();
    it.Has("seconds", &Ribbon::SetSeconds);
    it.Has("widths", &Ribbon::SetWidths);
    it.Has("colors", &Ribbon::SetColors);
    it.Has("unscaled", &Ribbon::SetUnscaled);
}

}  // namespace engine
