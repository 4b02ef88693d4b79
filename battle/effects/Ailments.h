#pragma once

#include "battle/Units.h"

namespace Msg {
enum TBuffStatus : int;
}

namespace battle {

struct Buff;

// The one that shows when a unit has several; null for none.
Msg::TBuffStatus ShownAilment(int32_t status);

// The unit can move again. Ice and stone burst.
void EndAilment(const Buff& buff, Hero& hero);

}  // namespace battle
