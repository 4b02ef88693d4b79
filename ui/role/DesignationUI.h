#pragma once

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
    void FollowTime();
    void WearIt();

    std::vector<int32_t> _titles;
    int32_t _chosen = 0;
};

}  // namespace ui
