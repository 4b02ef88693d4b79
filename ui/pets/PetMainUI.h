#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// All pets, to raise them; or the player's own, to choose one for a formation.
class PetMainUI : public framework::BaseUIForm {
 public:
    enum OpenType { Main, Formation };

    PetMainUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // deployedPetID: the formation's pet, or 0. The choice is told with RefreshPetSelect.
    void SetPetsData(OpenType openType, int32_t deployedPetID);
};

}  // namespace ui
