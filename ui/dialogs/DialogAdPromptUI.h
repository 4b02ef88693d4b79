#pragma once

#include <string>

#include "framework/BaseUIForm.h"

namespace ui {

// Something can be had for a film or for diamonds.
class DialogAdPromptUI : public framework::BaseUIForm {
 public:
    DialogAdPromptUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Tells callBack true for the film, false for the diamonds, and nothing when the player wants
    // neither.
    void SetData(const std::string& title, const std::string& content, int32_t vrmb,
                 engine::Callback<bool> callBack);

    void OnCreate() override;

 private:
    void Answer(bool isAd);

    engine::Callback<bool> _callBack;
};

}  // namespace ui
