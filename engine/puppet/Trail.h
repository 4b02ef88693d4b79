#pragma once

namespace engine {

// Hair and cloth come along late, swing once more and hang still: half of the body's lean, all of
// the figure's turn.
class Trail {
 public:
    // Degrees by which they stay behind, so many seconds after the last call.
    float Follow(float lean, float turn, float seconds);
    // At rest in that lean.
    void Settle(float lean, float turn);

 private:
    float _angle = 0, _speed = 0;
};

}  // namespace engine
