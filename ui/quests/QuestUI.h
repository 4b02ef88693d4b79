#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Quests of day and week on one page, achievements on the other.
class QuestUI : public framework::BaseUIForm {
 public:
    QuestUI() : BaseUIForm(framework::UIType::PopUp()) {}

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowTab(int tab);
};

}  // namespace ui
