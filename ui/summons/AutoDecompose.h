#pragma once

namespace ui {

// If the player wants it so, heroes with one or two stars leave him after a summon, but for those
// whom he has locked or who fight. A dialog tells what he gets for them.
void DecomposeByItself();

}  // namespace ui
