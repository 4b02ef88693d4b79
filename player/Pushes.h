#pragma once

#include "engine/core/Engine.h"

namespace player {

// Where the server's pushes enter the player state: each changes it and tells the screens. Pushes
// that show something themselves are heard by whoever shows it; the guild's are heard by
// GuildManager.
//     engine.Use<Pushes>();   once, before the first login
class Pushes final : public engine::System {
 public:
    Pushes();
};

}  // namespace player
