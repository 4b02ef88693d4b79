#pragma once

#include "engine/core/Math.h"
#include "engine/core/Signal.h"

namespace engine {

// The picture that the player sees, in pixels. Whoever opens the window sets its size; headless
// programs and tests do it themselves.
class Screen {
 public:
    static Vec2 Size() { return _size; }
    static void SetSize(Vec2 pixels) {
        if (_size == pixels) return;
        _size = pixels;
        Resized().Post();
    }
    static Signal<>& Resized() {
        static Signal<> signal;
        return signal;
    }

 private:
    static inline Vec2 _size{1080, 1920};
};

}  // namespace engine
