#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The tower: the floors around the player's own, stacked upwards. A team that is far stronger wins
// at once.
class ChallengeCopyUI : public framework::BaseUIForm {
 public:
    ChallengeCopyUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowFloors();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void StartCopy(int index);
    engine::Routine Sweep();
    void OpenMilestones();

    int32_t _top = 0;    // the highest floor that is shown
    int32_t _floor = 0;  // the player's, when the list was put there
};

}  // namespace ui
