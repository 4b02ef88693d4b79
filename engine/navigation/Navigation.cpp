/*
 * Ties agents, obstacles and grounds to the engine's stages. At Stage::Input nodes go back to
 * where their agents are, at Stage::Agents the crowd steps, and at Stage::AfterSteps nodes are
 * shown between the last two steps. The ground added last serves all agents and questions.
 */
#include "engine/navigation/Navigation.h"

#include <algorithm>

#include "engine/core/Clock.h"

namespace engine {

Navigation::Navigation() {
    auto& engine = Engine::Current();
    engine.At(Stage::Input, this, [this] {
        for (auto agent : _agents) agent->BeginSteps();
    });
    engine.At(Stage::Agents, this, [this] { Step(); });
    engine.At(Stage::AfterSteps, this, [this] { EndSteps(); });
}

void Navigation::Step() {
    _stepTime = Clock::GameTime();
    std::vector<Agent*> placed;
    // Asked in each step, as the ground may have come or changed; the crowd needs a route from
    // everyone it gets.
    for (auto agent : _agents)
        if (agent->FindGround()) placed.push_back(agent);
    _crowd.Step(placed, _obstacles);
}

void Navigation::EndSteps() {
    // Half a step after the last one gives 0.5, halfway from _lastPlace to _place.
    double part = (Clock::GameTime() - _stepTime) / Clock::KFixedStep;
    for (auto agent : _agents) agent->EndSteps(std::clamp(static_cast<float>(part), 0.f, 1.f));
}

const std::shared_ptr<const WalkMesh>& Navigation::Mesh() {
    // Something lasting to refer to when there is no ground.
    static const std::shared_ptr<const WalkMesh> none;
    return _grounds.empty() ? none : _grounds.back()->Mesh();
}

std::vector<Vec3> Navigation::Way(const Vec3& from, const Vec3& to) {
    auto& mesh = Mesh();
    return mesh ? mesh->Way(from, to) : std::vector<Vec3>();
}

std::optional<WalkMesh::Edge> Navigation::ClosestEdge(const Vec3& point) {
    auto& mesh = Mesh();
    return mesh ? mesh->ClosestEdge(point) : std::nullopt;
}

}  // namespace engine
