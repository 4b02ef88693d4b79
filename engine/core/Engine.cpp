/*
 * Runs the game frame by frame: Frame sets the clock, then goes through the stages, with the
 * fixed-step stages repeated until game time is caught up. A stage first starts waiting
 * components, then calls its hooks or resumes its routines, then runs the work added by At.
 * Components removed during a frame stay in memory until its Free stage, so the lists can be
 * walked by index while hooks add and remove. Other threads reach the loop through Hand, whose
 * list has its own lock.
 */
#include "engine/core/Engine.h"

#include <algorithm>
#include <cmath>
#include <mutex>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/TypeName.h"

namespace engine {
namespace {

Engine* theEngine = nullptr;
constexpr double KLongestFrame = 0.1;

std::mutex theHandedLock;
std::vector<std::function<void()>> theHandedWork;

}  // namespace

Engine::Engine() {
    if (theEngine) throw Error("there is an engine already");
    theEngine = this;
    Clock::_delta = Clock::_unscaledDelta = Clock::_stillDelta = 0;
    Clock::_scale = 1;
    Clock::_gameTime = Clock::_realTime = 0;
    Clock::_frame = 0;
    ForgetFaults();
    _root = std::make_unique<Node>("Root");
    _root->_isRoot = _root->_shown = true;
}

Engine::~Engine() {
    // Children go first, while Current still works and the systems exist for their hooks. Systems
    // then end in the reverse order of being made, so one that another used in its constructor
    // outlives it.
    _root->DestroyChildren();
    Routines::Clear();
    while (!_madeSystems.empty()) {
        _systems.erase(_madeSystems.back());
        _madeSystems.pop_back();
    }
    _deadNodes.clear();
    _deadComponents.clear();
    _root.reset();
    std::lock_guard lock(theHandedLock);
    theHandedWork.clear();
    theEngine = nullptr;
}

Engine& Engine::Current() {
    if (!theEngine) throw Error("there is no engine");
    return *theEngine;
}

void Engine::Frame(double realSeconds) {
    // A frame of 0.25 seconds at scale 0.5 adds 0.25 to real time, but counts as 0.1 unscaled and
    // 0.05 of game time.
    double counted = std::clamp(realSeconds, 0.0, KLongestFrame);
    Clock::_realTime += std::max(realSeconds, 0.0);
    Clock::_unscaledDelta = static_cast<float>(counted);
    Clock::_delta = static_cast<float>(counted * Clock::_scale);
    Clock::_stillDelta = Clock::_scale > 0 ? 0 : Clock::_unscaledDelta;
    const double begin = Clock::_gameTime;
    // Kept because a hook may change the scale after this frame's time was reckoned with it.
    const float scale = Clock::_scale;
    Clock::_gameTime += counted * scale;
    ++Clock::_frame;

    RunStage(Stage::Input);
    RunFixedSteps();
    if (scale > 0 && Clock::_scale == 0) StopTime(begin, scale);
    for (int stage = static_cast<int>(Stage::StillSteps); stage < static_cast<int>(Stage::Count);
         ++stage)
        RunStage(static_cast<Stage>(stage));
}

void Engine::RunFor(double seconds, double frameSeconds) {
    int frames = static_cast<int>(std::lround(seconds / frameSeconds));
    for (int i = 0; i < frames; ++i) Frame(frameSeconds);
}

void Engine::RunFixedSteps() {
    constexpr double KRounding = 1e-6;
    // The small addition keeps a sum just below a multiple, such as 0.0399999999, from losing its
    // second step.
    auto due = static_cast<int64_t>(Clock::_gameTime / Clock::KFixedStep + KRounding);
    if (_fixedStepsDone >= due) return;

    // Inside a step the clock shows the step's own time and length; the frame's values come back
    // after the loop.
    double gameTime = std::exchange(Clock::_gameTime, 0);
    float delta = std::exchange(Clock::_delta, static_cast<float>(Clock::KFixedStep));
    // A step that sets the scale to 0 ends the loop with steps still due; StopTime then takes game
    // time back to match.
    while (_fixedStepsDone < due && Clock::_scale > 0) {
        Clock::_gameTime = static_cast<double>(++_fixedStepsDone) * Clock::KFixedStep;
        for (Stage stage : {Stage::FixedStep, Stage::Agents, Stage::Physics, Stage::FixedWaits})
            RunStage(stage);
    }
    Clock::_gameTime = gameTime;
    Clock::_delta = delta;
}

// Somebody has stopped time since the frame began: it stands at the last step.
void Engine::StopTime(double frameBegin, float scale) {
    double last = static_cast<double>(_fixedStepsDone) * Clock::KFixedStep;
    // Take a frame from 0.05 to 0.15 at scale 2, stopped in the step at 0.08: delta is 0.03, and
    // the 0.07 of game time left over is 0.035 real seconds. Stopped before its first step, the
    // frame gets a delta of 0.
    double stop = std::max(frameBegin, last);
    Clock::_stillDelta = static_cast<float>((Clock::_gameTime - stop) / scale);
    Clock::_delta = static_cast<float>(stop - frameBegin);
    Clock::_gameTime = stop;
}

void Engine::RunStage(Stage stage) {
    StartWaiting();
    switch (stage) {
        case Stage::FixedStep:
            CallHooks(_fixedSteps, &Component::OnFixedStep);
            break;
        case Stage::FixedWaits:
            Routines::Resume({Wait::Kind::FixedStep});
            break;
        case Stage::Update:
            CallHooks(_updates, &Component::OnUpdate);
            break;
        case Stage::Routines:
            Routines::Resume({Wait::Kind::Frame, Wait::Kind::GameTime, Wait::Kind::RealTime,
                              Wait::Kind::Condition});
            break;
        case Stage::LateUpdate:
            CallHooks(_lateUpdates, &Component::OnLateUpdate);
            break;
        case Stage::EndOfFrame:
            Routines::Resume({Wait::Kind::EndOfFrame});
            break;
        default:
            break;
    }

    auto& all = _work[static_cast<int>(stage)];
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        if (all[i].owner.IsOver()) continue;
        // A copy, as the work may call At and so move the list. What it adds to this stage waits
        // for the stage's next run.
        auto run = all[i].run;
        Guard("frame", run);
    }

