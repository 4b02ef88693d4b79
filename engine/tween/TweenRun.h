#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/core/Callback.h"

namespace engine {

constexpr int KForever = 0;

// What goes on behind a tween: its time, its passes, its callbacks. What a pass shows is left to
// the kinds: ValueRun, ShakeRun, SequenceRun.
class TweenRun : public std::enable_shared_from_this<TweenRun> {
 public:
    explicit TweenRun(const Tracked* owner);
    virtual ~TweenRun() = default;

    // ---- settings
    double delay = 0;
    int passes = 1;               // or KForever
    bool isBackAndForth = false;  // every second pass goes the way back
    std::string id;
    Callback<> onUpdate, onEnd;
    void UseRealTime();

    // ---- control
    void Pause() { _isPaused = true; }
    void Resume() { _isPaused = false; }
    void Restart();
    void Stop();      // leaves values as they are and calls nothing
    void Complete();  // as if all its time were over; an endless one ends with this pass
    bool IsRunning() const { return _state == State::Running && !_owner.IsOver(); }

    // ---- for whoever keeps its time: the frame, or the sequence that it is a step of
    void Frame();
    void PlayTo(double time);  // seconds since the start, delay and earlier passes counted
    void PlayToEnd();
    void ShowAgain(double time);  // an earlier time; calls nothing
    void BeginAnew();
    double Length() const;  // delay and all passes
    void BecomeStep() { _isStep = true; }
    bool IsStep() const { return _isStep; }

    // Times are kept to the microsecond, so that sums of them meet.
    static double Exact(double seconds);

 protected:
    virtual double PassLength() const = 0;
    virtual void Await() {}                  // still in its delay
    virtual void BeginPass() = 0;            // takes the values that it finds
    virtual void PlayPass(double time) = 0;  // on to this time of the pass
    virtual void ShowPass(double time) = 0;  // the pass as it was at this time; calls nothing
    virtual void Release() {}                // stopped, ended, or its owner is gone

    // Stops this tween if the change throws.
    void Try(const std::function<void()>& change);

    // Doesn't go on once a callback has stopped, completed or restarted the tween, or has destroyed
    // its owner: whatever led to that callback then ends.
    struct Turn {
        explicit Turn(const TweenRun& run) : run(run), number(run._turn) {}
        bool GoesOn() const { return run._turn == number && run.IsRunning(); }
        const TweenRun& run;
        int number;
    };

 private:
    enum class State { Running, Stopped, Ended };

    double Now() const;
    bool IsWayBack(int pass) const { return isBackAndForth && pass % 2 == 1; }
    bool PlayPasses(double played);

    Tracked::Life _owner;
    State _state = State::Running;
    bool _isPaused = false, _isRealTime = false, _isStep = false;
    bool _hasBegun = false, _isInPass = false;
    int _pass = 0, _turn = 0;
    double _time = 0, _lastNow = 0;
};

}  // namespace engine
