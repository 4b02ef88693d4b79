#pragma once

#include "engine/core/Clock.h"

// Others come and go by the hour, and offers end: in tests it is always the same evening, which
// passes with the game's time.
inline void BeginTheEvening() {
    constexpr double KEvening = 1'799'265'600;  // 6 January 2027, 20:00
    engine::Clock::SetWallClock([began = engine::Clock::RealTime()] {
        return KEvening + engine::Clock::RealTime() - began;
    });
}
