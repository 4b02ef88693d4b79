#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace ui {

// What the forge makes of all equipment of one place at once, and its price.
class EquipMultiUI : public framework::BaseUIForm {
 public:
    EquipMultiUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(Msg::TEquipLocationType place);

    void OnCreate() override;

 private:
    void FitToRows();
    engine::Routine Forge();

    Msg::TEquipLocationType _place{};
    player::Counts _gains;
};

}  // namespace ui
