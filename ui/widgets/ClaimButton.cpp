/*
 * Shows an award's state as a button or a taken mark, and passes on taps.
 */
#include "ui/widgets/ClaimButton.h"

#include "framework/Fill.h"

namespace ui {

COMPONENT(ClaimButton) {}

void ClaimButton::OnCreate() {
    OnClick("BtnClaim", [this] { clicked.Post(); });
    // A state set before this call is drawn here; otherwise it is Locked.
    SetState(_state);
}

void ClaimButton::SetState(State state) {
    _state = state;
    framework::Fill(this)
        .Shown("BtnClaim", state != State::Taken)
        .Usable("BtnClaim", state == State::Ready)
        .Shown("Taken", state == State::Taken);
}

}  // namespace ui
