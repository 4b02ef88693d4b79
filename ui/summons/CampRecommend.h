#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Teams that go well together, a row for each.
class CampRecommend : public framework::BaseUIForm {
 public:
    CampRecommend() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowTeams();
};

}  // namespace ui
