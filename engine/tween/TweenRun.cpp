/*
 * Turns clock time into passes for all kinds of tween. Frame adds up the time passed and hands it
 * to PlayTo, which takes off the delay and lets PlayPasses begin, play and finish passes; a
 * sequence can call PlayTo for its steps itself. Since any callback may stop, complete or restart
 * the run, _turn is raised by each of these, and a Turn taken earlier then tells its holder to
 * quit.
 */
#include "engine/tween/TweenRun.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/tween/Tweens.h"

namespace engine {

TweenRun::TweenRun(const Tracked* owner) : _owner(owner->GetLife()) {
    _lastNow = Now();
}

void TweenRun::UseRealTime() {
    _isRealTime = true;
    _lastNow = Now();
}

double TweenRun::Now() const {
    auto& tweens = Tweens::Current();
    return _isRealTime ? tweens.RealNow() : tweens.GameNow();
}

double TweenRun::Exact(double seconds) {
    // Rounding to whole microseconds makes 0.1 + 0.2 equal 0.3 again, so that ends and starts can
    // be compared directly.
    return std::round(seconds * 1e6) / 1e6;
}

double TweenRun::Length() const {
    return Exact(delay + passes * PassLength());
}

void TweenRun::Frame() {
    double now = Now();
    double passed = std::max(0.0, now - _lastNow);
    // Moved on even while paused, so that Resume doesn't catch up on the time of the pause.
    _lastNow = now;
    if (_isPaused || _isStep) return;
    _time += passed;
    PlayTo(Exact(_time));
}

void TweenRun::PlayTo(double time) {
    if (!IsRunning()) return Release();
    double played = Exact(time - delay);
    if (played < 0) return Await();

    Turn turn(*this);
    bool isOver = PlayPasses(played);
    if (turn.GoesOn()) onUpdate();
    if (!isOver || !turn.GoesOn()) return;
    // The state is set before onEnd, so that a Restart from that callback stands.
    _state = State::Ended;
    Release();
    onEnd();
}

// True when the last pass is over.
bool TweenRun::PlayPasses(double played) {
    Turn turn(*this);
    double length = PassLength();
    while (turn.GoesOn()) {
        if (!_isInPass) {
            _isInPass = true;
            // Goes back to the start first, because BeginPass takes the values that it finds. A
            // way back begins nothing and reuses what the way there took.
            if (_pass > 0 && !isBackAndForth) ShowPass(0);
            if (!IsWayBack(_pass)) BeginPass();
            _hasBegun = true;
        }
        // With passes of 0.5 seconds there and back, 0.7 played is 0.2 into pass 1, which shows
        // the values of 0.3.
        double time = std::min(length, Exact(played - _pass * length));
        if (IsWayBack(_pass))
            ShowPass(length - time);
        else
            PlayPass(time);
        if (time < length || !turn.GoesOn()) return false;

        ++_pass;
        _isInPass = false;
        // Never true for KForever, which is 0, as _pass has just been raised.
        if (_pass == passes) return true;
        if (length <= 0) return false;  // passes of no length: one a frame
    }
    return false;
}

void TweenRun::PlayToEnd() {
    // An endless run gets a last pass, the current one, or the loop below would not end.
    if (passes == KForever) passes = _pass + 1;
    while (IsRunning() && _pass < passes) PlayTo(std::numeric_limits<double>::infinity());
}

void TweenRun::ShowAgain(double time) {
    if (!_hasBegun || _owner.IsOver()) return;
    double length = PassLength();
    double played = std::clamp(time - delay, 0.0, passes * length);
    // At the very end the division gives one pass too many: 1.0 played in two passes of 0.5 gives
    // 2, held to pass 1.
    int pass = length > 0 ? std::min(static_cast<int>(played / length), passes - 1) : 0;
    double inPass = played - pass * length;
    ShowPass(IsWayBack(pass) ? length - inPass : inPass);
}

void TweenRun::BeginAnew() {
    ++_turn;
    _state = State::Running;
    _isPaused = _hasBegun = _isInPass = false;
    _pass = 0;
    _time = 0;
    _lastNow = Now();
}

void TweenRun::Restart() {
    if (_owner.IsOver()) return;
    if (_hasBegun) ShowPass(0);
    BeginAnew();
    // A run that was over may have been dropped from the list; Add ignores one that is still
    // there. A step is left to its sequence.
    if (!_isStep) Tweens::Current().Add(shared_from_this());
}

void TweenRun::Stop() {
    if (_state != State::Running) return;
    ++_turn;
    _state = State::Stopped;
    Release();
}

void TweenRun::Complete() {
    if (!IsRunning()) return;
    ++_turn;
    PlayToEnd();
}

void TweenRun::Try(const std::function<void()>& change) {
    if (!_owner.IsOver() && !Guard("tween", change)) Stop();
}

}  // namespace engine
