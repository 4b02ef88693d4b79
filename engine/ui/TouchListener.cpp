/*
 * Works out which kinds of touch to take from the signals that have listeners, so the answer
 * changes as listeners come and go.
 */
#include "engine/ui/TouchListener.h"

namespace engine {

COMPONENT(TouchListener) {}

unsigned TouchListener::Hears() const {
    unsigned kinds = 0;
    if (!pressed.IsEmpty() || !released.IsEmpty()) kinds |= Presses;
    if (!clicked.IsEmpty()) kinds |= Clicks;
    if (!dragBegun.IsEmpty() || !dragged.IsEmpty() || !dragEnded.IsEmpty()) kinds |= Drags;
    if (!entered.IsEmpty() || !exited.IsEmpty()) kinds |= Hovers;
    return kinds;
}

}  // namespace engine
