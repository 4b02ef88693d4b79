#pragma once

#include <functional>
#include <optional>

#include "battle/Units.h"
#include "battle/sides/FormationGrid.h"
#include "engine/core/Math.h"
#include "engine/core/Node.h"
#include "engine/core/Routine.h"

namespace engine {
class Agent;
class Obstacle;
}  // namespace engine

namespace battle {

// How a unit gets about: an agent walks ahead, and the unit follows it closely. While it fights it
// stands in the way of others as an obstacle.
class Walking {
 public:
    explicit Walking(Hero& hero) : _hero(hero) {}
    ~Walking();

    // The agent of a new unit, as wide as the unit is for those who walk and for those who pass.
    void CreateAgent(float agentRadius, float obstacleRadius);
    // Puts agent and unit on a place at once.
    void Warp(const engine::Vec3& place, float yaw);

    bool IsFree() const;   // walks, or could
    float Radius() const;  // how wide it is for others, as it walks or stands
    void TakeBodyRadius();
    float RemainingDistance() const;
    void SetPriority(int priority);  // it gives way to lower ones
    void WalkTo(const engine::Vec3& destination);
    void ClearPath();
    void StopMoving();
    void BecomeObstacle(bool keepCollisionRadius);
    // It can walk again two steps from now; then calls, unless it has fallen or is held by then.
    void RestoreNavigationAgent(std::function<void()> do_after = {});

    // ---- each step
    void SmoothPathSpeed();
    static float SpeedFor(float distance);  // that it nears bit by bit
    void FollowAgentClosely();
    void FollowSquad();  // its place beside the one who leads, between two waves
    // Goes there, and chooses nobody further away until it has arrived.
    void ReturnTo(const Spot& spot);
    bool IsReturning() const { return _return.has_value(); }

    // ---- gone in a flash of light and back behind somebody
    bool isBlinking() const { return _isBlinking; }
    void BlinkBehindTarget(Hero* target, std::function<void()> do_after);
    void BlinkBehindTargetAtBattleStart(Hero& target);

    bool isKnockedUp = false;  // in the air: stays where it is

 private:
    engine::Routine LeaveItsPlace(std::function<void()> do_after);
    engine::Routine WaitAndBlinkBehindTarget(engine::Ref<Hero> target,
                                             std::function<void()> do_after);
    void Flash();
    void GoBack();

    Hero& _hero;
    engine::Ref<engine::Node> _node;
    engine::Ref<engine::Agent> _agent;
    engine::Ref<engine::Obstacle> _obstacle;
    std::optional<Spot> _return;
    bool _isBlinking = false;
};

}  // namespace battle
