#pragma once

#include "config/Deeds.h"

namespace player {

using config::Deed;

// The player has done it: whatever that counts for goes on, as the server counts it, too.
void Did(Deed deed, config::How how = {});

}  // namespace player
