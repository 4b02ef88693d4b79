#pragma once

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The main screen's frame: what the player has, and the ways to the other screens.
class MainUIForm_New : public framework::BaseUIForm {
 public:
    MainUIForm_New() : BaseUIForm({false, framework::UIFormType::Fixed}) {}
    void OnCreate() override;

 private:
    void ShowPlayer();
    void ShowStage();
    void SetText(std::string_view path, const std::string& text);
};

}  // namespace ui
