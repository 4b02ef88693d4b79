#pragma once

#include <vector>

#include "battle/Units.h"
#include "battle/sides/FormationGrid.h"
#include "battle/units/WideWay.h"
#include "engine/core/Node.h"

namespace engine {
class Agent;
}

namespace battle {

// Leads the player's squad unseen towards the first foe: his units walk around it, and are placed
// around it.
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
    void RankUnits();
    bool IsPlaceHeld() const;
    void LeadTo(const Hero& foe);
    void HandleStuckAgent();

    Side& _side;
    engine::Ref<engine::Node> _node;
    engine::Ref<engine::Agent> _agent;
    WideWay _way;
    engine::Vec3 _lastPlace{0};
    float _standingFor = 0;
    std::vector<std::pair<float, size_t>> _ranks;  // kept, as it is filled in each step
};

}  // namespace battle
