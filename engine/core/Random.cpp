#include "engine/core/Random.h"

#include <random>

namespace engine {
namespace {

std::mt19937_64& Source() {
    static std::mt19937_64 source{std::random_device{}()};
    return source;
}

}  // namespace

float Random::Unit() {
    constexpr uint32_t KSteps = 1u << 24;
    return static_cast<float>(std::uniform_int_distribution<uint32_t>(0, KSteps)(Source())) /
           KSteps;
}

int Random::Below(int bound) {
    return bound < 1 ? 0 : std::uniform_int_distribution<int>(0, bound - 1)(Source());
}

void Random::Seed(uint64_t seed) {
    Source().seed(seed);
}

}  // namespace engine
