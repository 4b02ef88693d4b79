#pragma once

#include <functional>
#include <vector>

#include "engine/core/StepTime.h"

namespace battle {

// The fight's time: all that decides happens in steps of 0.02 battle seconds. While its time stands
// still (a skill's freeze, a pause) steps go on for what runs on real time.
//
//     co_await fight.steps.For(3);          // battle seconds: they rest while time stands still
//     co_await fight.steps.ForReal(0.2f);   // real seconds, counted in steps all the same
//     fight.steps.AtEnd([...] { ... });     // what empties lists, destroys units, changes the
//     place
class Steps {
 public:
    static constexpr float KStep = 0.02f;

    // ---- how long this step is, in battle seconds (none while time stands still) and in real ones
    float Time() const { return _isStill ? 0 : KStep; }
    float RealTime() const { return KStep / speed; }
    bool IsStill() const { return _isStill; }
    int64_t Now() const { return _time.Now(); }
    int64_t RealNow() const { return _realTime.Now(); }  // also those while time stood still

    // ---- for routines, which Routines::Start or a component's Run begins
    engine::Wait For(double seconds) const { return _time.For(seconds); }
    engine::Wait ForReal(double seconds) const { return _realTime.For(seconds * speed); }
    engine::Wait Next() const { return _time.Steps(1); }

    // Once everybody has had his turn and nobody walks a list any more, in this order. What it adds
    // in turn still belongs to this step.
    void AtEnd(std::function<void()> work) { _atEnd.push_back(std::move(work)); }

    // ---- for the fight, which makes them
    void Begin(bool isStill);
    void End();

    float speed = 1;  // steps in 0.02 real seconds: see Pace

 private:
    engine::StepTime _time, _realTime;
    bool _isStill = false;
    std::vector<std::function<void()>> _atEnd;
};

}  // namespace battle
