#pragma once

#include <cstdint>
#include <deque>
#include <optional>
#include <random>
#include <vector>

namespace engine {

// A source of chance. One seed rolls the same everywhere, so whatever must repeat owns its dice, as
// a fight does. Never draw twice in one expression: which draw comes first is the compiler's
// choice.
class Dice {
 public:
    explicit Dice(uint64_t seed) : _source(seed) {}

    // From 0 to 1, both ends possible.
    float Unit();
    // A whole number from 0 to bound - 1; 0 for a bound below 1.
    int Below(int bound);
    float Between(float low, float high) { return low + (high - low) * Unit(); }

    // Begins anew with a seed that is drawn, and tells it: who has it can roll the same again.
    uint32_t Renew();

    // For tests: the next draws, each as a part of its range from 0 to 1; after them chance goes
    // on.
    void SetNext(std::vector<float> draws) { _next.assign(draws.begin(), draws.end()); }

 private:
    uint32_t Draw(uint32_t bound);
    std::optional<float> TakeNext();

    std::mt19937_64 _source;
    std::deque<float> _next;
};

}  // namespace engine
