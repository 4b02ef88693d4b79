#pragma once

#include <cstdint>

#include "engine/core/Routine.h"

namespace framework {
class BaseUIForm;
}

namespace ui {

// Uses a thing of the bag: shows what it gives and closes the form that asked, if the server
// agrees. choice: which of the things that it offers.
engine::Routine UseItem(framework::BaseUIForm* form, int32_t itemID, int32_t num, int32_t choice);

}  // namespace ui
