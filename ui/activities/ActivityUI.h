#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What goes on for a time. So far the starter's summons: three times ten heroes to look at, of
// which the player takes one ten.
class ActivityUI : public framework::BaseUIForm {
 public:
    ActivityUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void RefreshSummonTenData();
};

}  // namespace ui
