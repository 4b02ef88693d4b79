#pragma once

#include "framework/BaseUIForm.h"
#include "proto/Records.pb.h"

namespace spare {

// The chest of a cleared stage: it opens by itself or at a tap, and what was in it flies into the
// bag.
//
//     auto chest = UIManager::instance().Show<UI_BoxAnim>();
//     chest->settled = {this, &StageUI::GoOn};
//     chest->OnStageClearAward(awards);
class UI_BoxAnim : public framework::BaseUIForm {
 public:
    UI_BoxAnim()
        : BaseUIForm({.UIForms_Type = framework::UIFormType::PopUp,
                      .UIForm_LucencyType = framework::UIFormLucenyType::ImPenetrable}) {}
    void OnStageClearAward(std::vector<Msg::LootObject> awards);
    engine::Callback<> settled;

    void OnCreate() override;
    void OnCloseAsked() override { OpenBox(); }

 private:
    engine::Routine CountDown();
    void OpenBox();
    engine::Routine Spill();

    std::vector<Msg::LootObject> _awards;
    engine::RoutineRef _countdown;
    bool _isOpen = false;
};

}  // namespace spare
