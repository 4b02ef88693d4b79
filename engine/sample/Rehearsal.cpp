/*
 * Plays a state on the node's Actor in an endless routine.
 */
#include "engine/sample/Rehearsal.h"

#include "engine/animation/Actor.h"

namespace engine {

COMPONENT(Rehearsal) {
    it.Has("state", &Rehearsal::SetState);
    it.Has("rest", &Rehearsal::SetRest);
}

Routine Rehearsal::Repeat() {
    auto actor = Need<Actor>("");
    while (true) {
        // Both fields are read anew each round, so a change counts without a restart.
        actor->Play(_state, 0.06f);
        co_await Seconds(actor->Length(_state) + _rest);
    }
}

}  // namespace engine
