/*
 * Passes the saved volumes to Audio, three categories sharing SoundVolume; nothing here watches
 * the settings, so call it again after a change.
 */
#include "scenes/Volumes.h"

#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"

namespace scenes {

using engine::Audio;

void ApplyVolumes() {
    auto& settings = config::XPlayerPrefs::instance();
    for (auto category : {"Noisy", "UI", "Skill"})
        Audio::SetCategoryVolume(category, settings.SoundVolume);
    Audio::SetCategoryVolume("Music", settings.MusicVolume);
    Audio::SetVolume(settings.GlobalVolume);
}

}  // namespace scenes
