#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// An hour of the campaign's loot at once: the first one a day is free, the next ones cost more and
// more diamonds.
class QuickHangUI : public framework::BaseUIForm {
 public:
    QuickHangUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowPrice();
    engine::Routine Take();
};

}  // namespace ui
