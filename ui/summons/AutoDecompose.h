#pragma once

namespace ui {

// If the player wants it so, heroes with one or two stars leave him after a summon, but for those
// whom he has locked or who fight. Whether there are any; then a dialog tells what he gets for
// them.
bool DecomposeByItself();

}  // namespace ui
