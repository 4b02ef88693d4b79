#pragma once

#include <cstdint>

#include "framework/BaseUIForm.h"
#include "ui/copies/ChooseTeam.h"

namespace ui {

// Asks for another player and opens his page, unless the asking form has closed meanwhile. The
// formation is the one in which he is shown; -1: his own choice.
void ShowPlayer(framework::BaseUIForm& asking, int64_t playerID, int32_t formation = -1);

// The same before a fight: his page leads to the editor, and from there to fight. Score 0 isn't
// shown.
void ShowOpponent(framework::BaseUIForm& asking, int64_t playerID, int32_t formation, int32_t score,
                  TeamChosen fight);

}  // namespace ui
