/*
 * Steps all agents together on a list of figures, rebuilt each time from obstacles and agents.
 * Walking agents first get a wanted velocity towards their heading, then velocities are chosen
 * while nobody has moved yet, then all move, overlaps are pushed apart and the agents take their
 * new places. Those who stand are passed by a planned detour, those who walk by sampled
 * velocities. Plans that hold for several steps are kept in the agents, since figures don't last.
 */
#include "engine/navigation/Crowd.h"

#include <recastnavigation/DetourCommon.h>
#include <recastnavigation/DetourLocalBoundary.h>
#include <recastnavigation/DetourObstacleAvoidance.h>

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <limits>

#include "engine/core/Clock.h"
#include "engine/navigation/WayAround.h"

namespace engine {
namespace {

constexpr float KStep = static_cast<float>(Clock::KFixedStep);
constexpr float KForesight = 0.8f;  // seconds
constexpr int KNeighbours = 8;
// The lowest int: no priority is below it, so MindsIt never lets an agent ignore an obstacle for
// its rank.
constexpr int KObstacle = std::numeric_limits<int>::min();

Vec3 Flat(const Vec3& v) {
    return {v.x, 0, v.z};
}

// Seconds until two that move like this touch, none for those that part or never do.
float TimeToTouch(const Vec3& between, const Vec3& approach, float reach) {
    constexpr float KNever = std::numeric_limits<float>::max();
    float closing = glm::dot(between, approach), speed = glm::dot(approach, approach);
    if (closing <= 0 || speed <= 0) return KNever;
    float gap = glm::dot(between, between) - reach * reach;
    if (gap <= 0) return 0;
    // The earlier time at which the distance equals reach; speed is already squared. With 4
    // between, approach 2 and reach 1: closing 8, speed 4, gap 15, root 4, so (8 - 2) / 4 = 1.5
    // seconds. A negative root means they miss each other.
    float root = closing * closing - speed * gap;
    return root < 0 ? KNever : (closing - std::sqrt(root)) / speed;
}

// Weights of the penalties for a sampled velocity: for straying from the wanted and the current
// one, for the side it passes on and for touching early. The least penalty wins.
dtObstacleAvoidanceParams Taste() {
    dtObstacleAvoidanceParams taste{};
    taste.velBias = 0.4f;
    taste.weightDesVel = 2;
    taste.weightCurVel = 0.75f;
    taste.weightSide = 0.75f;
    taste.weightToi = 2.5f;
    taste.horizTime = KForesight;
    taste.adaptiveDivs = 5;
    taste.adaptiveRings = 2;
    taste.adaptiveDepth = 2;
    return taste;
}

}  // namespace

Crowd::Crowd() : _choice(new dtObstacleAvoidanceQuery), _walls(new dtLocalBoundary) {
    _choice->init(KNeighbours, 8);
}

Crowd::~Crowd() = default;

void Crowd::Step(const std::vector<Agent*>& agents, const std::vector<Obstacle*>& obstacles) {
    Gather(agents, obstacles);
    // All wanted velocities come before the first choice, because GetPast looks at those of the
    // others.
    for (auto& figure : _figures)
        if (figure.agent && figure.agent->HasPath())
            figure.wanted = figure.agent->VelocityTo(Heading(figure));
    std::vector<Vec3> chosen;
    for (auto& figure : _figures) chosen.push_back(figure.agent ? ChooseVelocity(figure) : Vec3(0));

    for (size_t i = 0; i < _figures.size(); ++i) {
        auto& figure = _figures[i];
        float speed = glm::length(chosen[i]);
        // Obstacles have 0 and stop here, so figure.agent is not null below.
        if (speed <= 0) continue;
        // Only gaining speed is limited, to what acceleration adds to the last speed in a step;
        // slowing and turning are not.
        float fastest = glm::length(Flat(figure.velocity)) + figure.agent->acceleration * KStep;
        figure.place += chosen[i] * (std::min(speed, fastest) / speed * KStep);
    }
    PushApart();
    for (auto& figure : _figures)
        if (figure.agent) figure.agent->MoveTo(figure.place);
}

void Crowd::Gather(const std::vector<Agent*>& agents, const std::vector<Obstacle*>& obstacles) {
    _figures.clear();
    for (auto obstacle : obstacles) {
        if (obstacle->radius <= 0) continue;
        Vec3 place = obstacle->Host().PointToWorld(obstacle->center);
        float half = obstacle->height / 2;
        _figures.push_back({nullptr, place, Vec3(0), Vec3(0), obstacle->radius, place.y - half,
                            place.y + half, KObstacle});
    }
    for (auto agent : agents) {
        // The route must exist: Navigation::Step passes on only agents that have ground.
        Vec3 place = agent->_route->Position();
        float low = place.y + agent->baseOffset;
        _figures.push_back({agent, place, agent->_velocity, Vec3(0), agent->radius, low,
                            low + agent->height, agent->priority});
    }
}

bool Crowd::IsStanding(const Figure& figure) {
    return !figure.agent || !figure.agent->HasPath();
}

// Whether one gives way to the other.
bool Crowd::MindsIt(const Figure& one, const Figure& other) const {
    // Of 40 and 50 only 50 gives way, of two with 50 both do.
    if (&one == &other || one.priority < other.priority) return false;
    if (!one.agent || !one.agent->avoidsOthers) return false;
    if (other.agent && !other.agent->avoidsOthers) return false;
    return one.low < other.high && other.low < one.high;
}

// Where it goes straight now: the next corner, or the next point past those who stand before it.
Vec3 Crowd::Heading(const Figure& figure) const {
    constexpr float KReached = 0.2f;
    Agent& agent = *figure.agent;
    auto& detour = agent._detour;
    auto isReached = [&] {
        return !detour.empty() && glm::length(Flat(detour[0] - figure.place)) < KReached;
    };
    // Only points past others are taken off one by one; a route corner that is reached leads to a
    // new plan below.
    while (agent._isPastOthers && isReached()) {
        detour.erase(detour.begin());
        if (detour.empty()) agent._detourSteps = 0;
    }
    // Counts down once a step: after a plan with 4 the next four steps use it and the fifth plans
    // again.
    if (agent._detourSteps-- <= 0 || isReached()) PlanDetour(figure);
    // Whoever is followed has gone on since.
    if (detour.size() == 1 && !agent._isPastOthers) return agent._route->Target();
    return detour.empty() ? figure.place : detour[0];
}

void Crowd::PlanDetour(const Figure& figure) const {
    constexpr int KValidSteps = 10, KValidCorners = 4;
    Agent& agent = *figure.agent;
    auto& route = *agent._route;
    agent._detour = route.Corners();
    agent._detourSteps = KValidCorners;
    agent._isPastOthers = false;
    if (agent._detour.empty()) return;

    std::vector<WayAround::Ring> standing;
    // Rings a little wider than the reach at which Separate pushes: two radii of 0.5 give 1.04, so
    // the detour doesn't brush against those who stand.
    for (auto& other : _figures)
        if (MindsIt(figure, other) && IsStanding(other))
            standing.push_back({other.place, 1.02f * (figure.radius + other.radius) + 0.02f});
    WayAround way(*route.Mesh(), {figure.place, route.Polygon()}, agent._detour, standing);
    if (!way.IsNeeded()) return;
    agent._detour = way.Find();
    agent._isPastOthers = true;
    agent._detourSteps = KValidSteps;
}

Vec3 Crowd::ChooseVelocity(const Figure& figure) {
    float speed = glm::length(figure.wanted);
    if (speed <= 0) return Vec3(0);
    auto& route = *figure.agent->_route;
    Vec3 goal = route.Target();
    // What would happen after arrival doesn't matter: at speed 3.5 with 1.4 to go it looks 0.4
    // seconds ahead instead of 0.8.
    float foresight = route.LeastLength() >= KForesight * speed
                          ? KForesight
                          : std::min(KForesight, route.Length() / speed);

    bool isFree = true;
    _near.clear();
    for (auto& other : _figures) {
        if (!MindsIt(figure, other)) continue;
        Vec3 between = Flat(other.place - figure.place);
        float reach = figure.radius + other.radius, distance = glm::length(between);
        // Two of equal speed close in at twice that speed: at 3.5 and 0.8 seconds, gaps above 5.6
        // are left out.
        if (distance - reach > 2 * speed * foresight) continue;
        // Whoever stands where it wants to go is no reason to stay away.
        if (glm::length(Flat(other.place - goal)) < reach) continue;
        // Those who stand are kept too, for GetPast has to mind them once somebody walking is in
        // the way. The pointers hold until the next Gather.
        _near.push_back({distance - reach, &other});
        // The heading leads past those who stand already.
        if (!IsStanding(other) &&
            TimeToTouch(between, figure.wanted - other.velocity, reach) < foresight)
            isFree = false;
    }
    if (isFree) {
        figure.agent->_passingSteps = 0;
        return figure.wanted;
    }
    // What was chosen holds for some steps: choosing is most of the work.
    constexpr int KValidChoice = 4;
    if (figure.agent->_passingSteps-- <= 0) {
        figure.agent->_passing = GetPast(figure, speed);
        // This step is the first of the 4, so 3 are left to reuse the choice.
        figure.agent->_passingSteps = KValidChoice - 1;
    }
    return figure.agent->_passing;
}

Vec3 Crowd::GetPast(const Figure& figure, float speed) {
    // Nearest first, as only KNeighbours are looked at; stable, so that equal gaps keep their
    // order.
    std::stable_sort(_near.begin(), _near.end(),
                     [](const Near& one, const Near& other) { return one.gap < other.gap; });
    _choice->reset();
    for (size_t i = 0; i < _near.size() && i < KNeighbours; ++i) {
        auto& other = *_near[i].figure;
        _choice->addCircle(glm::value_ptr(other.place), other.radius,
                           glm::value_ptr(other.velocity), glm::value_ptr(other.wanted));
    }
    auto& route = *figure.agent->_route;
    _walls->update(route.Polygon(), glm::value_ptr(figure.place), speed * KForesight,
                   route.Mesh()->Query(), route.Mesh()->Filter());
    for (int i = 0; i < _walls->getSegmentCount(); ++i) {
        const float* wall = _walls->getSegment(i);
        if (dtTriArea2D(glm::value_ptr(figure.place), wall, wall + 3) >= 0)
            _choice->addSegment(wall, wall + 3);
    }
    static const dtObstacleAvoidanceParams taste = Taste();
    Vec3 chosen(0);
    _choice->sampleVelocityAdaptive(glm::value_ptr(figure.place), figure.radius, speed,
                                    glm::value_ptr(figure.velocity), glm::value_ptr(figure.wanted),
                                    glm::value_ptr(chosen), &taste);
    return chosen;
}

void Crowd::PushApart() {
    // Pushing one pair apart can push another together, hence several rounds.
    for (int round = 0; round < 3; ++round)
        for (size_t i = 0; i < _figures.size(); ++i)
            for (size_t j = i + 1; j < _figures.size(); ++j) Separate(_figures[i], _figures[j]);
}

void Crowd::Separate(Figure& one, Figure& other) const {
    Vec3 between = Flat(other.place - one.place);
    float reach = one.radius + other.radius, squared = glm::dot(between, between);
    if (squared >= reach * reach) return;
    bool oneYields = MindsIt(one, other), otherYields = MindsIt(other, one);
    if (!oneYields && !otherYields) return;

    float distance = std::sqrt(squared);
    // On the same spot there is no direction and dividing by 0 would give NaN; any fixed one will
    // do.
    Vec3 way = distance > 1e-4f ? between / distance : Vec3(1, 0, 0);
    // With reach 1 and distance 0.8 both go back by 0.1, or the only one that yields by 0.2.
    Vec3 push = way * ((reach - distance) * (oneYields && otherYields ? 0.5f : 1));
    if (oneYields) one.place -= push;
    if (otherYields) other.place += push;
}

}  // namespace engine
