#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Help against the campaign's boss, which grows with each hour since the last one fell.
class AssistFightingBuff : public framework::BaseUIForm {
 public:
    AssistFightingBuff() : BaseUIForm(framework::UIType::PopUp()) {}

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void ShowBuff();
    int32_t Elapsed() const;  // seconds, as far as they count

    int32_t _shown = -1;
};

}  // namespace ui
