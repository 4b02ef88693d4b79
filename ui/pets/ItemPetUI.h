#pragma once

#include "engine/core/Component.h"

namespace Msg {
class PetInfo;
}

namespace ui {

// A pet in the list of pets, with what it does in a fight.
class ItemPetUI : public engine::Component {
 public:
    // What its button does.
    enum BtnSetState { Unlock, Culture, Battle, UnBattle };

    void SetPetData(const Msg::PetInfo& pet, BtnSetState state);

 private:
    void ShowSkill(const Msg::PetInfo& pet);
    void ShowButtons(const Msg::PetInfo& pet, BtnSetState state);
};

}  // namespace ui
