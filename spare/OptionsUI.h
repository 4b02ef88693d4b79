#pragma once

#include "framework/BaseUIForm.h"

namespace spare {

// Volumes, pictures, language, account and forum, without the rest of the player's profile.
class OptionsUI : public framework::BaseUIForm {
 public:
    OptionsUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void OnBtnLanguage();
};

}  // namespace spare
