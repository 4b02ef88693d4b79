/*
 * Shows and changes the volumes and the picture quality. ShowStored brings the sliders and toggles
 * in line with XPlayerPrefs, and each handler writes its setting back and applies it.
 */
#include "ui/settings/DeviceSettings.h"

#include "config/XPlayerPrefs.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "scenes/RenderQualityMgr.h"
#include "scenes/Volumes.h"

namespace ui {

using namespace engine;
using config::XPlayerPrefs;

COMPONENT(DeviceSettings) {}

void DeviceSettings::OnCreate() {
    Need<Slider>("Music")->changed.Add(this, &DeviceSettings::OnMusicChange);
    Need<Slider>("Sound")->changed.Add(this, &DeviceSettings::OnSoundChange);
    // Only High is heard: its going off means low quality.
    Need<Toggle>("High")->changed.Add(this, &DeviceSettings::PictureQualityButton);
    Draw(&DeviceSettings::ShowStored);
}

void DeviceSettings::ShowStored() {
    auto& settings = XPlayerPrefs::instance();
    // Silently, so that drawing doesn't set off the handlers, which would store and apply the same
    // values again.
    Need<Slider>("Music")->SetValueSilently(settings.MusicVolume);
    Need<Slider>("Sound")->SetValueSilently(settings.SoundVolume);
    // A quality other than 1 shows as Low.
    Need<Toggle>(settings.PictureQuality == 1 ? "High" : "Low")->SetOnSilently(true);
}

void DeviceSettings::OnMusicChange(float volume) {
    XPlayerPrefs::instance().MusicVolume = volume;
    scenes::ApplyVolumes();
}

void DeviceSettings::OnSoundChange(float volume) {
    XPlayerPrefs::instance().SoundVolume = volume;
    scenes::ApplyVolumes();
}

void DeviceSettings::PictureQualityButton(bool high) {
    scenes::RenderQualityMgr::EnableHighQulity(high);
    XPlayerPrefs::instance().PictureQuality = high ? 1 : 0;
}

}  // namespace ui
