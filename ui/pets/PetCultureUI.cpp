#include "ui/pets/PetCultureUI.h"

namespace ui {

COMPONENT(PetCultureUI) {}

void PetCultureUI::SetData(const player::Kept<Msg::PetInfo>& /*petInfo*/,
                           OpenCultureType /*openCultureType*/) {}

}  // namespace ui
