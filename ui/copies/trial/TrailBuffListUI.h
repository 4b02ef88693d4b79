#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The buffs that the player has found in this trial, the best first.
class TrailBuffListUI : public framework::BaseUIForm {
 public:
    TrailBuffListUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowBuffs();

    std::vector<int32_t> _buffs;
};

}  // namespace ui
