#pragma once

#include "ui/copies/ChooseTeam.h"

namespace ui {

// What begins a fight in the arena once the team is chosen. The player may want the server to
// decide it at once.
TeamChosen ToFightInArena(int64_t opponent);

}  // namespace ui
