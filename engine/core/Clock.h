#pragma once

#include <cstdint>
#include <functional>

namespace engine {

// All clocks. Game time is scaled and stands still at scale 0; real time never does.
class Clock {
 public:
    static constexpr double KFixedStep = 0.02;

    // Seconds that this frame takes: scaled (inside a fixed step: the step), and unscaled. A frame
    // that took long counts as 0.1 seconds.
    static float Delta() { return _delta; }
    static float UnscaledDelta() { return _unscaledDelta; }
    // Real seconds of this frame in which game time stood still: all, or what was left of the frame
    // when a fixed step stopped it.
    static float StillDelta() { return _stillDelta; }
    static double GameTime() { return _gameTime; }
    // Real seconds since the start, all of a long frame counted.
    static double RealTime() { return _realTime; }
    static int64_t Frame() { return _frame; }

    static float Scale() { return _scale; }
    static void SetScale(float scale) { _scale = scale < 0 ? 0 : scale; }

    // The wall clock: whole seconds since 1970-01-01 UTC, and with fractions.
    static int64_t UtcSeconds() { return static_cast<int64_t>(UtcNow()); }
    static double UtcNow();
    // Seconds to add to UTC for the local time at that moment.
    static int64_t LocalOffset(int64_t utcSeconds);
    static void SetWallClock(std::function<double()> utcNow);  // for tests; none sets it back

 private:
    friend class Engine;
    static inline float _delta = 0, _unscaledDelta = 0, _stillDelta = 0, _scale = 1;
    static inline double _gameTime = 0, _realTime = 0;
    static inline int64_t _frame = 0;
};

}  // namespace engine
