#include "boot/story/StoryPose.h"

#include "engine/animation/Actor.h"

namespace boot {

using namespace engine;

COMPONENT(StoryPose) {
    it.Has("state", &StoryPose::SetState);
}

Routine StoryPose::Repeat() {
    const auto actor = Need<Actor>("");
    while (true) {
        actor->Play(_state, 0.06f);
        co_await RealSeconds(std::max(actor->Length(_state), 0.1f) + 0.6);
    }
}

}  // namespace boot
