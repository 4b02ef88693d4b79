#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// One pet: its growth, and what its talents give all heroes.
class PetCultureUI : public framework::BaseUIForm {
 public:
    // Info shows what becomes of it in the end.
    enum OpenCultureType { Info, Culture };

    PetCultureUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::Kept<Msg::PetInfo>& petInfo, OpenCultureType openCultureType);
};

}  // namespace ui
