#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"

namespace engine {

class Button : public Control {
 public:
    Signal<> clicked;

    void Click();  // as if it were tapped
    void OnClick(const Touch&) override;
};

}  // namespace engine