    if (stage == Stage::Input) {
        std::vector<std::function<void()>> handed;
        {
            std::lock_guard lock(theHandedLock);
            // Swapped out under the lock and run without it, so that work may itself call Hand;
            // what it hands over runs in the next frame.
            handed.swap(theHandedWork);
        }
        for (auto& work : handed) Guard("handed work", work);
    }
    if (stage == Stage::Free) Free();
}

// A start step may itself need others to be started, and come back here.
void Engine::StartWaiting() {
    while (!_waitingForStart.empty()) {
        auto component = _waitingForStart.front();
        _waitingForStart.pop_front();
        // One that stopped running is dropped here and queued again by RefreshRunning; one that
        // was queued twice is started once.
        if (!component || !component->_running || component->_started) continue;
        component->_started = true;
        component->Call(&Component::OnStart, " started");
    }
}

void Engine::CallHooks(std::vector<Ref<Component>>& components, void (Component::*hook)()) {
    for (size_t i = 0, count = components.size(); i < count; ++i) {
        Component* component = components[i].Get();
        if (!component || !component->_running || !component->_started) continue;
        try {
            (component->*hook)();
        } catch (...) {
            Guard(TypeName(typeid(*component)), [] { throw; });
        }
    }
}

void Engine::Free() {
    for (auto& node : std::exchange(_doomedNodes, {}))
        if (node) node->Destroy();
    Routines::DropOrphans();
    if (_deadNodes.empty() && _deadComponents.empty()) return;
    for (auto list : {&_fixedSteps, &_updates, &_lateUpdates})
        std::erase_if(*list, [](const Ref<Component>& component) { return !component; });
    for (auto& work : _work)
        std::erase_if(work, [](const Work& one) { return one.owner.IsOver(); });
    // What ends now may end more, which the next frame frees.
    auto nodes = std::exchange(_deadNodes, {});
    auto components = std::exchange(_deadComponents, {});
}

void Engine::At(Stage stage, const Tracked* owner, std::function<void()> work) {
    _work[static_cast<int>(stage)].push_back({owner->GetLife(), std::move(work)});
}

void Engine::Hand(std::function<void()> work) {
    std::lock_guard lock(theHandedLock);
    theHandedWork.push_back(std::move(work));
}

void Engine::Tell(const std::function<void(Component&)>& tell) {
    for (auto& component : _root->AllBelow<Component>(Search::ShownOnly)) {
        // A component told earlier may have ended or disabled this one.
        if (!component || !component->IsRunning()) continue;
        Guard(TypeName(typeid(*component)), [&] { tell(*component); });
    }
}

void Engine::Pause(bool paused) {
    Tell([paused](Component& component) { component.OnPause(paused); });
}

void Engine::Focus(bool focused) {
    Tell([focused](Component& component) { component.OnFocus(focused); });
}

void Engine::Quit() {
    // Set before the telling, so OnQuit finds IsQuitting true, and a second Quit tells nobody.
    if (std::exchange(_quitting, true)) return;
    Tell([](Component& component) { component.OnQuit(); });
}

}  // namespace engine
