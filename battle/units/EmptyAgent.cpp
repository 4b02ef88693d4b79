#include "battle/units/EmptyAgent.h"

#include "battle/FightManager.h"
#include "battle/sides/Models.h"
#include "engine/navigation/Agent.h"

namespace battle {

using namespace engine;

EmptyAgent::~EmptyAgent() {
    if (_node) _node->Destroy();
}

void EmptyAgent::ResetEmptyAgent(const Spot& spot) {
    if (!_node) {
        _node = Models::Load("Hero/EmptyAgent", _side.fight.Field());
        _agent = _node->GetOrAdd<Agent>();
    }
    _yaw = spot.yaw;
    _node->SetRotation(FromAngles({0, _yaw, 0}));
    StopMoving(spot.position);
}

void EmptyAgent::StopMoving(const Vec3& place) {
    _agent->ClearPath();
    _agent->Warp(place);
}

void EmptyAgent::Step() {}

Spot EmptyAgent::Where() const {
    return _node ? Spot{_node->Position(), _yaw} : Spot{};
}

}  // namespace battle
