#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Shows the id by which the customer service finds the player.
class DialogPlayerUniqueIDUI : public framework::BaseUIForm {
 public:
    DialogPlayerUniqueIDUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
};

}  // namespace ui
