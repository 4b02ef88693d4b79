#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The hero colossus: it summons heroes of one camp, and exchanges a hero for another.
class CampSummonUI : public framework::BaseUIForm {
 public:
    CampSummonUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ChangeTab(int tab);
};

}  // namespace ui
