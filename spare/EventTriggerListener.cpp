/*
 * Works out the kinds of touches to hear from the callbacks that are set at the moment of asking.
 * One of a group is enough: onUp alone brings in presses as well.
 */
#include "spare/EventTriggerListener.h"

namespace spare {

COMPONENT(EventTriggerListener) {}

unsigned EventTriggerListener::Hears() const {
    unsigned kinds = 0;
    if (onClick) kinds |= Clicks;
    if (onDown || onUp) kinds |= Presses;
    if (onEnter || onExit) kinds |= Hovers;
    if (onDrag || onBeginDrag || onEndDrag) kinds |= Drags;
    return kinds;
}

}  // namespace spare
