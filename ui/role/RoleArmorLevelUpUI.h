#pragma once

#include "engine/core/Routine.h"
#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"

namespace Config {
class equip_role_Record;
}

namespace ui {

// The armour's forge: each step adds a figure to the player's own unit, each whole stage a bonus.
class RoleArmorLevelUpUI : public framework::BaseUIForm {
 public:
    RoleArmorLevelUpUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnDisable() override;

 private:
    void Show();
    void ShowState(const Config::equip_role_Record& stage, int32_t done);
    void GoOn();  // to the stage in progress
    void Browse(int step);
    engine::Routine LevelUp();
    void CompleteStage();
    bool IsBusy() const { return _isAsking || _completion.IsRunning(); }

    int32_t _stage = 1;  // that is shown
    bool _isAsking = false;
    engine::Sequence _completion;
};

}  // namespace ui
