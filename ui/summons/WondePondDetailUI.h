#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// All that the wonder summon can bring, and how often.
class WondePondDetailUI : public framework::BaseUIForm {
 public:
    WondePondDetailUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowPond();
};

}  // namespace ui
