/*
 * Holds steps and calls sorted by start and plays them moment by moment. _next parts the items
 * that have begun from those that wait, and isRunning marks the begun steps that haven't ended. At
 * each moment running steps move on, finished ones end, and then new items begin. Steps and calls
 * may run foreign code, so the loops ask their Turn before going on.
 */
#include "engine/tween/SequenceRun.h"

#include <algorithm>

#include "engine/core/Error.h"

namespace engine {

void SequenceRun::Add(double start, std::shared_ptr<TweenRun> step) {
    // Its end would never come, and the sequence needs one for its own length.
    if (step->passes == KForever) throw Error("a step of a sequence can't go on forever");
    step->BecomeStep();
    start = Exact(start);
    double end = Exact(start + step->Length());
    Insert({start, end, std::move(step), {}});
}

void SequenceRun::AddCall(double start, std::function<void()> call) {
    Insert({Exact(start), Exact(start), nullptr, std::move(call)});
}

void SequenceRun::Insert(Item item) {
    _lastStart = item.start;
    _length = std::max(_length, item.end);
    // Finds the place behind items of equal start, which keeps the order of adding. The search
    // begins at _next, so begun items keep their indexes.
    auto later = std::upper_bound(
        _items.begin() + static_cast<std::ptrdiff_t>(_next), _items.end(), item,
        [](const Item& one, const Item& other) { return one.start < other.start; });
    _items.insert(later, std::move(item));
}

void SequenceRun::BeginPass() {
    _next = 0;
    for (auto& item : _items) {
        item.isRunning = false;
        if (item.step) item.step->BeginAnew();
    }
}

// Goes from moment to moment, so that each call finds everything as it is at its time, also when
// one frame passes several.
void SequenceRun::PlayPass(double until) {
    Turn turn(*this);
    for (double moment = 0; turn.GoesOn();) {
        moment = NextMoment(until);
        PlayRunningSteps(moment);
        if (turn.GoesOn()) EndSteps(moment);
        if (turn.GoesOn()) BeginItems(moment);
        // Reaching `until` isn't enough, as something may have become due just then. A step of no
        // length that begins at `until` also ends there, and takes one more round to end.
        if (moment >= until && NextMoment(until + 1) > until) return;
    }
}

double SequenceRun::NextMoment(double until) const {
    double moment = until;
    if (_next < _items.size()) moment = std::min(moment, _items[_next].start);
    for (size_t i = 0; i < _next; ++i)
        if (_items[i].isRunning) moment = std::min(moment, _items[i].end);
    return moment;
}

void SequenceRun::PlayRunningSteps(double time) {
    Turn turn(*this);
    // Steps that end by now are left to EndSteps. The copied pointer keeps a step alive while it
    // plays, even if the list changes meanwhile.
    for (size_t i = 0; i < _next && turn.GoesOn(); ++i)
        if (_items[i].isRunning && _items[i].end > time)
            std::shared_ptr(_items[i].step)->PlayTo(time - _items[i].start);
}

void SequenceRun::EndSteps(double time) {
    Turn turn(*this);
    for (size_t i = 0; i < _next && turn.GoesOn(); ++i) {
        if (!_items[i].isRunning || _items[i].end > time) continue;
        // Cleared first, so that the step already counts as ended while its last values are set.
        _items[i].isRunning = false;
        std::shared_ptr(_items[i].step)->PlayToEnd();
    }
}

void SequenceRun::BeginItems(double time) {
    Turn turn(*this);
    while (turn.GoesOn() && _next < _items.size() && _items[_next].start <= time) {
        // _next moves on before the item runs, so whatever the item adds is sorted in behind it.
        // The call is copied below because such an addition may move the items in memory.
        auto& item = _items[_next++];
        item.isRunning = item.step != nullptr;
        if (auto step = item.step)
            step->PlayTo(0);
        else
            Guard("sequence", std::function(item.call));
    }
}

// What comes later is put back to its start, the last first; then what has been by that time.
void SequenceRun::ShowPass(double time) {
    // Where two later steps change the same value, the earlier one is put back last and its start
    // is what remains.
    for (size_t i = _items.size(); i-- > 0;)
        if (_items[i].step && _items[i].start > time) _items[i].step->ShowAgain(0);
    // Forwards here, so that the step that began last has the final say. The time may lie past a
    // step's end: one from 0 to 0.3 gets 0.5 at 0.5.
    for (auto& item : _items)
        if (item.step && item.start <= time) item.step->ShowAgain(time - item.start);
}

void SequenceRun::Release() {
    for (auto& item : _items) {
        item.isRunning = false;
        if (item.step) item.step->Stop();
    }
}

}  // namespace engine
