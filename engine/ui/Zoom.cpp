/*
 * Scales each member evenly to fit the widget, then tells the KeepsSize parts below.
 */
#include "engine/ui/Zoom.h"

#include <algorithm>

#include "engine/ui/KeepsSize.h"
#include "engine/ui/Members.h"

namespace engine {

COMPONENT(Zoom) {}

void Zoom::Arrange() {
    const Vec2 room = GetWidget().Size();
    if (room.x <= 0 || room.y <= 0) return;
    for (auto member : MembersOf(Host())) {
        const Vec2 times = room / member->Size();
        // Room 200 by 100 and a member 100 by 100 give 2 and 1; 1 fits.
        member->Host().SetLocalScale(std::min(times.x, times.y));
    }
    for (auto& part : Host().AllBelow<KeepsSize>()) part->OnZoomed();
}

}  // namespace engine
