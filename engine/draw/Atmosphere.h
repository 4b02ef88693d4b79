#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace engine {

// The light and the fog in which cameras see the scene.
struct Atmosphere {
    Color ambient;                     // multiplies everything
    Color fog{0.25f, 0.35f, 0.6f, 1};  // its alpha is the most that it covers
    float fogStart = 0, fogEnd = 0;    // by distance; no fog while the end isn't behind the start

    // How much the fog covers at this distance.
    float FogAt(float distance) const;

    bool operator==(const Atmosphere&) const = default;

    static Atmosphere& Current();
};

// Brings an atmosphere with its scene or node: while it is shown, it is the current one.
class SceneAtmosphere : public Component {
 public:
    Atmosphere atmosphere;
    void SetAmbient(const Color& color) { atmosphere.ambient = color; }
    void SetFog(const Color& color) { atmosphere.fog = color; }
    void SetFogRange(const Vec2& startAndEnd) {
        atmosphere.fogStart = startAndEnd.x;
        atmosphere.fogEnd = startAndEnd.y;
    }
    void OnEnable() override { Atmosphere::Current() = atmosphere; }
};

}  // namespace engine
