#pragma once

#include "engine/tween/Tween.h"

namespace engine {

class SequenceRun;

// Tweens and calls, each at its own time:
//
//     Sequence(this)
//         .Append(Tween::Scale(_chest, 1.1, 0.3))
//         .Append(Tween::Scale(_chest, 1, 0.1))
//         .Insert(0, Tween::Number(this, 0, 1, 0.4, &ChestUI::SetGlow))
//         .Call(0.4, [this] { ShowLoot(); })
//         .Id("Chest");
//
// It starts by itself and ends with its owner, for whom the calls are made. A step takes the value
// that it finds when its time comes. What stands at the same time runs in the order in which it was
// added, after what ends then. On the way back of BackAndForth nothing is called.
class Sequence : public TweenOptions<Sequence> {
 public:
    Sequence() = default;
    explicit Sequence(const Tracked* owner);
    template <class T>
    explicit Sequence(const Ref<T>& owner) : Sequence(&*owner) {}

    // After all that there is; together with what was added last; or at a time, in seconds.
    Sequence& Append(Tween step);
    Sequence& Join(Tween step);
    Sequence& Insert(double at, Tween step);
    Sequence& Wait(double seconds);

    // The call at a time, or after all that there is.
    template <class Function>
    Sequence& Call(double at, Function call) {
        AddCall(at, std::move(call));
        return *this;
    }
    template <class Function>
    Sequence& Call(Function call) {
        AddCall(Seconds(), std::move(call));
        return *this;
    }

    // How long it is by now.
    double Seconds() const;

 private:
    void AddCall(double at, std::function<void()> call);
    SequenceRun& Run();
};

}  // namespace engine
