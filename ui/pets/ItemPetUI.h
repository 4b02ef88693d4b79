#pragma once

#include "engine/core/Component.h"

namespace Msg {
class PetInfo;
}

namespace ui {

// A pet in the list of pets, with what it does in a fight.
class ItemPetUI : public engine::Component {
 public:
    // Unlock and Culture are what its button does. To choose one for a formation: Battle is the pet
    // that is in it, whose button takes it out; UnBattle is any other.
    enum BtnSetState { Unlock, Culture, Battle, UnBattle };

    void SetData(const Msg::PetInfo& pet, BtnSetState state);

 private:
    void ShowSkill(const Msg::PetInfo& pet);
    void ShowButtons(const Msg::PetInfo& pet, BtnSetState state);
};

}  // namespace ui
