/*
 * Plays a state machine: time moves the current state's clip on, posts its events and takes the
 * ways whose conditions hold. State changes go through Enter, which posts left and entered; their
 * callbacks may change the state again, so code after a post must not assume that it is still the
 * same. PassFrame advances the actor itself unless it is driven; then someone else calls Advance,
 * and PassFrame evens out the pose between those steps.
 */
#include "engine/animation/Actor.h"

#include <algorithm>

#include "engine/animation/Actors.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace engine {

COMPONENT(Actor) {
    it.Has("states", &Actor::SetStates);
    it.Has("speed", &Actor::SetSpeed);
    it.Has("unscaled", &Actor::SetUnscaled);
    it.Has("driven", &Actor::SetDriven);
}

void Actor::SetStates(const std::string& name) {
    SetMachine(Engine::Current().Use<Actors>().Machine(name));
}

void Actor::SetMachine(std::shared_ptr<const StateMachine> machine) {
    _machine = std::move(machine);
    _parameters.assign(_machine ? _machine->parameters.size() : 0, 0);
    // No state has been entered yet: Advance idles, while State and IsIn answer as if in state 0.
    // An actor that isn't running enters it in OnEnable.
    _state = -1;
    _now = {};
    if (_machine && IsRunning()) Enter(0, 0);
}

void Actor::OnCreate() {
    Engine::Current().Use<Actors>().Add(this);
}

void Actor::OnEnable() {
    if (!_machine) return;
    // Enabling starts again at the first state. The shifted start below is limited to clips
    // without events, because _nextEvent stays at 0 and earlier events would otherwise fire late.
    Enter(0, 0);
    // Figures that come together don't breathe together.
    if (_now.clip->loops && _now.clip->events.empty())
        _now.time = _now.clip->length * Engine::Current().Use<Actors>().NextPhase();
}

void Actor::SetNumber(std::string_view parameter, float value) {
    int index = _machine ? _machine->FindParameter(parameter) : -1;
    if (index < 0) {
        Log::Warning("{} has no animation parameter {}", Host().Path(), parameter);
        return;
    }
    _parameters[index] = value;
}

float Actor::Number(std::string_view parameter) const {
    int index = _machine ? _machine->FindParameter(parameter) : -1;
    return index < 0 ? 0 : _parameters[index];
}

const std::string& Actor::State() const {
    static const std::string none;
    return _machine ? _machine->states[std::max(_state, 0)].path : none;
}

bool Actor::IsIn(std::string_view state) const {
    return _machine && _machine->FindState(state) == std::max(_state, 0);
}

void Actor::Play(std::string_view state, float fadeSeconds) {
    int index = _machine ? _machine->FindState(state) : -1;
    if (index < 0) {
        Log::Warning("{} has no animation state {}", Host().Path(), state);
        return;
    }
    // Conditions aren't asked, and a state that is already playing starts over.
    Enter(index, fadeSeconds);
}

float Actor::Length(std::string_view state) const {
    int index = _machine ? _machine->FindState(state) : -1;
    if (index < 0) return 0;
    auto found = Find(_machine->states[index].clip);
    // Leaves out the actor's own speed: a 2-second clip found with speed 2 lasts 1 second.
    return found.clip->length / found.speed;
}

ClipSource::Found Actor::Find(const std::string& clip) const {
    // Serves when there is no source or no such clip, so that _now.clip is never null once a state
    // is entered.
    static const auto still = std::make_shared<const Clip>(Clip{"still", 1, false, {{}}, {}});
    auto source = Host().Above<ClipSource>();
    auto found = source ? source->FindClip(clip) : ClipSource::Found();
    return found.clip ? found : ClipSource::Found{still};
}

void Actor::FindClipAgain() {
    if (_state < 0) return;
    // Keeps the share played, not the seconds: 1 second into a 2-second clip becomes 1.5 seconds
    // into one of 3. Events before that point are passed over without a post.
    float played = _now.time / _now.clip->length;
    _now = {Find(_machine->states[_state].clip)};
    _now.time = played * _now.clip->length;
    auto& events = _now.clip->events;
    _nextEvent = 0;
    while (_nextEvent < events.size() && events[_nextEvent].time < _now.time) ++_nextEvent;
}

void Actor::Enter(int state, float fadeSeconds) {
    // Has to come before the fields below change, as StatePose reads them. A fade that is
    // interrupted thus goes on from the blended pose on screen.
    _from = fadeSeconds > 0 ? StatePose() : Pose();
    _fade = 0;
    _fadeLength = fadeSeconds;
    int old = std::exchange(_state, state);
    bool wasTold = std::exchange(_isTold, false);
    _now = {Find(_machine->states[state].clip)};
    _nextEvent = 0;
    _hasEnded = false;
    unsigned entry = ++_entries;

    // Either callback may lead on to yet another state.
    auto machine = _machine;
    if (wasTold) left.Post(machine->states[old].path);
    // A callback of left that entered another state has raised _entries; going on would announce a
    // state that is already over.
    if (entry != _entries) return;
    // Set before the post, so that a callback moving on at once still gets left posted for this
    // state.
    _isTold = true;
    entered.Post(machine->states[state].path);
}

