#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "framework/UINotificationCenter.h"

namespace ui {

class GainObjectMultipleUI;

// The path of the trial. What waits at the player's stage opens with a tap on it.
class TrialMainUI : public framework::BaseUIForm {
 public:
    TrialMainUI() : BaseUIForm(framework::UIType::PopUp()) {}

    // The stage that the player has just reached unlocks as soon as the path is seen.
    void UnlockNextStage();

    void OnCreate() override;
    void OnOpen() override;
    void OnEnable() override { FetchRun(); }
    // After a fight it lies over the field: from there the way leads back to the campaign.
    void OnCloseAsked() override;

 private:
    void ShowPath();
    void LookAtTheStage();
    void ShowCounts();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void FollowRun(const framework::Event& event);
    void FetchRun();

    engine::Routine Enter(int index);
    engine::Routine EnterStage(int32_t type);
    void OpenShop();

    bool _unlocks = false;
    engine::Ref<GainObjectMultipleUI> _gains;
};

}  // namespace ui
