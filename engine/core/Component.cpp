/*
 * Turns a component's flags and its node's visibility into one running state, and calls the hooks
 * as that state changes. SetEnabled, Remove and Creation lead to RefreshRunning, which queues a
 * first start with the engine; Engine::StartWaiting makes it later. The hooks here go through
 * Call, so one that throws doesn't stop its caller.
 */
#include "engine/core/Component.h"

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/TypeName.h"

namespace engine {

Component::Component() = default;

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    RefreshRunning();
}

void Component::RefreshRunning() {
    bool running = _created && _enabled && _host->_shown && IsAlive();
    if (running == _running) return;
    // Stored before the hooks run, so that a hook which calls SetEnabled comes back here with the
    // new state.
    _running = running;
    if (!running) {
        if (_hasShownRoutines) Routines::EndShownOnly(this);
        Call(&Component::OnDisable, " disabled");
        return;
    }
    if (!_started) Engine::Current()._waitingForStart.push_back(this);
    Call(&Component::OnEnable, " enabled");
}

// Forms run thousands of hooks when they open: the name is made for those that throw.
void Component::Call(void (Component::*hook)(), const char* when) {
    try {
        (this->*hook)();
    } catch (...) {
        // Still inside the handler, so the bare throw hands Guard the same exception again.
        Guard(TypeName(typeid(*this)) + when, [] { throw; });
    }
}

void Component::Remove() {
    if (!IsAlive() || _host->_dying) return;
    auto& all = _host->_components;
    for (size_t i = 0; i < all.size(); ++i) {
        if (all[i].get() != this) continue;
        // Taken off the list before the hooks, which may change it, and kept until the engine's
        // Free stage, since the caller may be one of its own methods.
        auto self = std::move(all[i]);
        all.erase(all.begin() + static_cast<std::ptrdiff_t>(i));
        SetEnabled(false);
        if (_created) Call(&Component::OnDestroy, " destroyed");
        Expire();
        Engine::Current()._deadComponents.push_back(std::move(self));
        return;
    }
}

RoutineRef Component::Run(Routine routine) {
    return Routines::Start(this, std::move(routine));
}

RoutineRef Component::RunWhileShown(Routine routine) {
    if (!IsRunning()) return {};
    _hasShownRoutines = true;
    return Routines::Start(this, this, std::move(routine));
}

RoutineRef Component::After(double gameSeconds, std::function<void()> call) {
    return Routines::After(this, gameSeconds, std::move(call));
}

RoutineRef Component::AfterReal(double realSeconds, std::function<void()> call) {
    return Routines::AfterReal(this, realSeconds, std::move(call));
}

RoutineRef Component::Every(double gameSeconds, std::function<void()> call) {
    return Routines::Every(this, gameSeconds, std::move(call));
}

void ThrowMissing(const Node& from, std::string_view path, const std::type_info& type) {
    throw Error("{}: {} has no {} at '{}'", from.Source(), from.Path(), TypeName(type), path);
}

}  // namespace engine
