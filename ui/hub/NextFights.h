#pragma once

#include "engine/core/Routine.h"

namespace ui {

// The next fight of each special mode, with the campaign's team: what a plain button starts until
// the mode's own screen lets the player choose. A refusal says why.
struct NextFights {
    static engine::Routine Arena();
    static engine::Routine Ladder();

    static void Start(engine::Routine fight);
};

}  // namespace ui
