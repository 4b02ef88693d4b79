#include "engine/ui/Zoom.h"

#include <algorithm>

#include "engine/ui/Members.h"

namespace engine {

COMPONENT(Zoom) {}

void Zoom::Arrange() {
    const Vec2 room = GetWidget().Size();
    if (room.x <= 0 || room.y <= 0) return;
    for (auto member : MembersOf(Host())) {
        const Vec2 times = room / member->Size();
        member->Host().SetLocalScale(std::min(times.x, times.y));
    }
}

}  // namespace engine
