#pragma once

#include "engine/core/Signal.h"
#include "framework/FormPart.h"
#include "player/AwardState.h"

namespace ui {

// A button for an award that isn't earned yet, waits, or is taken. Template: UIForm/ClaimButton.
class ClaimButton : public framework::FormPart {
 public:
    using State = player::AwardState;
    void SetState(State state);

    engine::Signal<> clicked;  // only while it is ready

    void OnCreate() override;

 private:
    State _state = State::Locked;
};

}  // namespace ui
