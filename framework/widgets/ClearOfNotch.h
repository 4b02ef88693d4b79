#pragma once

#include "engine/ui/WidgetPart.h"

namespace framework {

// On the root of a form that fills the screen: it leaves free what the phone's notch and rounded
// corners take. The wood of beam and counter goes on below them.
class ClearOfNotch : public engine::WidgetPart {
 public:
    void OnEnable() override;
};

}  // namespace framework
