/*
 * A light handle on a SequenceRun, which holds the steps and plays them once the constructor has
 * added it to the current Tweens. The methods here only work out at which time a step or call
 * belongs and pass it on.
 */
#include "engine/tween/Sequence.h"

#include "engine/tween/SequenceRun.h"
#include "engine/tween/Tweens.h"

namespace engine {

Sequence::Sequence(const Tracked* owner) : TweenOptions(std::make_shared<SequenceRun>(owner)) {
    Tweens::Current().Add(_run);
}

// A sequence made without an owner has no run: adding to it throws, while Seconds answers 0.
SequenceRun& Sequence::Run() {
    if (!_run) throw Error("a sequence without an owner takes no steps");
    return static_cast<SequenceRun&>(*_run);
}

double Sequence::Seconds() const {
    return _run ? static_cast<const SequenceRun&>(*_run).End() : 0;
}

Sequence& Sequence::Append(Tween step) {
    return Insert(Seconds(), std::move(step));
}

// A call counts as the last one added too: after Call(0.1, ...) the joined step starts at 0.1.
Sequence& Sequence::Join(Tween step) {
    return Insert(Run().LastStart(), std::move(step));
}

Sequence& Sequence::Insert(double at, Tween step) {
    // The run moves from the tween into the sequence; an empty tween is passed over.
    if (step._run) Run().Add(at, std::move(step._run));
    return *this;
}

Sequence& Sequence::Wait(double seconds) {
    Run().Lengthen(seconds);
    return *this;
}

void Sequence::AddCall(double at, std::function<void()> call) {
    Run().AddCall(at, std::move(call));
}

}  // namespace engine
