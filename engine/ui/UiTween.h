#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"

namespace engine {

// The tweens of widgets and of what they show. Moves, scales and shakes are in Tween.h; anything
// else with a getter and a setter goes by Tween::Value. Templates know these as the kinds "alpha",
// "color", "filled" and "offset" of a PreparedTween.
struct UiTween {
    static Tween Alpha(const Ref<Fade>& fade, double to, double seconds);
    static Tween Alpha(const Ref<Graphic>& graphic, double to, double seconds);
    static Tween Color(const Ref<Graphic>& graphic, const engine::Color& to, double seconds);
    static Tween Filled(const Ref<Image>& image, double to, double seconds);
    // From the widget's anchor.
    static Tween Offset(const TweenTarget& target, Vec2 to, double seconds);
};

}  // namespace engine
