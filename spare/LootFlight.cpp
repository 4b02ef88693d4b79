/*
 * Plays one sequence on the host node: it grows from nothing in 0.5, rests until 2, then flies and
 * shrinks together for 0.3 and is destroyed.
 */
#include "spare/LootFlight.h"

#include "engine/tween/Sequence.h"

namespace spare {

using namespace engine;

COMPONENT(LootFlight) {}

void LootFlight::OnStart() {
    constexpr double KGrow = 0.5, KLeaves = 2, KFlight = 0.3;
    Ref<Node> loot = &Host();
    Sequence flight(this);
    flight.Append(Tween::Scale(loot, 1, KGrow).From(0));
    // Without a destination it shrinks and goes where it is.
    if (destination)
        flight.Insert(KLeaves, Tween::MoveWorld(loot, destination->Position(), KFlight));
    flight.Insert(KLeaves, Tween::Scale(loot, 0.1, KFlight)).Call([loot] { loot->Destroy(); });
}

}  // namespace spare
