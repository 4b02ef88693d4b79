#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The chapters of the hero book: what each adds, and which is next.
class HeroBookAchievementUI : public framework::BaseUIForm {
 public:
    HeroBookAchievementUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowChapters();
    void FillRow(engine::Ref<engine::Node> row, int index);
};

}  // namespace ui
