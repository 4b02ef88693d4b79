/*
 * Moves a unit through a node of its own, which carries an agent for walking and an obstacle for
 * standing, while the visible body copies the node in FollowAgentClosely. BecomeObstacle changes
 * from walking to standing and RestoreNavigationAgent back again, with two steps between in which
 * both are off. CreateAgent has to run before a unit can walk. Between waves FollowSquad keeps own
 * units around the leader or sends them back to a spot; a blink hides a unit, sets it behind its
 * target and shows it again.
 */
#include "battle/units/Walking.h"

#include <algorithm>
#include <cmath>

#include "battle/FightManager.h"
#include "battle/sides/Models.h"
#include "battle/units/Hero.h"
#include "engine/navigation/Agent.h"
#include "engine/navigation/Obstacle.h"

namespace battle {

using namespace engine;

namespace {

float RadiusOfObstacle(float bodyRadius) {
    return bodyRadius == 1 ? 1 : 0.38f;
}

// From the one who leads: a row ahead of him, one level with him, the others behind.
Vec3 PlaceInSquad(int32_t location) {
    constexpr float KSpace = 2;
    // Location 1 is lane 0, row 0 and gives (-2, 0, 2), 5 gives the leader's own place, 9 gives
    // (2, 0, -2). Locations start at 1, and those above 9 stay in the last row.
    const int32_t lane = (location - 1) % 3, row = std::min((location - 1) / 3, 2);
    return KSpace * Vec3(lane - 1, 0, 1 - row);
}

}  // namespace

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
    // Takes the place from the node, not from the argument, so that body and agent agree wherever
    // the warp has ended.
    _hero.body.PlaceAt(_node->Position(), yaw);
}

bool Walking::IsFree() const {
    return _agent && _agent->IsEnabled();
}
float Walking::Radius() const {
    return _obstacle->IsEnabled() ? _obstacle->radius : _agent->radius;
}
void Walking::TakeBodyRadius() {
    _agent->radius = _hero.body.Radius();
}
float Walking::RemainingDistance() const {
    return _agent->RemainingDistance();
}
void Walking::SetPriority(int priority) {
    _agent->priority = priority;
}
void Walking::WalkTo(const Vec3& destination) {
    _agent->SetDestination(destination);
}
void Walking::ClearPath() {
    _agent->ClearPath();
}

// ---- standing in the way, and walking again

void Walking::StopMoving() {
    // The path goes first, while the agent is still enabled; BecomeObstacle switches it off.
    if (IsFree()) ClearPath();
    BecomeObstacle(true);
    _hero.body.SetWalkingSpeed(0);
}

void Walking::BecomeObstacle(bool keepCollisionRadius) {
    if (IsFree()) {
        _agent->SetEnabled(false);
        _obstacle->SetEnabled(true);
    }
    // With no radius others can pass through the fallen. This also holds for a unit that was an
    // obstacle already, and lasts until RestoreNavigationAgent sets the radius again.
    if (!keepCollisionRadius) _obstacle->radius = 0;
}

void Walking::RestoreNavigationAgent(std::function<void()> do_after) {
    if (!_hero.life.IsStanding()) return;
    if (!_obstacle->IsEnabled()) {
        // Nothing to wait for, so the callback runs before this returns. For a unit that isn't
        // standing it is dropped.
        if (do_after) do_after();
        return;
    }
    _obstacle->radius = RadiusOfObstacle(_hero.body.Radius());
    _obstacle->SetEnabled(false);
    _node->SetRotation(FromAngles({0, _hero.body.Yaw(), 0}));  // it goes on from where it looks
    Routines::Start(&_hero, LeaveItsPlace(std::move(do_after)));
}

// Whoever can't walk by then stands, or lies, where he was.
Routine Walking::LeaveItsPlace(std::function<void()> do_after) {
    co_await _hero.fight.steps.Next();
    co_await _hero.fight.steps.Next();
    // Asked after the wait, as the unit may have fallen or been held during it. Then the obstacle
    // comes back and do_after is dropped.
    const bool canWalk = _hero.life.IsStanding() && !_hero.buffs.IsHeld();
    _agent->SetEnabled(canWalk);
    _obstacle->SetEnabled(!canWalk);
    if (canWalk && do_after) do_after();
}

// ---- each step

// Far units close in fast, near ones slow down gently.
float Walking::SpeedFor(float distance) {
    if (distance > 5) return 13;
    if (distance > 3) return 12;
    if (distance > 1) return 11;
    return distance < 0.5f ? 9 : 10;
}

