#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The films of a day, one after the other, each with its gift.
class DailyADUI : public framework::BaseUIForm {
 public:
    DailyADUI() : BaseUIForm(framework::UIType::PopUp()) {}

    void OnCreate() override;
    void OnEnable() override;

 private:
    void ShowGifts();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine CountDown();
    engine::Routine Take(int index);
};

}  // namespace ui
