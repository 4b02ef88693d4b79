#pragma once

#include <memory>
#include <string_view>

#include "engine/tween/TweenRun.h"

namespace engine {

// What tweens and sequences have in common: first how they run, then what can be done with them
// while they do. An empty one (a member that nothing was started for yet) ignores all of it.
template <class Self>
class TweenOptions {
 public:
    // ---- how it runs
    Self& Delay(double seconds) {
        if (_run) _run->delay = TweenRun::Exact(seconds);
        return Me();
    }
    // So many passes, each from the start.
    Self& Repeat(int passes = KForever) {
        if (_run) _run->passes = passes;
        return Me();
    }
    // So many passes, there and back in turn: 2 end where they began.
    Self& BackAndForth(int passes = KForever) {
        if (_run) _run->isBackAndForth = true;
        return Repeat(passes);
    }
    // Goes on while game time stands still or runs fast.
    Self& RealTime() {
        if (_run) _run->UseRealTime();
        return Me();
    }
    // A name by which it can be stopped. Any number of tweens may share one.
    Self& Id(std::string_view id) {
        if (_run) _run->id = id;
        return Me();
    }
    // Each frame, once the new values are set.
    template <class Owner, class Function>
    Self& OnUpdate(Owner* owner, Function function) {
        if (_run) _run->onUpdate = Callback<>(owner, std::move(function));
        return Me();
    }
    // Once all passes are over; not when it is stopped.
    template <class Owner, class Function>
    Self& OnEnd(Owner* owner, Function function) {
        if (_run) _run->onEnd = Callback<>(owner, std::move(function));
        return Me();
    }

    // ---- while it runs
    bool IsRunning() const { return _run && _run->IsRunning(); }
    // Leaves the values as they are and calls nothing. Only a shake puts its node back.
    void Stop() {
        if (_run) _run->Stop();
    }
    // Goes to the end at once, with all callbacks on the way.
    void Complete() {
        if (_run) _run->Complete();
    }
    void Pause() {
        if (_run) _run->Pause();
    }
    void Resume() {
        if (_run) _run->Resume();
    }
    // Puts the values back to where it began and plays it again, also when it was over.
    void Restart() {
        if (_run) _run->Restart();
    }

 protected:
    TweenOptions() = default;
    explicit TweenOptions(std::shared_ptr<TweenRun> run) : _run(std::move(run)) {}
    Self& Me() { return static_cast<Self&>(*this); }

    std::shared_ptr<TweenRun> _run;
};

}  // namespace engine
