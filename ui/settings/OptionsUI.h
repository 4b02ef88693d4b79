#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Volumes, pictures, language and account. Every change holds at once and stays on the device.
class OptionsUI : public framework::BaseUIForm {
 public:
    OptionsUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnStart() override;

 private:
    void OnMusicChange(float volume);
    void OnSoundChange(float volume);
    void PictureQualityButton(bool high);
    void OnBtnLanguage();

    void RefreshAccountStatus();
    void OnBtnLogin();
    engine::Routine OnLoginResult(bool success);
    void OnBtnLogout();
    void OnBtnDiscord();
};

}  // namespace ui
