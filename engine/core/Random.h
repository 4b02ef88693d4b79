#pragma once

#include <cstdint>
#include <vector>

namespace engine {

// The one random source. The game leaves it as it is; tests set it.
class Random {
 public:
    // From 0 to 1, both ends possible.
    static float Unit();
    // A whole number from 0 to bound - 1; 0 for a bound below 1.
    static int Below(int bound);
    static float Between(float low, float high) { return low + (high - low) * Unit(); }

    static void Seed(uint64_t seed);
    // The next draws, each as a part of its range from 0 to 1; after them chance goes on.
    static void SetNext(std::vector<float> draws);
};

}  // namespace engine
