#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Clip.h"
#include "engine/animation/Impact.h"
#include "engine/animation/StateMachine.h"
#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace engine {

// What an actor moves, on its node or above it: it knows the clips.
class ClipSource {
 public:
    struct Found {
        std::shared_ptr<const Clip> clip;
        float speed = 1;
    };
    virtual ~ClipSource() = default;
    virtual Found FindClip(std::string_view name) const = 0;
};

// Plays the states of a state machine, with and without a display: in the frame's animation stage,
// or in the steps of an owner.
//
//     actor->Set("Attack", true);
//     actor->events.Add(this, [this](const std::string& event) { if (event == "hit") Strike(); });
class Actor : public Component {
 public:
    // The state machine "puppets/NAME.states" among the assets.
    void SetStates(const std::string& name);
    void SetMachine(std::shared_ptr<const StateMachine> machine);

    // ---- parameters; an unknown one is one line in the log and reads 0
    void Set(std::string_view parameter, bool value) { SetNumber(parameter, value); }
    void Set(std::string_view parameter, int value) { SetNumber(parameter, float(value)); }
    void Set(std::string_view parameter, float value) { SetNumber(parameter, value); }
    bool IsSet(std::string_view parameter) const { return Number(parameter) != 0; }
    float Number(std::string_view parameter) const;
    void Trigger(std::string_view parameter) { SetNumber(parameter, 1); }

    // ---- states, by full path ("Base Layer.Idle") or name alone
    const std::string& State() const;
    bool IsIn(std::string_view state) const;
    // Goes there now, cross-fading in so many seconds; the same state begins anew.
    void Play(std::string_view state, float fadeSeconds = 0);

    // The figure has changed: the state goes on with that one's clip.
    void FindClipAgain();

    // ---- time
    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed > 0 ? speed : 0; }
    // Plays on while game time stands still.
    void SetUnscaled(bool unscaled) { _unscaled = unscaled; }
    // Seconds that the clip of a state takes at speed 1; 0 for an unknown state.
    float Length(std::string_view state) const;
    bool IsUnscaled() const { return _unscaled; }
    // Frames don't move it any more, only its owner does, by fixed steps: so its events come in the
    // same step whatever the frames do. What is shown between two steps stays smooth.
    void SetDriven(bool driven) { _driven = driven; }
    void Advance(float seconds);

    // ---- how the figure looks now
    Pose CurrentPose() const;
    // A blow, seen only: the clip goes on meanwhile, with its events. It stands still for a moment
    // ("a stop"), and the struck one tips back.
    void Halt(float seconds) { _impact.Halt(CurrentPose(), seconds); }
    void Recoil();

    // ---- what others hear, each with its argument
    Signal<const std::string&> events;   // a clip's event: "wind", "hit", "end"
    Signal<const std::string&> entered;  // a state's full path
    Signal<const std::string&> left;

    void OnCreate() override;
    void OnEnable() override;

 private:
    friend class Actors;
    struct Part : ClipSource::Found {
        float time = 0;
    };

    void PassFrame(float seconds);
    Pose StatePose() const;

    void SetNumber(std::string_view parameter, float value);
    void Enter(int state, float fadeSeconds);
    bool TakeWay();
    bool Holds(const StateMachine::Condition& condition) const;
    float PlayOn(float seconds);
    ClipSource::Found Find(const std::string& clip) const;

    std::shared_ptr<const StateMachine> _machine;
    std::vector<float> _parameters;
    int _state = -1;
    bool _isTold = false;   // others know that it was entered
    unsigned _entries = 0;  // counts them, so that a callback that leads on is noticed
    Part _now;
    size_t _nextEvent = 0;
    bool _hasEnded = false;  // played to the end at least once

    Pose _from;  // what is left of the states before, while fading
    float _fade = 0, _fadeLength = 0;

    float _speed = 1;
    bool _unscaled = false, _driven = false;
    float _ahead = 0;  // seconds by which the last step is ahead of what is shown
    Impact _impact;
};

}  // namespace engine
