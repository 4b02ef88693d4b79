#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// All that the hero book gives: its pages amounts, its chapters a share.
class HeroBookTotalPropertyUI : public framework::BaseUIForm {
 public:
    HeroBookTotalPropertyUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowAll();
};

}  // namespace ui
