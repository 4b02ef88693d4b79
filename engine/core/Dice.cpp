/*
 * Scales 64-bit random numbers to ranges by integer arithmetic; Unit and Below take a test's
 * prepared draws first.
 */
#include "engine/core/Dice.h"

#include <algorithm>
#include <limits>

namespace engine {

// The library's distributions roll otherwise on other systems.
uint32_t Dice::Draw(uint32_t bound) {
    // The upper half serves as a fraction of 2^32: a half with bound 6 gives 3, and bound itself
    // is out of reach.
    uint64_t draw = _source() >> 32;
    return static_cast<uint32_t>(draw * bound >> 32);
}

std::optional<float> Dice::TakeNext() {
    if (_next.empty()) return std::nullopt;
    float draw = _next.front();
    _next.pop_front();
    return draw;
}

uint32_t Dice::Renew() {
    const uint32_t seed = Draw(std::numeric_limits<uint32_t>::max());
    _source.seed(seed);
    return seed;
}

float Dice::Unit() {
    constexpr uint32_t KSteps = 1u << 24;
    if (auto next = TakeNext()) return *next;
    return static_cast<float>(Draw(KSteps + 1)) / KSteps;
}

int Dice::Below(int bound) {
    if (bound < 1) return 0;
    // A prepared 1 would give bound itself, so min brings it back: with bound 6, 6 becomes 5.
    if (auto next = TakeNext())
        return std::min(bound - 1, static_cast<int>(*next * static_cast<float>(bound)));
    return static_cast<int>(Draw(static_cast<uint32_t>(bound)));
}

}  // namespace engine
