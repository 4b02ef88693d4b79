#pragma once

#include "engine/core/Callback.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The faces that can be sent in the chat.
class FaceUI : public framework::BaseUIForm {
 public:
    FaceUI() : BaseUIForm(framework::UIType::Label()) {}
    void OnCreate() override;

    engine::Callback<const std::string&> eventFace;  // its name, once one is chosen
};

}  // namespace ui
