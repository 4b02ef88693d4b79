#include "engine/puppet/Trail.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// A spring that is about 80 ms late and goes too far once.
constexpr float KSpring = 12, KDamping = .45f;
constexpr float KFurthest = 40;

}  // namespace

float Trail::Follow(float lean, float turn, float seconds) {
    float target = lean / 2 + turn;
    // The exact way of the spring, so that it looks the same at any frame rate.
    const float wave = KSpring * std::sqrt(1 - KDamping * KDamping);
    float offset = _angle - target, fading = std::exp(-KDamping * KSpring * seconds);
    float push = (_speed + KDamping * KSpring * offset) / wave;
    float c = std::cos(wave * seconds), s = std::sin(wave * seconds);
    float now = fading * (offset * c + push * s);
    _speed = fading * wave * (push * c - offset * s) - KDamping * KSpring * now;
    _angle = target + now;
    return std::clamp(_angle - lean - turn, -KFurthest, KFurthest);
}

void Trail::Settle(float lean, float turn) {
    _angle = lean / 2 + turn;
    _speed = 0;
}

}  // namespace engine
