#pragma once

#include "framework/BaseUIForm.h"

namespace Msg {
class PetInfo;
}

namespace ui {

// What a pet's skill does and what its talents add, above the button that asks.
class PetSkillInfoUI : public framework::BaseUIForm {
 public:
    PetSkillInfoUI() : BaseUIForm(framework::UIType::Label()) {}
    void SetPetDes(const Msg::PetInfo& pet, const engine::Ref<engine::Node>& anchor);
};

}  // namespace ui
