/*
 * Opens and closes one step of the fight's time, with the put-off work run last.
 */
#include "battle/flow/Steps.h"

#include <utility>

#include "engine/core/Log.h"

namespace battle {

void Steps::Begin(bool isStill) {
    _isStill = isStill;
    if (!isStill) _time.Begin();
    _realTime.Begin();
}

void Steps::End() {
    _realTime.End();  // resumes what waits for either
    // By index, as work may call AtEnd and move the list's storage.
    for (size_t i = 0; i < _atEnd.size(); ++i) {
        auto work = std::move(_atEnd[i]);
        engine::Guard("end of a step", work);
    }
    _atEnd.clear();
}

}  // namespace battle
