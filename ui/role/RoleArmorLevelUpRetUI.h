#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Celebrates a whole stage of the armour's forge.
class RoleArmorLevelUpRetUI : public framework::BaseUIForm {
 public:
    RoleArmorLevelUpRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int32_t stage);
    void OnCreate() override;
    void OnCloseAsked() override;

 private:
    void Show();

    int32_t _stage = 0;
};

}  // namespace ui
