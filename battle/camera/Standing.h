#pragma once

#include <optional>
#include <vector>

#include "battle/Units.h"
#include "battle/camera/Framing.h"

namespace battle {

// Who stands on the field, as the camera sees them.
std::vector<Standing> AllStanding(const FightManager& fight);
// Between both sides; none while nobody stands.
std::optional<engine::Vec3> MiddleOf(const FightManager& fight);

}  // namespace battle
