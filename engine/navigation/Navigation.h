#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/navigation/Crowd.h"
#include "engine/navigation/Ground.h"

namespace engine {

// Moves the agents in each fixed step, and answers questions about the ground.
class Navigation final : public System {
 public:
    Navigation();
    static Navigation& Current() { return Engine::Current().Use<Navigation>(); }

    // The points where the way from one place to another turns, with both ends; as near as one can
    // get if it can't be reached. Empty when there is no ground.
    std::vector<Vec3> Way(const Vec3& from, const Vec3& to);
    // Where the ground ends nearest to a point.
    std::optional<WalkMesh::Edge> ClosestEdge(const Vec3& point);

    // What one can walk on now; may be null.
    const std::shared_ptr<const WalkMesh>& Mesh();

    // Agents walk for one step. Each fixed step does this; by hand it moves nothing else on.
    void Step();

 private:
    friend class Agent;
    friend class Ground;
    friend class Obstacle;
    void Add(Agent* agent) { _agents.push_back(agent); }
    void Remove(Agent* agent) { std::erase(_agents, agent); }
    void Add(Obstacle* obstacle) { _obstacles.push_back(obstacle); }
    void Remove(Obstacle* obstacle) { std::erase(_obstacles, obstacle); }
    void Add(Ground* ground) { _grounds.push_back(ground); }
    void Remove(Ground* ground) { std::erase(_grounds, ground); }

    void EndSteps();

    std::vector<Agent*> _agents;  // these three: only those that run
    std::vector<Obstacle*> _obstacles;
    std::vector<Ground*> _grounds;
    Crowd _crowd;
    double _stepTime = 0;
};

}  // namespace engine
