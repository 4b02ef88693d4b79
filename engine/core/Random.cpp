/*
 * Keeps one Dice for the whole program, made at first use with a seed from std::random_device;
 * Seed replaces it with a new one.
 */
#include "engine/core/Random.h"

#include "engine/core/Dice.h"

namespace engine {

static Dice& TheDice() {
    static Dice dice{std::random_device{}()};
    return dice;
}

float Random::Unit() {
    return TheDice().Unit();
}

int Random::Below(int bound) {
    return TheDice().Below(bound);
}

void Random::Seed(uint64_t seed) {
    TheDice() = Dice(seed);
}

void Random::SetNext(std::vector<float> draws) {
    TheDice().SetNext(std::move(draws));
}

}  // namespace engine
