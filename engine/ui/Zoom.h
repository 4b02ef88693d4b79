#pragma once

#include "engine/ui/Layout.h"

namespace engine {

// Makes what is inside larger or smaller, all of it, until it fills the widget in one direction. So
// a part that is drawn for one size serves in any.
class Zoom : public Layout {
 protected:
    void Arrange() override;
};

}  // namespace engine
