#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The mythical copies in their order: how many stars each has brought, and what opens the next.
class MythicalCopyUI : public framework::BaseUIForm {
 public:
    MythicalCopyUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowCopies();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void OpenStages(int index);
};

}  // namespace ui
