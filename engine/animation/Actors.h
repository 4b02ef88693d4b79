#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/animation/Actor.h"
#include "engine/core/Engine.h"
#include "engine/core/FromAssets.h"

namespace engine {

// Moves all actors on in the animation stage, in the order in which they were made.
class Actors : public System {
 public:
    Actors();

    void Add(Ref<Actor> actor) { _actors.push_back(std::move(actor)); }
    // The state machine "puppets/NAME.states", read once. A missing or broken one is one line in
    // the log and answers none.
    std::shared_ptr<const StateMachine> Machine(const std::string& name);
    // From 0 to 1, far from the last ones.
    float NextPhase();

 private:
    void Advance();

    std::vector<Ref<Actor>> _actors;
    FromAssets<std::map<std::string, std::shared_ptr<const StateMachine>>> _machines;
    int _phases = 0;
};

}  // namespace engine
