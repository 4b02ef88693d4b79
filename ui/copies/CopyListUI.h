#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The stages of one region: what they bring, and the choice on which of them the squad idles.
class CopyListUI : public framework::BaseUIForm {
 public:
    CopyListUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Grade 0 is the easiest one. Without this call it shows where the squad is.
    void SetData(int32_t grade, int32_t regionID);

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowStages();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Idle(int index);
    void OpenMap();
    int32_t StageOf(int index) const;

    int32_t _grade = 0, _region = 1;
};

}  // namespace ui
