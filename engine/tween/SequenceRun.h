#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/tween/TweenRun.h"

namespace engine {

// Tweens and calls, each at its time. A call that stands at the same time as a tween's end comes
// after it; what begins at the same time begins in the order in which it was added.
class SequenceRun final : public TweenRun {
 public:
    using TweenRun::TweenRun;

    void Add(double start, std::shared_ptr<TweenRun> step);
    void AddCall(double start, std::function<void()> call);
    void Lengthen(double seconds) { _length = Exact(_length + seconds); }
    double End() const { return _length; }
    double LastStart() const { return _lastStart; }

 protected:
    double PassLength() const override { return _length; }
    void BeginPass() override;
    void PlayPass(double time) override;
    void ShowPass(double time) override;
    void Release() override;

 private:
    struct Item {
        double start = 0, end = 0;
        std::shared_ptr<TweenRun> step;  // or a call
        std::function<void()> call;
        bool isRunning = false;
    };
    void Insert(Item item);
    double NextMoment(double until) const;
    void PlayRunningSteps(double time);
    void EndSteps(double time);
    void BeginItems(double time);

    std::vector<Item> _items;  // by their start
    size_t _next = 0;          // the first that hasn't begun in this pass
    double _length = 0, _lastStart = 0;
};

}  // namespace engine
