#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The altar: heroes begin anew there, or are let go.
class HeroDecomposeUI : public framework::BaseUIForm {
 public:
    HeroDecomposeUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void OnTabChange(int tab);
    void Explain();
};

}  // namespace ui
