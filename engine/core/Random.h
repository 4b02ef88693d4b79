#pragma once

#include <cstdint>
#include <vector>

namespace engine {

// The program's dice, for what needn't repeat. The game leaves them as they are; tests set them.
class Random {
 public:
    // These three as in Dice.h.
    static float Unit();
    static int Below(int bound);
    static float Between(float low, float high) { return low + (high - low) * Unit(); }

    static void Seed(uint64_t seed);
    static void SetNext(std::vector<float> draws);
};

}  // namespace engine
