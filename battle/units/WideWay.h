#pragma once

#include <optional>
#include <vector>

#include "engine/core/Math.h"

namespace battle {

// A way over the ground that keeps off its edges, so that a squad has room beside it.
class WideWay {
 public:
    // Plans anew only when the goal has moved.
    void LeadTo(const engine::Vec3& goal, const engine::Vec3& from);
    void End();
    // Where to go from here; none when there is no way.
    std::optional<engine::Vec3> Next(const engine::Vec3& place);

 private:
    std::optional<engine::Vec3> _goal;
    std::vector<engine::Vec3> _corners;
};

}  // namespace battle
