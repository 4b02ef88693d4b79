#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The player's titles: all of them strengthen his heroes, and one is worn.
class DesignationUI : public framework::BaseUIForm {
 public:
    DesignationUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void Show();
    void ShowChosen();
    void Choose(int index);
    engine::Routine RunOut();
    void WearIt();

    std::vector<int32_t> _titles;
    int32_t _chosen = 0;  // its id; 0 once it has run out
};

}  // namespace ui