void Actor::PassFrame(float seconds) {
    if (!_driven) Advance(seconds);
    // How far the driven steps have run ahead of the frames shown. With a fixed step of 0.02, a
    // frame of 0.005 leaves 0.015, by which StatePose looks back.
    _ahead = std::clamp(_ahead - seconds, 0.0f, static_cast<float>(Clock::KFixedStep));
    _impact.Advance(seconds);
}

void Actor::Advance(float seconds) {
    if (_driven) _ahead += seconds;
    _fade += seconds;
    constexpr int KMostSteps = 1000;  // a circle of ways that take no time ends here
    for (int i = 0; i < KMostSteps && _state >= 0 && IsRunning(); ++i) {
        // Ways are tried before any time is played and again after each event or end, so they are
        // taken even with no seconds left or at speed 0.
        if (TakeWay()) continue;
        // A speed of 0 must stop here, since PlayOn divides by it.
        if (seconds <= 0 || _speed <= 0) return;
        seconds = PlayOn(seconds);
    }
}

// Plays up to the next event or the end of the clip; answers the seconds that are left.
float Actor::PlayOn(float seconds) {
    auto kept = _now.clip;  // a callback may lead on, and the book be gone
    auto& clip = *kept;
    float rate = _speed * _now.speed;
    bool hasEvent = _nextEvent < clip.events.size();
    float stop = hasEvent ? clip.events[_nextEvent].time : clip.length;
    // From 0.4 to an event at 1.0 at rate 2 takes 0.3 seconds; of 0.5 given, 0.2 are left for what
    // follows.
    float needed = std::max(0.0f, stop - _now.time) / rate;
    if (needed > seconds) {
        _now.time += seconds * rate;
        return 0;
    }
    _now.time = stop;
    if (hasEvent) {
        // The index moves on before the callback runs, so a state entered there keeps its own
        // _nextEvent of 0.
        events.Post(clip.events[_nextEvent++].name);
        return seconds - needed;
    }
    // Stays true until the next Enter, also through later rounds of a loop. A clip that doesn't
    // loop hands its remaining time back once, so that Advance can try the ways waiting for the
    // end; after that it answers 0, which ends the loop there.
    bool wasAtEnd = std::exchange(_hasEnded, true);
    if (!clip.loops) return wasAtEnd ? 0 : seconds - needed;
    _now.time = 0;
    _nextEvent = 0;
    return seconds - needed;
}

bool Actor::TakeWay() {
    auto take = [this](const std::vector<StateMachine::Way>& ways, bool canStay) {
        for (auto& way : ways) {
            // Without this, a way from any state would restart its own target for as long as its
            // conditions hold.
            if (!canStay && way.to == _state) continue;
            if (!std::all_of(way.conditions.begin(), way.conditions.end(),
                             [this](auto& condition) { return Holds(condition); }))
                continue;
            // Triggers are used up only by a way that is taken, and before Enter, so that one set
            // anew by a callback isn't lost.
            for (auto& condition : way.conditions)
                if (condition.parameter >= 0 &&
                    _machine->parameters[condition.parameter].type == StateMachine::Type::Trigger)
                    _parameters[condition.parameter] = 0;
            Enter(way.to, way.fade);
            return true;
        }
        return false;
    };
    return take(_machine->fromAny, false) || take(_machine->states[_state].ways, true);
}

bool Actor::Holds(const StateMachine::Condition& condition) const {
    using Test = StateMachine::Condition::Test;
    // Answered before the lookup, because such a condition need not have a valid parameter index.
    if (condition.test == Test::Ended) return _hasEnded;
    float value = _parameters[condition.parameter];
    switch (condition.test) {
        case Test::IsNotSet:
            return value == 0;
        case Test::Equals:
            return value == condition.value;
        case Test::Above:
            return value > condition.value;
        case Test::Below:
            return value < condition.value;
        default:
            return value != 0;
    }
}

Pose Actor::StatePose() const {
    if (!_now.clip) return {};
    float time = _now.time - _ahead * _speed * _now.speed;
    // Looking back across the start of a loop lands at the end of the previous round: -0.1 in a
    // 1-second clip becomes 0.9. In the first round there is nothing before, so it stays at 0.
    if (time < 0) time = _hasEnded && _now.clip->loops ? time + _now.clip->length : 0;
    auto pose = _now.clip->At(std::max(time, 0.0f));
    float fade = std::max(_fade - _ahead, 0.0f);
    // With a fade length of 0 the test fails, which also avoids dividing by 0.
    return fade < _fadeLength ? Blend(_from, pose, fade / _fadeLength) : pose;
}

Pose Actor::CurrentPose() const {
    return _impact.On(StatePose());
}

void Actor::Recoil() {
    // The hit is laid over the pose by CurrentPose; state, events and parameters stay as they are.
    _impact.Recoil(Find("hit").clip);
}

}  // namespace engine
