#pragma once

#include "framework/BaseUIForm.h"

namespace Config {
class copy_Record;
class monsters_Record;
}  // namespace Config

namespace ui {

// The boss who bars the way to the campaign's next stage, what beating him brings, and the button
// that calls him.
class BossInformationUI : public framework::BaseUIForm {
 public:
    BossInformationUI() : BaseUIForm(framework::UIType::PopUp()) {}

    void OnCreate() override;

 private:
    void SetData();
    void SetDataReward(const Config::copy_Record& copy);
    void SetHeroModelInfo(const Config::monsters_Record& boss);
    void BossButtonDown();
};

}  // namespace ui
