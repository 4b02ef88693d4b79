#pragma once

#include "engine/core/Routine.h"

namespace Msg {
class ChangePlayerInfoR;
}

namespace ui {

// Gives the player another name, another portrait or both, and tells him that it is saved. False
// when it isn't: refused, which he is told, too, or lost with the connection.
//     Msg::ChangePlayerInfoR wish;
//     wish.set_portrait(hero);
//     if (co_await SavePlayer(wish)) ...
engine::RoutineOf<bool> SavePlayer(Msg::ChangePlayerInfoR wish);

}  // namespace ui
