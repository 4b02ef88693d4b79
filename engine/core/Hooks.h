#pragma once

#include <type_traits>

namespace engine {

class Component;

// The hooks that a class overrides, so that the frame calls no empty ones.
enum Hook : unsigned { FixedStepHook = 1, UpdateHook = 2, LateUpdateHook = 4 };

template <class T>
constexpr unsigned HooksOf() {
    unsigned hooks = 0;
    if (!std::is_same_v<decltype(&T::OnFixedStep), void (Component::*)()>) hooks |= FixedStepHook;
    if (!std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>) hooks |= UpdateHook;
    if (!std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>) hooks |= LateUpdateHook;
    return hooks;
}

}  // namespace engine
