#pragma once

#include "engine/core/Node.h"

namespace engine {

// On what must stay readable, such as an amount: where a Zoom makes all around it smaller, this
// stays as large as it is written, and grows from its pivot.
class KeepsSize : public Component {
 public:
    void OnZoomed();
};

}  // namespace engine
