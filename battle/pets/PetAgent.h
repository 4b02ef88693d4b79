#pragma once

#include "battle/Units.h"
#include "engine/core/Node.h"

namespace engine {
class Agent;
}

namespace battle {

// Flies for a pet, behind whom its side looks to. It turns only when that one has turned by much.
class PetAgent {
 public:
    explicit PetAgent(Pet& pet) : _pet(pet) {}
    ~PetAgent();

    void Step();  // and takes the pet along
    void Warp(const engine::Vec3& place);

 private:
    const Hero* Reference() const;
    void Make(const engine::Vec3& place);
    void findPath(const Hero& reference);

    static constexpr float KFlightHeight = 5;

    Pet& _pet;
    engine::Ref<engine::Node> _node;
    engine::Ref<engine::Agent> _agent;
    float _yawOffset = 0;
};

}  // namespace battle
