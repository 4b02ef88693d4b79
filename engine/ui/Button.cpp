/*
 * Posts clicked while the button is interactable; a real tap plays the sound first, Click from
 * code is silent.
 */
#include "engine/ui/Button.h"

namespace engine {

COMPONENT(Button) {
    it.Inherits<Control>();
}

void Button::OnClick(const Touch&) {
    if (IsInteractable()) PlaySound();
    Click();
}

void Button::Click() {
    if (IsInteractable()) clicked.Post();
}

}  // namespace engine
