#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/draw/Painting.h"
#include "engine/draw/Texture.h"
#include "engine/draw/View.h"

namespace engine {

struct Ray {
    Vec3 origin, direction;
};

// Looks along its node's forward direction and draws what it sees, below the interface.
class Camera : public Component {
 public:
    // The whole angle from the lower to the upper edge, in degrees.
    float FieldOfView() const { return _fieldOfView; }
    void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
    // Without perspective: so many units from the lower to the upper edge; 0 for perspective.
    void SetFlatHeight(float units) { _flatHeight = units; }
    float FlatHeight() const { return _flatHeight; }
    // Nothing nearer or further is drawn.
    void SetRange(const Vec2& nearAndFar) { _range = nearAndFar; }
    Vec2 Range() const { return _range; }

    // The layers that it sees.
    uint32_t Mask() const { return _mask; }
    void SetMask(uint32_t layers) { _mask = layers; }
    // Its part of the screen or texture: 0 to 1 from the lower left. It may reach beyond the edge.
    const Rect& Viewport() const { return _viewport; }
    void SetViewport(const Rect& part) { _viewport = part; }
    // What it fills its part with before it draws; none leaves what is there.
    const std::optional<Color>& Background() const { return _background; }
    void SetBackground(const Color& color) { _background = color; }
    // Cameras with a higher order draw later.
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }
    // Draws into a texture made by Textures::Target instead of the screen; none: the screen.
    const TextureRef& Target() const { return _target; }
    void SetTarget(TextureRef target) { _target = std::move(target); }

    // X and Y in pixels of the screen from the lower left, Z the distance along its direction.
    Vec3 ToScreen(const Vec3& world) const { return GetView().ToScreen(world); }
    Ray RayThrough(Vec2 screenPoint) const;
    View GetView() const;

    // All that it sees now.
    const Painting& Paint();
    const Painting& Painted() const { return _painting; }  // the last time
    // Whether it has seen the same the last two times.
    bool IsStill() const { return _painting.ShowsTheSameAs(_lastPainting); }

    void OnEnable() override;
    void OnDisable() override;

 private:
    Mat4 Projection(float aspect) const;

    float _fieldOfView = 60, _flatHeight = 0;
    Vec2 _range{0.3f, 300};
    uint32_t _mask = Layers::KEverything;
    Rect _viewport{0, 0, 1, 1};
    std::optional<Color> _background = Color{0, 0, 0, 1};
    int _order = 0;
    TextureRef _target;
    Painting _painting, _lastPainting;
};

}  // namespace engine
