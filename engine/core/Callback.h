#pragma once

#include <functional>
#include <memory>

#include "engine/core/Log.h"
#include "engine/core/Routine.h"
#include "engine/core/Tracked.h"

namespace engine {

// A function together with the object that it works for. Once that owner is gone the call is
// skipped; what the function throws is logged and ends this call only.
//     Callback<int>(this, &MailUI::OnRow)      Callback<int>(this, [this](int row) { ... })
// A function that doesn't care for the arguments may take none. A member function may be a routine,
// which then runs as long as its owner lives.
template <class... Args>
class Callback {
 public:
    Callback() = default;

    template <class Owner, class Function>
    Callback(Owner* owner, Function function)
        : _owner(static_cast<const Tracked*>(owner)->GetLife()) {
        if constexpr (std::is_invocable_v<Function, Args...>) {
            NoRoutine<std::invoke_result_t<Function, Args...>>();
            Keep(std::move(function));
        } else if constexpr (std::is_invocable_v<Function>) {
            NoRoutine<std::invoke_result_t<Function>>();
            Keep([function = std::move(function)](const Args&...) mutable { function(); });
        } else if constexpr (std::is_invocable_v<Function, Owner*, Args...>) {
            Keep([owner, function](Args... args) { Do(owner, function, args...); });
        } else {
            Keep([owner, function](const Args&...) { Do(owner, function); });
        }
    }

    explicit operator bool() const { return _function && !_owner.IsOver(); }

    void operator()(Args... args) const {
        Guard("callback", [&] { CallUnguarded(args...); });
    }
    // For callers that have to know of an error: it reaches them.
    void CallUnguarded(Args... args) const {
        if (!*this) return;
        auto function = _function;  // it may replace this very callback
        (*function)(args...);
    }

    bool IsOwnedBy(const Tracked* owner) const {
        return _owner.slot == owner->GetLife().slot && _owner.serial == owner->GetLife().serial;
    }

 private:
    template <class Function>
    void Keep(Function function) {
        _function = std::make_shared<std::function<void(Args...)>>(std::move(function));
    }
    template <class Owner, class Method, class... Given>
    static void Do(Owner* owner, Method method, Given&&... given) {
        if constexpr (std::is_same_v<std::invoke_result_t<Method, Owner*, Given...>, Routine>)
            Routines::Start(owner, (owner->*method)(std::forward<Given>(given)...));
        else
            (owner->*method)(std::forward<Given>(given)...);
    }
    template <class Result>
    static void NoRoutine() {
        static_assert(!std::is_same_v<Result, Routine>,
                      "write a member function: a routine doesn't keep what a lambda captures");
    }

    Tracked::Life _owner;
    std::shared_ptr<std::function<void(Args...)>> _function;
};

}  // namespace engine