void Walking::SmoothPathSpeed() {
    if (IsFree())
        _agent->speed =
            glm::mix(_agent->speed, SpeedFor(RemainingDistance()), _hero.fight.steps.Time());
}

void Walking::FollowAgentClosely() {
    if (!_node) return;
    if (isKnockedUp) return ClearPath();  // else it came down where its agent has gone to
    // While it has somebody to strike or is changing floors, the body keeps its own yaw; otherwise
    // it turns with the agent.
    const bool looksAhead =
        !_hero.targets.normalAttackTarget() && !_hero.life.isTeleportingToNextFloor();
    _hero.body.PlaceAt(_node->Position(),
                       looksAhead ? ToAngles(_node->Rotation()).y : _hero.body.Yaw());
    if (_hero.body.IsShown()) _hero.body.SetWalkingSpeed(glm::length(_agent->Velocity()));
}

// ---- between two waves

void Walking::FollowSquad() {
    const auto& targets = _hero.targets;
    if (!_hero.IsOwn() || !IsFree() || targets.pathTarget() || targets.normalAttackTarget() ||
        _hero.casting.isCasting() || !_hero.body.IsShown())
        return;
    // A pending return comes before following, and GoBack clears it when place and yaw are
    // reached.
    if (_return) return GoBack();
    const Spot lead = _hero.own.lead.Where();
    WalkTo(lead.position + FromAngles({0, lead.yaw, 0}) * PlaceInSquad(_hero.CurLocation));
}

void Walking::ReturnTo(const Spot& spot) {
    _return = spot;
    // FollowSquad, which drives the return, does nothing for a unit that still has a target.
    _hero.targets.Clear();
    WalkTo(spot.position);
}

void Walking::GoBack() {
    constexpr float KTurn = 360 * Steps::KStep;
    if (_agent->HasPath()) return;
    // Takes the shorter way round: from 350 to 10 degrees the turn is 20, not -340. At 7.2 degrees
    // for a step of 0.02 seconds that takes three steps, the last one of 5.6.
    const float turn = std::remainder(_return->yaw - _hero.body.Yaw(), 360.f);
    const float now = _hero.body.Yaw() + std::clamp(turn, -KTurn, KTurn);
    _node->SetRotation(FromAngles({0, now, 0}));
    if (std::abs(turn) <= KTurn) _return.reset();
}

// ---- gone and back

void Walking::BlinkBehindTarget(Hero* target, std::function<void()> do_after) {
    if (_hero.fight.WalksInWaves()) {
        if (do_after) do_after();
        return;
    }
    // From here on IsSelectable refuses the unit, until the routine clears the flag 0.7 seconds
    // later.
    _isBlinking = true;
    Flash();
    _hero.body.SetShown(false);
    Routines::Start(&_hero, WaitAndBlinkBehindTarget(target, std::move(do_after)));
}

// In real time: it may be for a skill that holds the fight's own.
Routine Walking::WaitAndBlinkBehindTarget(Ref<Hero> target, std::function<void()> do_after) {
    co_await _hero.fight.steps.ForReal(0.5);
    // The target is held as a Ref, as it may be gone after the wait. Then the unit stays where it
    // was but is still shown again below.
    if (target && _hero.life.IsStanding()) {
        constexpr float KWithin = 0.01f;  // its reach, whatever is rounded
        const auto& body = target->body;
        // With an attack radius of 1.5 it stands 1.49 behind the target and looks the same way, so
        // IsInRange holds at once.
        Warp(body.Position() - body.Forward() * (_hero.figures.attackRadius() - KWithin),
             body.Yaw());
        Flash();
    }
    co_await _hero.fight.steps.ForReal(0.2);
    _isBlinking = false;
    _hero.body.SetShown(true);
    if (do_after && _hero.life.IsStanding()) do_after();
}

void Walking::Flash() {
    _hero.fight.flights.CreateParticle("其他粒子/传送_随从", _hero, nullptr);
}

void Walking::BlinkBehindTargetAtBattleStart(Hero& target) {
    StopMoving();
    _hero.targets.Clear();
    _hero.targets.SetNormalAttackTarget(&target);
    BlinkBehindTarget(&target, {});
    _hero.replay.NoteBlink(target);
    // Comes after the blink has begun: foes who look for another target now pass over this unit,
    // as it counts as blinking.
    _hero.targets.ClearAggroOnSelf();
}

}  // namespace battle
