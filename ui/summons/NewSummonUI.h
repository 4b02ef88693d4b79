#pragma once

#include "framework/BaseUIForm.h"
#include "ui/summons/SummonPanel.h"

namespace ui {

// The tavern: its door, and below it three ways to call somebody in. Who opens it for the sake of
// one of them says so afterwards:
//     UIManager::instance().Show<NewSummonUI>()->FriendshipCardBtn();
class NewSummonUI : public framework::BaseUIForm {
 public:
    NewSummonUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void AdvancedCardBtn() { Need<SummonPanel>("Summons")->SetType(Msg::ESummonType_Heroic); }
    void FriendshipCardBtn() { Need<SummonPanel>("Summons")->SetType(Msg::ESummonType_Friend); }

    void OnCreate() override;
    void OnOpen() override;

 private:
    bool IsWondersTab() const;
    void BeginWithHeroic();
    void ShowTabs();
    void ShowScene();
    void ShowHelp();
};

}  // namespace ui
