#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// There aren't enough diamonds for what the player wants.
class DialogVrmbUI : public framework::BaseUIForm {
 public:
    DialogVrmbUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void OnCreate() override;
};

}  // namespace ui
