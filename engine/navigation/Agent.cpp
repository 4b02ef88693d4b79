/*
 * Keeps apart where the agent was and is in fixed steps, _lastPlace and _place, and where its node
 * was last put, _shownPlace. BeginSteps returns the node to _place, the crowd calls VelocityTo and
 * then MoveTo, and EndSteps shows the node in between. A node that isn't at _shownPlace was moved
 * by others, and the agent starts over from there.
 */
#include "engine/navigation/Agent.h"

#include <algorithm>
#include <glm/ext/quaternion_common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/core/Clock.h"
#include "engine/navigation/Navigation.h"

namespace engine {

void Agent::OnEnable() {
    Navigation::Current().Add(this);
    Warp(Host().Position() - Vec3(0, baseOffset, 0));
}

void Agent::OnDisable() {
    Navigation::Current().Remove(this);
    if (Host().Position() == _shownPlace) Show(_place);  // not where a frame has shown it
    _route.reset();
    _velocity = Vec3(0);
    _isWaiting = false;
}

void Agent::SetDestination(const Vec3& destination) {
    constexpr float KElsewhere = 1;
    // A count of 0 makes Crowd::Heading plan anew at once; a destination that shifts by 1 or less
    // keeps the detour for now.
    if (glm::distance(destination, _destination) > KElsewhere) _detourSteps = 0;
    _destination = destination;
    _isWaiting = IsRunning() && !_route;
    if (!_route) return;
    _route->LeadTo(destination);
    if (IsWithin(stoppingDistance)) _route->End();
}

// Of the end of its path. The straight way there is quickly measured and rules out most.
bool Agent::IsWithin(float distance) const {
    return _route->LeastLength() <= distance && _route->Length() <= distance;
}

void Agent::ClearPath() {
    _isWaiting = false;
    if (_route) _route->End();
}

bool Agent::Warp(const Vec3& point) {
    _route.reset();
    _detourSteps = _passingSteps = 0;
    _velocity = Vec3(0);
    _isWaiting = false;
    Show(point + Vec3(0, baseOffset, 0));
    // Both the same, so that EndSteps doesn't show it sliding over from the old place.
    _place = _lastPlace = _shownPlace;
    bool isOnGround = FindGround();
    if (!IsRunning()) _route.reset();  // put there, but it doesn't walk
    return isOnGround;
}

// Also leads on over another ground, once there is one.
bool Agent::FindGround() {
    auto& mesh = Navigation::Current().Mesh();
    if (_route && _route->Mesh() == mesh) return true;
    // Asked before the route goes, since HasPath needs it. Without ground _isWaiting stays set and
    // a later step tries again.
    bool isWalking = HasPath() || _isWaiting;
    _route.reset();
    if (auto spot = mesh ? mesh->Nearest(_place - Vec3(0, baseOffset, 0)) : std::nullopt) {
        _route = std::make_unique<Route>(mesh, *spot);
        _place = _lastPlace = _route->Position() + Vec3(0, baseOffset, 0);
        Show(_place);
    }
    _isWaiting = isWalking;
    if (isWalking && _route) SetDestination(_destination);
    return _route != nullptr;
}

void Agent::Show(const Vec3& place) {
    if (place != Host().Position()) Host().SetPosition(place);
    // Read back, as comparisons with it are exact: a position rounded by the node would pass for a
    // move by somebody else.
    _shownPlace = Host().Position();
}

void Agent::BeginSteps() {
    if (Host().Position() == _shownPlace) return Show(_place);
    // Somebody has put the node elsewhere: it goes on from there.
    bool isWalking = HasPath() || _isWaiting;
    // Warp clears path and waiting alike, hence the destination is set again after it.
    Warp(Host().Position() - Vec3(0, baseOffset, 0));
    if (isWalking) SetDestination(_destination);
}

void Agent::EndSteps(float part) {
    if (Host().Position() == _shownPlace) Show(glm::mix(_lastPlace, _place, part));
}

// As fast as it may, slowing down before the end of the path.
Vec3 Agent::VelocityTo(const Vec3& heading) const {
    Vec3 way = heading - _route->Position();
    way.y = 0;
    float length = glm::length(way);
    if (length <= 0) return Vec3(0);
    // The root is the speed from which acceleration can still stop it in the length left: at 60 it
    // falls below 3.5 with about 0.1 left. The last value keeps one step from going past the end.
    auto fastest = [this](float routeLength) {
        float left = std::max(0.f, routeLength - stoppingDistance);
        return std::min({speed, std::sqrt(2 * acceleration * left),
                         left / static_cast<float>(Clock::KFixedStep)});
    };
    // fastest grows with the length, so if the least length allows full speed the corners needn't
    // be measured.
    float atLeast = fastest(_route->LeastLength());
    return way / length * (atLeast < speed ? fastest(_route->Length()) : speed);
}

void Agent::MoveTo(const Vec3& position) {
    Vec3 from = _route->Position();
    _route->MoveTo(position);
    bool isWalking = HasPath();
    if (isWalking && IsWithin(stoppingDistance + 0.01f)) _route->End();
    // Whoever is held up or pushed doesn't walk.
    _velocity = isWalking && HasPath()
                    ? (_route->Position() - from) / static_cast<float>(Clock::KFixedStep)
                    : Vec3(0);
    _lastPlace = _place;
    _place = _route->Position() + Vec3(0, baseOffset, 0);
    Show(_place);
    Turn();
}

void Agent::Turn() {
    Vec3 way(_velocity.x, 0, _velocity.z);
    if (glm::dot(way, way) < 0.01f) return;
    Quat now = Host().Rotation(), wanted = LookRotation(way);
    // A quaternion and its negative are the same rotation, hence abs; above 1 by rounding, acos
    // would give NaN.
    float between = std::min(1.f, std::abs(glm::dot(now, wanted)));
    float degrees = glm::degrees(2 * std::acos(between));
    if (degrees < 0.1f) return;
    float step = turning * static_cast<float>(Clock::KFixedStep);
    // A share of the angle left: 12 degrees of 90 are about 0.13, and 1 lands on the wanted
    // rotation.
    Host().SetRotation(glm::slerp(now, wanted, std::min(1.f, step / degrees)));
}

COMPONENT(Agent) {
    it.Has("speed", &Agent::speed);
    it.Has("acceleration", &Agent::acceleration);
    it.Has("turning", &Agent::turning);
    it.Has("stoppingDistance", &Agent::stoppingDistance);
    it.Has("radius", &Agent::radius);
    it.Has("height", &Agent::height);
    it.Has("priority", &Agent::priority);
    it.Has("avoidsOthers", &Agent::avoidsOthers);
    it.Has("baseOffset", &Agent::baseOffset);
}

}  // namespace engine
