#include "battle/units/Walking.h"

#include "battle/FightManager.h"
#include "battle/sides/Models.h"
#include "battle/units/Hero.h"
#include "engine/navigation/Agent.h"
#include "engine/navigation/Obstacle.h"

namespace battle {

using namespace engine;

Walking::~Walking() {
    if (_node) _node->Destroy();
}

void Walking::CreateAgent(float agentRadius, float obstacleRadius) {
    _node = Models::Load("Hero/HeroAgent", _hero.fight.Field());
    _node->SetName("Agent:" + _hero.body.Model().Name());
    _agent = _node->GetOrAdd<Agent>();
    _agent->radius = agentRadius;
    _agent->speed = 8;
    _obstacle = _node->GetOrAdd<Obstacle>();
    _obstacle->radius = obstacleRadius;
    _obstacle->SetEnabled(false);
}

void Walking::Warp(const Vec3& place, float yaw) {
    _agent->Warp(place);
    _node->SetRotation(FromAngles({0, yaw, 0}));
    _hero.body.PlaceAt(place, yaw);
}

bool Walking::IsFree() const {
    return _agent && _agent->IsEnabled();
}
void Walking::WalkTo(const Vec3& destination) {
    _agent->SetDestination(destination);
}
void Walking::ClearPath() {
    _agent->ClearPath();
}
void Walking::StopMoving(bool) {}
void Walking::BecomeObstacle(bool) {}
void Walking::RestoreNavigationAgent(std::function<void()> do_after) {
    if (do_after) do_after();
}
void Walking::SmoothPathSpeed() {}
void Walking::FollowAgentClosely() {}
void Walking::FollowSquad() {}
void Walking::BlinkBehindTarget(Hero*, std::function<void()> do_after) {
    if (do_after) do_after();
}
void Walking::BlinkBehindTargetAtBattleStart(Hero&) {}

}  // namespace battle
