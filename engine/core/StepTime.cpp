/*
 * Makes waits that end after a number of fixed steps.
 */
#include "engine/core/StepTime.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"

namespace engine {

Wait StepTime::Steps(int64_t count) const {
    int64_t due = _now + std::max<int64_t>(count, 1);
    // Checks the life before reading _now, which is gone once this object is destroyed.
    return {Wait::Kind::Steps, 0,
            [this, life = GetLife(), due] { return !life.IsOver() && _now >= due; }};
}

Wait StepTime::For(double seconds) const {
    return Steps(std::llround(seconds / Clock::KFixedStep));
}

}  // namespace engine
