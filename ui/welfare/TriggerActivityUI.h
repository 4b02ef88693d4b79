#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Packs for what the player has just achieved, each for a day.
class TriggerActivityUI : public framework::BaseUIForm {
 public:
    TriggerActivityUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const std::string& productID);  // opens at this pack's tab

    void OnCreate() override;
    void OnOpen() override;
};

}  // namespace ui
