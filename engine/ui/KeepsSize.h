#pragma once

#include "engine/core/Node.h"

namespace engine {

// On what must stay readable, such as an amount: where a Zoom makes all around it smaller, this
// stays as large as it is written, or a part of that, and grows from its pivot.
class KeepsSize : public Component {
 public:
    void SetLeast(float part) { _least = part; }
    void OnZoomed();

 private:
    float _least = 1;
};

}  // namespace engine
