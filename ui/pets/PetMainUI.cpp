#include "ui/pets/PetMainUI.h"

namespace ui {

COMPONENT(PetMainUI) {}

void PetMainUI::SetPetsData(OpenType /*openType*/, int32_t /*deployedPetID*/) {}

}  // namespace ui
