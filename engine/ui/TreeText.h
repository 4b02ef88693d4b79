#pragma once

#include <string>

#include "engine/core/Node.h"

namespace engine {

// What a form is made of, for whoever looks for a fault: a line for each node, with its place and
// size as in <box place="...">, but from the screen's upper left corner.
//     Claim 84 1600 912 104 Image Button, takes taps
//       Label 104 1620 872 64 Text "Claim"
//     Old 0 0 100 100 Button, hidden
//     Late 84 1700 912 104 Button, Canvas/Cover takes its taps
std::string TreeText(const Node& top);

}  // namespace engine
