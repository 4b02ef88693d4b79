#include "engine/animation/Impact.h"

#include <algorithm>

namespace engine {

void Impact::Halt(const Pose& pose, float seconds) {
    _held = pose;
    _halt = seconds;
}

// Blows may come faster than one recovers: the next recoil begins as far back as the last one is.
void Impact::Recoil(std::shared_ptr<const Clip> clip) {
    constexpr float KDeepest = .3f;  // part of a recoil after which it goes back
    if (!clip) return;
    float deepest = KDeepest * clip->length;
    if (_recoil != clip) {
        _time = 0;
    } else if (_time > deepest) {
        _time = deepest * (clip->length - _time) / (clip->length - deepest);
    }
    _recoil = std::move(clip);
}

void Impact::Advance(float seconds) {
    if (_halt > -KCatchUp) {
        float halted = std::clamp(_halt, 0.0f, seconds);
        _halt -= seconds;
        seconds -= halted;
    }
    if (!_recoil) return;
    _time += seconds;
    if (_time >= _recoil->length) _recoil = nullptr;
}

Pose Impact::On(const Pose& pose) const {
    Pose seen = _halt > 0           ? _held
                : _halt > -KCatchUp ? Blend(_held, pose, -_halt / KCatchUp)
                                    : pose;
    if (!_recoil) return seen;
    Pose back = _recoil->At(_time);
    float squash = seen[Move::Squash] * back[Move::Squash];
    for (int move = 0; move < KMoveCount; ++move) seen.moves[move] += back.moves[move];
    seen[Move::Squash] = squash;
    if (!back.face.empty()) seen.face = back.face;
    return seen;
}

}  // namespace engine
