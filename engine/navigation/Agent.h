#pragma once

#include <memory>
#include <optional>

#include "engine/core/Component.h"
#include "engine/navigation/Route.h"

namespace engine {

// Walks its node over the ground, around others and obstacles, at Stage::Agents. In fixed steps the
// node stands where the agent is; in between, at the place that belongs to the frame's time.
class Agent final : public Component {
 public:
    // ---- how it walks
    float speed = 3.5f, acceleration = 60;
    float turning = 720;  // degrees a second, towards where it goes
    float stoppingDistance = 0;
    // ---- how it gets past others
    float radius = 0.5f, height = 2;
    int priority = 50;         // it gives way to lower numbers and not to higher ones
    bool avoidsOthers = true;  // off: it passes through them, and they through it
    // How high above the ground its node is.
    float baseOffset = 0;

    // ---- where it goes. One that can't be reached leads as near to it as possible.
    void SetDestination(const Vec3& destination);
    void ClearPath();
    // From SetDestination until it has arrived or the path is cleared.
    bool HasPath() const { return _route && !_route->IsOver(); }
    // It has a destination, but there is no ground yet to find the way on.
    bool IsPathPending() const { return _isWaiting; }
    // Along the path; 0 when it has none.
    float RemainingDistance() const { return HasPath() ? _route->Length() : 0; }

    // ---- where it is
    // Puts it on the ground nearest to the point, without a path. False when there is none.
    bool Warp(const Vec3& point);
    const Vec3& Velocity() const { return _velocity; }

    void OnEnable() override;
    void OnDisable() override;

 private:
    friend class Navigation;
    friend class Crowd;

    bool IsWithin(float distance) const;
    bool FindGround();
    void Show(const Vec3& place);
    void BeginSteps();          // the node stands where the agent is
    void EndSteps(float part);  // so much of the way from the last step to this one is seen
    Vec3 VelocityTo(const Vec3& heading) const;
    void MoveTo(const Vec3& position);
    void Turn();

    std::unique_ptr<Route> _route;  // none while there is no ground
    Vec3 _destination{0}, _velocity{0};
    bool _isWaiting = false;
    // The next points of its way, for so many steps: the route's corners, or past those who stand
    // before them. Without points it stays where it is.
    std::vector<Vec3> _detour;
    int _detourSteps = 0;
    bool _isPastOthers = false;
    // How it gets past those who walk, for so many steps.
    Vec3 _passing{0};
    int _passingSteps = 0;
    Vec3 _lastPlace{0}, _place{0}, _shownPlace{0};  // of the node: a step ago, now, as last shown
};

}  // namespace engine
