#include "engine/core/Random.h"

#include <algorithm>
#include <deque>
#include <optional>
#include <random>

namespace engine {
namespace {

std::mt19937_64& Source() {
    static std::mt19937_64 source{std::random_device{}()};
    return source;
}

std::deque<float> theNext;

std::optional<float> TakeNext() {
    if (theNext.empty()) return std::nullopt;
    float draw = theNext.front();
    theNext.pop_front();
    return draw;
}

}  // namespace

float Random::Unit() {
    constexpr uint32_t KSteps = 1u << 24;
    if (auto next = TakeNext()) return *next;
    return static_cast<float>(std::uniform_int_distribution<uint32_t>(0, KSteps)(Source())) /
           KSteps;
}

int Random::Below(int bound) {
    if (bound < 1) return 0;
    if (auto next = TakeNext())
        return std::min(bound - 1, static_cast<int>(*next * static_cast<float>(bound)));
    return std::uniform_int_distribution<int>(0, bound - 1)(Source());
}

void Random::Seed(uint64_t seed) {
    theNext.clear();
    Source().seed(seed);
}

void Random::SetNext(std::vector<float> draws) {
    theNext.assign(draws.begin(), draws.end());
}

}  // namespace engine
