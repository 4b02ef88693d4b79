#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Events: those of a player's first days, and those that go on for a week.
class ActivityUI : public framework::BaseUIForm {
 public:
    ActivityUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void ShowSummonTen();  // opens at the starter's summons

    void OnCreate() override;
    void OnOpen() override;
};

}  // namespace ui
