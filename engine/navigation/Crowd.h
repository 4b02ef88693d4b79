#pragma once

#include <memory>
#include <vector>

#include "engine/navigation/Agent.h"
#include "engine/navigation/Obstacle.h"

class dtLocalBoundary;
class dtObstacleAvoidanceQuery;

namespace engine {

// Moves all agents by one fixed step: each along its path, around those to whom it gives way, and
// no two through each other.
class Crowd {
 public:
    Crowd();
    ~Crowd();
    void Step(const std::vector<Agent*>& agents, const std::vector<Obstacle*>& obstacles);

 private:
    // Who stands or walks there.
    struct Figure {
        Agent* agent;  // none for obstacles
        Vec3 place, velocity, wanted;
        float radius, low, high;
        int priority;
    };
    struct Near {
        float gap;
        const Figure* figure;
    };
    void Gather(const std::vector<Agent*>& agents, const std::vector<Obstacle*>& obstacles);
    static bool IsStanding(const Figure& figure);
    bool MindsIt(const Figure& one, const Figure& other) const;
    Vec3 Heading(const Figure& figure) const;
    void PlanDetour(const Figure& figure) const;
    Vec3 ChooseVelocity(const Figure& figure);
    Vec3 GetPast(const Figure& figure, float speed);
    void PushApart();
    void Separate(Figure& one, Figure& other) const;

    std::vector<Figure> _figures;
    std::vector<Near> _near;
    std::unique_ptr<dtObstacleAvoidanceQuery> _choice;
    std::unique_ptr<dtLocalBoundary> _walls;
};

}  // namespace engine
