/*
 * Plays a story figure's animation by the name of its state. Act first resets what an earlier
 * showing may have left, then waits, then runs once or repeats an attack.
 */
#include "boot/story/StoryPose.h"

#include "engine/animation/Actor.h"

namespace boot {

using namespace engine;

COMPONENT(StoryPose) {
    it.Has("state", &StoryPose::SetState);
    it.Has("after", &StoryPose::SetAfter);
    it.Has("seconds", &StoryPose::SetSeconds);
}

Routine StoryPose::Act() {
    constexpr double KPause = 0.6;
    const auto actor = Need<Actor>("");
    actor->Set("Victory", _state == "Victory");
    actor->Set("Speed", 0.f);
    co_await RealSeconds(_after);
    if (_state == "Run") {
        actor->Set("Speed", 1.f);
        co_await RealSeconds(_seconds);
        actor->Set("Speed", 0.f);
    }
    // Has no end of its own, as _state doesn't change here; each round lasts the clip's length
    // plus the pause.
    while (_state == "Attack" || _state == "Skill") {
        actor->Play(_state, 0.06f);
        co_await RealSeconds(actor->Length(_state) + KPause);
    }
}

}  // namespace boot
