#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <initializer_list>
#include <memory>
#include <utility>

#include "engine/core/Tracked.h"

namespace engine {

class RoutineRun;

// Something that goes on over several frames, written as one function:
//
//     Routine HubUI::ShowLoot() {
//         co_await Seconds(0.5);            // game time
//         co_await Until([this] { return _isLoaded; });
//         co_await FadeIn();                // another routine
//     }
//     Run(ShowLoot());                      // see Component
//
// It runs up to its first wait inside the call that starts it. Parameters are kept; what a lambda
// captures is not, so give a lambda's values as parameters or write a member function.
class Routine {
 public:
    struct promise_type {
        RoutineRun* run = nullptr;
        std::coroutine_handle<promise_type> caller;
        std::exception_ptr error;

        Routine get_return_object() {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        struct Final {
            bool await_ready() noexcept { return false; }
            std::coroutine_handle<> await_suspend(
                std::coroutine_handle<promise_type> self) noexcept;
            void await_resume() noexcept {}
        };
        Final final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (_handle) _handle.destroy();
    }

    // Awaiting a routine runs it inside the caller; what it throws reaches the caller.
    bool await_ready() const { return false; }
    std::coroutine_handle<> await_suspend(Handle caller);
    void await_resume() const {
        if (_handle.promise().error) std::rethrow_exception(_handle.promise().error);
    }

 private:
    friend class Routines;
    explicit Routine(Handle handle) : _handle(handle) {}
    Handle _handle;
};

// What a routine waits for.
struct Wait {
    enum class Kind { Frame, EndOfFrame, FixedStep, Steps, GameTime, RealTime, Condition };
    Kind kind;
    double seconds = 0;
    std::function<bool()> condition = {};

    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle handle);
    void await_resume() const {}
};

inline Wait NextFrame() {
    return {Wait::Kind::Frame};
}
inline Wait EndOfFrame() {
    return {Wait::Kind::EndOfFrame};
}
inline Wait NextFixedStep() {
    return {Wait::Kind::FixedStep};
}
inline Wait Seconds(double gameSeconds) {
    return {Wait::Kind::GameTime, gameSeconds};
}
inline Wait RealSeconds(double seconds) {
    return {Wait::Kind::RealTime, seconds};
}
// Asked once a frame, first in the next one. What the condition throws ends the routine.
inline Wait Until(std::function<bool()> condition) {
    return {Wait::Kind::Condition, 0, std::move(condition)};
}

// A started routine: to stop it, or to wait for its end from another one.
class RoutineRef {
 public:
    RoutineRef() = default;
    explicit RoutineRef(std::shared_ptr<RoutineRun> run) : _run(std::move(run)) {}
    bool IsRunning() const;
    void Stop();
    Wait Ended() const {
        return Until([ref = *this] { return !ref.IsRunning(); });
    }

 private:
    std::shared_ptr<RoutineRun> _run;
};

// Starts routines and resumes them in the order in which their waits began. Objects start theirs
// with Component::Run; managers that are no components use this.
class Routines {
 public:
    static RoutineRef Start(const Tracked* owner, Routine routine);
    static RoutineRef After(const Tracked* owner, double gameSeconds, std::function<void()> call);
    static RoutineRef AfterReal(const Tracked* owner, double realSeconds,
                                std::function<void()> call);
    static RoutineRef Every(const Tracked* owner, double gameSeconds, std::function<void()> call);

 private:
    friend class Engine;
    friend class Component;
    friend class StepTime;
    static RoutineRef Start(const Tracked* owner, const class Component* whileRunning,
                            Routine routine);
    static void Resume(std::initializer_list<Wait::Kind> kinds);
    static void EndShownOnly(const class Component* component);
    static void DropOrphans();
    static void Clear();
};

}  // namespace engine
