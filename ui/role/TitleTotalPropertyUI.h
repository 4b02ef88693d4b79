#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What all of the player's titles give together.
class TitleTotalPropertyUI : public framework::BaseUIForm {
 public:
    TitleTotalPropertyUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void OnCreate() override;
};

}  // namespace ui
