/*
 * Reads the system's wall clock, or the function that a test put in its place, and finds the local
 * time zone's offset.
 */
#include "engine/core/Clock.h"

#include <chrono>
#include <ctime>

namespace engine {
namespace {

std::function<double()> theWallClock;

}  // namespace

double Clock::UtcNow() {
    if (theWallClock) return theWallClock();
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch())
        .count();
}

int64_t Clock::LocalOffset(int64_t utcSeconds) {
    std::time_t time = static_cast<std::time_t>(utcSeconds);
    std::tm local{};
    // Daylight saving at that moment is included; a time that can't be converted gives 0.
    return localtime_r(&time, &local) ? local.tm_gmtoff : 0;
}

void Clock::SetWallClock(std::function<double()> utcNow) {
    theWallClock = std::move(utcNow);
}

}  // namespace engine
