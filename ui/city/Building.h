#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "player/Dots.h"

namespace Msg {
enum TGameFunction : int;
}

namespace ui {

// A building of the town: the door to one part of the game.
struct Building {
    const char* name;             // its node in the town
    const char* label;            // the key of its sign's text
    Msg::TGameFunction function;  // it is locked until this is open
    const char* form;             // where it leads ...
    player::Dots dot;
    engine::Routine (*ask)() = nullptr;  // ... after the server has told what the form shows

    static const std::vector<Building>& All();
    static bool AnyIsNew();  // so much that the way to the town tells it

    bool IsLocked() const;
    bool IsNew() const;
    // Whoever isn't far enough is told which stage opens it.
    void Enter() const;
};

}  // namespace ui
