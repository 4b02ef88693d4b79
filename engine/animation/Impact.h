#pragma once

#include <memory>

#include "engine/animation/Clip.h"

namespace engine {

// What a blow does to how a figure looks, and to nothing that it does: it stands still for a
// moment, then tips back.
class Impact {
 public:
    void Halt(const Pose& pose, float seconds);
    // In the course of this clip, after the halt.
    void Recoil(std::shared_ptr<const Clip> clip);
    void Advance(float seconds);
    // That pose under the blow.
    Pose On(const Pose& pose) const;

 private:
    static constexpr float KCatchUp = .06f;  // seconds from the held pose to where the figure is

    Pose _held;
    float _halt = -KCatchUp;  // seconds that are left of it; below 0 it catches up
    std::shared_ptr<const Clip> _recoil;
    float _time = 0;  // of the recoil
};

}  // namespace engine
