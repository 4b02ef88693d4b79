#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace engine {
class Camera;
}

namespace ui {

// The town: its buildings and the camera that moves along them. It is loaded once at login; the
// main screen shows and hides it.
class City3D : public engine::Component {
 public:
    // So many units of the interface are one of the town: it stays under the finger.
    static constexpr float KUnit = 30;

    // How far the camera goes to either side.
    void SetLimits(const engine::Vec2& leftAndRight) { _limits = leftAndRight; }
    void LookAt(float x);
    float LooksAt() const;
    // So many pixels are one unit of the interface.
    void FitTo(float canvasScale);

    // Where a building's picture is on the screen, in pixels; nowhere without such a building.
    engine::Rect AreaOf(std::string_view building) const;

    void OnCreate() override;

 private:
    engine::Ref<engine::Camera> _camera;
    engine::Vec2 _limits{0};
};

}  // namespace ui
