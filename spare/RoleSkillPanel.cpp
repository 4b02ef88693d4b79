/*
 * Puts a particle effect under each of the three skill buttons when the panel is created and keeps
 * hold of them in effectSkill, in the order of the buttons.
 */
#include "spare/RoleSkillPanel.h"

#include "engine/core/Assets.h"
#include "engine/draw/Particles.h"

namespace spare {

using namespace engine;

COMPONENT(RoleSkillPanel) {}

void RoleSkillPanel::OnCreate() {
    const auto buttons = Need<Node>("oldSkillButtons");
    // The array's size sets the count, so oldSkillButtons needs at least that many children.
    for (size_t place = 0; place < effectSkill.size(); ++place)
        effectSkill[place] = Assets::Create("UIEffect/Particle_RoleSkillCD", buttons->Child(place))
                                 ->Below<Particles>();
}

}  // namespace spare
