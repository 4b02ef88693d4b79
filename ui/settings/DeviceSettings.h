#pragma once

#include "framework/FormPart.h"

namespace ui {

// How loud the game is and how fine its pictures are. Every change holds at once and stays on the
// device. Template "UIForm/Settings/Device".
class DeviceSettings : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowStored();
    void OnMusicChange(float volume);
    void OnSoundChange(float volume);
    void PictureQualityButton(bool high);
};

}  // namespace ui
