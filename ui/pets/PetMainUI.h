#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/pets/ItemPetUI.h"

namespace ui {

// All pets, to raise them; or the player's own, to choose one for a formation.
class PetMainUI : public framework::BaseUIForm {
 public:
    enum OpenType { Main, Formation };

    PetMainUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // deployedPetID: the formation's pet, or 0. The choice is told with RefreshPetSelect.
    void SetData(OpenType openType, int32_t deployedPetID);

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowPets();
    ItemPetUI::BtnSetState StateOf(const Msg::PetInfo& pet) const;
    void Press(int index);
    engine::Routine Unlock(player::Kept<Msg::PetInfo> pet);

    OpenType _openType = Main;
    int32_t _formationPetId = 0;
    std::vector<player::Kept<Msg::PetInfo>> _pets;
};

}  // namespace ui
