#pragma once

#include "framework/BaseUIForm.h"

namespace spare {

// The two uses of a flask alone; it closes after one. Nothing opens it yet.
class TrailRecoverUI : public framework::BaseUIForm {
 public:
    TrailRecoverUI()
        : BaseUIForm({.UIForms_Type = framework::UIFormType::Label,
                      .UIForm_AnimType = framework::AnimType::ScaleAndFade,
                      .UIForm_LucencyType = framework::UIFormLucenyType::ImPenetrable}) {}
    void OnCreate() override;
};

}  // namespace spare
