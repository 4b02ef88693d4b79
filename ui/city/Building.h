#pragma once

#include <vector>

#include "engine/core/Routine.h"

namespace Msg {
enum TGameFunction : int;
}
namespace player {
class PlayerData;
}

namespace ui {

// A building of the town: the door to one part of the game.
struct Building {
    const char* name;             // its node in the town
    const char* label;            // the key of its sign's text
    Msg::TGameFunction function;  // it is locked until this is open
    const char* form;             // where it leads ...
    bool (*hasDot)(const player::PlayerData&);
    engine::Routine (*ask)() = nullptr;  // ... after the server has told what the form shows

    static const std::vector<Building>& All();
    // What the way to the town shows of them: whether there is something to do, or something new.
    static bool AnyCalls();
    static bool AnyIsNew();

    bool IsLocked() const;
    bool IsNew() const;
    // Whoever isn't far enough is told which stage opens it.
    void Enter() const;
};

}  // namespace ui
