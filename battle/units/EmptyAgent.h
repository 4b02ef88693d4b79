#pragma once

#include "battle/Units.h"
#include "battle/sides/FormationGrid.h"
#include "engine/core/Node.h"

namespace engine {
class Agent;
}

namespace battle {

// Leads the player's squad unseen: his units walk around it, and are placed around it.
class EmptyAgent {
 public:
    explicit EmptyAgent(Side& side) : _side(side) {}
    ~EmptyAgent();

    // Puts it on a place, made anew if the last place took it along.
    void ResetEmptyAgent(const Spot& spot);
    void StopMoving(const engine::Vec3& place);
    void Step();

    Spot Where() const;

 private:
    [[maybe_unused]] Side& _side;
    engine::Ref<engine::Node> _node;
    engine::Ref<engine::Agent> _agent;
    float _yaw = 0;
};

}  // namespace battle
