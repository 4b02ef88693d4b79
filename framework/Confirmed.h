#pragma once

#include <string>

#include "engine/core/Routine.h"

namespace framework {

// Asks the player before a deed:
//     if (!co_await Confirmed(GetString("UI_DeleteAll"))) co_return;
// Its title is "Notice" unless another is given.
// A question that closes in any other way than by its "OK" counts as no.
engine::RoutineOf<bool> Confirmed(std::string question, std::string title = "");

}  // namespace framework
