/*
 * Runs every collected registration on the new object, then starts DotWatch.
 */
#include "player/Pushes.h"

#include "player/Dots.h"

namespace player {

std::vector<std::function<void(Pushes*)>>& Pushes::Takers() {
    // Local, so it exists whenever a PUSH adds to it during static initialization.
    static std::vector<std::function<void(Pushes*)>> takers;
    return takers;
}

Pushes::Pushes() {
    for (auto& hear : Takers()) hear(this);
    engine::Engine::Current().Use<DotWatch>();
}

}  // namespace player
