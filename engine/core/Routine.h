#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <utility>

#include "engine/core/Tracked.h"

namespace engine {

class RoutineRun;

// What a routine has beside its own variables.
struct RoutinePromise {
    RoutineRun* run = nullptr;
    std::coroutine_handle<> caller;
    std::exception_ptr error;

    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Final {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> self) noexcept {
            return self.promise().End();
        }
        void await_resume() noexcept {}
    };
    Final final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
    std::coroutine_handle<> End() noexcept;  // who goes on now

 protected:
    void Rethrow() const {
        if (error) std::rethrow_exception(error);
    }
};

template <class Value>
struct RoutineResult : RoutinePromise {
    std::optional<Value> value;
    void return_value(Value given) { value = std::move(given); }
    Value Take() {
        Rethrow();
        return std::move(*value);
    }
};
template <>
struct RoutineResult<void> : RoutinePromise {
    void return_void() {}
    void Take() { Rethrow(); }
};

// A routine at one of its waits. What is awaited gets this.
struct RoutineHandle {
    template <class Promise>
    RoutineHandle(std::coroutine_handle<Promise> routine)
        : place(routine), run(routine.promise().run) {}
    std::coroutine_handle<> place;
    RoutineRun* run;
};

// Something that goes on over several frames, written as one function:
//
//     Routine HubUI::ShowLoot() {
//         co_await Seconds(0.5);            // game time
//         co_await Until([this] { return _isLoaded; });
//         int taken = co_await AskForLoot();     // another routine: RoutineOf<int>
//     }
//     Run(ShowLoot());                      // see Component
//     OnClick("BtnLoot", &HubUI::ShowLoot); // so does each callback that is a member function
//
// It runs up to its first wait inside the call that starts it. Parameters are kept, but not what a
// reference or a lambda's capture refers to: give a lambda's values as parameters or write a member
// function.
template <class Value>
class [[nodiscard]] RoutineOf {
 public:
    struct promise_type : RoutineResult<Value> {
        RoutineOf get_return_object() {
            return RoutineOf(std::coroutine_handle<promise_type>::from_promise(*this));
        }
    };

    RoutineOf(RoutineOf&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    RoutineOf& operator=(RoutineOf&&) = delete;
    ~RoutineOf() {
        if (_handle) _handle.destroy();
    }

    // Awaiting a routine runs it inside the caller; what it throws reaches the caller.
    bool await_ready() const { return false; }
    std::coroutine_handle<> await_suspend(RoutineHandle caller) {
        _handle.promise().caller = caller.place;
        _handle.promise().run = caller.run;
        return _handle;
    }
    Value await_resume() const { return _handle.promise().Take(); }

 private:
    friend class Routines;
    explicit RoutineOf(std::coroutine_handle<promise_type> handle) : _handle(handle) {}
    std::coroutine_handle<promise_type> _handle;
};
using Routine = RoutineOf<void>;

// What a routine waits for.
struct Wait {
    enum class Kind { Frame, EndOfFrame, FixedStep, Steps, GameTime, RealTime, Condition, Call };
    Kind kind;
    double seconds = 0;
    std::function<bool()> condition = {};

    bool await_ready() const { return false; }
    void await_suspend(RoutineHandle routine) const;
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

// For what comes at a time of its own, like the answer of a server: the routine that waits goes on
// inside the call, ahead of whatever follows there. Only the first call counts, and none for a
// routine that has ended.
class RoutineCall {
 public:
    RoutineCall() = default;
    explicit RoutineCall(RoutineHandle waiting);
    RoutineCall(RoutineCall&&) = default;
    RoutineCall& operator=(RoutineCall&&) = default;
    void operator()();

 private:
    std::weak_ptr<RoutineRun> _run;
};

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
    // When the routine began that asks, if it is one of this owner; else now.
    static int64_t BeganInFrame(const Tracked& owner);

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
