#include "engine/ui/Button.h"

namespace engine {

COMPONENT(Button) {
    it.Inherits<Control>();
}

void Button::Click() {
    if (IsInteractable()) clicked.Post();
}

}  // namespace engine
