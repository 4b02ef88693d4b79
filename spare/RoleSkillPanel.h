#pragma once

#include <array>

#include "engine/core/Component.h"

namespace engine {
class Particles;
}

namespace spare {

// The leader's skills on three buttons, with a switch that lets them come by themselves. It shows
// what it is made of; what its buttons do is up to whoever needs it.
class RoleSkillPanel : public engine::Component {
 public:
    // One under each button: its skill can be used again.
    std::array<engine::Ref<engine::Particles>, 3> effectSkill;

    void OnCreate() override;
};

}  // namespace spare
