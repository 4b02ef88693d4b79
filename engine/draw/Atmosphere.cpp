/*
 * Computes the fog's cover and holds the atmosphere that all share.
 */
#include "engine/draw/Atmosphere.h"

#include <algorithm>

namespace engine {

float Atmosphere::FogAt(float distance) const {
    if (fogEnd <= fogStart) return 0;
    // With a range of 10 to 30 and alpha 0.8, distance 20 gives 0.5 * 0.8 = 0.4.
    return std::clamp((distance - fogStart) / (fogEnd - fogStart), 0.0f, 1.0f) * fog.a;
}

Atmosphere& Atmosphere::Current() {
    static Atmosphere current;
    return current;
}

COMPONENT(SceneAtmosphere) {
    it.Has("ambient", &SceneAtmosphere::SetAmbient);
    it.Has("fog", &SceneAtmosphere::SetFog);
    it.Has("fogRange", &SceneAtmosphere::SetFogRange);
}

}  // namespace engine
