#pragma once

#include <deque>
#include <string>

#include "engine/draw/Visual.h"

namespace engine {

// A trail behind a node that moves: it faces the camera, and each point fades with its age.
class Ribbon : public Visual {
 public:
    void SetSeconds(float seconds) { _seconds = seconds; }  // that a point stays
    void SetWidths(const Vec2& atNodeAndEnd) { _widths = atNodeAndEnd; }
    void SetColors(const std::string& row);  // from the node to the end
    void SetUnscaled(bool unscaled) { _isUnscaled = unscaled; }
    void Clear() { _points.clear(); }

    void Paint(Painting& painting) override;
    void OnLateUpdate() override;
    void OnDisable() override;

 private:
    struct Point {
        Vec3 place;
        double since;
    };
    double Now() const;

    float _seconds = 0.4f;
    Vec2 _widths{0.3f, 0};
    std::vector<Color> _colors{Color()};
    bool _isUnscaled = false;
    std::deque<Point> _points;  // the newest first
};

}  // namespace engine
