#pragma once

#include "engine/core/Routine.h"

namespace engine {

// Time that its owner counts in fixed steps. Routines wait for it as they wait for the clock, and
// go on in the same step whatever the frames do:
//
//     _time.Begin();               // a step begins
//     MoveEverybody();
//     _time.End();                 // resumes the routines that are due
//
//     co_await _time.Steps(25);    // in a routine
//
// What waits for a time that has gone waits for ever.
class StepTime : public Tracked {
 public:
    void Begin() { ++_now; }
    // In the order in which their waits began.
    void End() { Routines::Resume({Wait::Kind::Steps}); }
    // Steps that have begun so far.
    int64_t Now() const { return _now; }

    // So many steps, at least the next one.
    Wait Steps(int64_t count) const;
    // Seconds at the pace of the steps.
    Wait For(double seconds) const;

 private:
    int64_t _now = 0;
};

}  // namespace engine
