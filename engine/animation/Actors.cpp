/*
 * Passes running actors their frame time in the engine's animation stage, scaled or unscaled as
 * the actor asks, and keeps parsed state machines by name for sharing.
 */
#include "engine/animation/Actors.h"

#include <cmath>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace engine {

Actors::Actors() {
    Engine::Current().At(Stage::Animation, this, [this] { Advance(); });
}

void Actors::Advance() {
    std::erase_if(_actors, [](const Ref<Actor>& actor) { return !actor; });
    // An actor's callbacks may add actors: an index survives a growing vector, and the count fixed
    // beforehand leaves newcomers for the next frame.
    for (size_t i = 0, count = _actors.size(); i < count; ++i) {
        auto actor = _actors[i].Get();
        if (!actor || !actor->IsRunning()) continue;
        actor->PassFrame(actor->IsUnscaled() ? Clock::UnscaledDelta() : Clock::Delta());
    }
}

std::shared_ptr<const StateMachine> Actors::Machine(const std::string& name) {
    auto& machine = (*_machines)[name];
    if (machine) return machine;
    auto file = "puppets/" + name + ".states";
    try {
        auto text = Assets::Read(file);
        if (!text) throw Error("no state machine {}", file);
        machine = StateMachine::Parse(*text, file);
    } catch (const Error& error) {
        Log::Error(error.what());
    }
    return machine;
}

// Steps of the golden ratio, wrapped at 1, stay spread out however many are drawn: .618, .236,
// .854, .472.
float Actors::NextPhase() {
    constexpr double KGoldenPart = 0.61803398875;
    return static_cast<float>(std::fmod(KGoldenPart * ++_phases, 1.0));
}

}  // namespace engine
