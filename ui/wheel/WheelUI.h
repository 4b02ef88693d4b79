#pragma once

#include "framework/BaseUIForm.h"
#include "proto/Named.h"

namespace ui {

// Two wheels, the second for those who have come far: a chip buys a spin, ten chips ten.
class WheelUI : public framework::BaseUIForm {
 public:
    enum TWheelType { EWheelType_Normal, EWheelType_Advanced };

    WheelUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void ActiveTab(TWheelType wheel);

    void OnCreate() override;
    void OnOpen() override;
    void OnAnimationDone() override;
    void OnCloseAsked() override;
    void OnEnable() override;

 private:
    bool IsAdvanced() const;
    void ChooseTab(int tab);
    void ShowWheel();
    void ShowClock();
    engine::Routine WatchTheClock();
    void SetTurning(bool isTurning);

    void Begin(bool isTen);
    engine::Routine Spin(bool isAdvanced, bool isTen);
    engine::Routine Turn(int32_t place, bool isTen);
    engine::Routine DrawNewPrizes();
    void OpenShop();

    engine::RoutineRef _spin;
    bool _isTurning = false, _hasSpun = false;  // since it was opened
};

}  // namespace ui
