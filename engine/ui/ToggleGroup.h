#pragma once

#include "engine/core/Component.h"

namespace engine {

// Of the toggles below it, also hidden ones, at most one is on.
class ToggleGroup : public Component {
 public:
    // Whether a tap may switch off the only one that is on.
    bool AllowsNone() const { return _allowsNone; }
    void SetAllowsNone(bool allows) { _allowsNone = allows; }

 private:
    bool _allowsNone = false;
};

}  // namespace engine
