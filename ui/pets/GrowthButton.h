#pragma once

#include "config/PetGrowth.h"
#include "engine/core/Signal.h"
#include "framework/FormPart.h"

namespace ui {

// The button for a pet's next step, with its price.
class GrowthButton : public framework::FormPart {
 public:
    void SetStep(const config::PetStep& step);
    // In place of the button: why there is nothing to do.
    void SetDone(const std::string& why);
    // Grey, and it does nothing.
    void SetLocked();

    engine::Signal<> pressed;  // only when the player can pay

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void Press();

    config::PetStep _step;
};

}  // namespace ui
