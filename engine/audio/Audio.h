#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Sounds and music by the ids of sounds.json. Everything runs on the real clock of the frame loop,
// so that a run without a device behaves the same and is only silent.
class Audio {
 public:
    // Lets it be heard. Without a device that is one line in the log.
    static void OpenDevice();

    // Volumes above 1 count as 1; a delay is in real seconds. Music takes over from the music
    // before it; other sounds are dropped when they come too soon or too many at once.
    static void Play(std::string_view id, float volume = 1, double delay = 0);
    static void PlayUnlessPlaying(std::string_view id) {
        if (!IsPlaying(id)) Play(id);
    }
    // Also while its delay runs.
    static bool IsPlaying(std::string_view id);

    static void Stop(std::string_view id);
    static void StopCategory(std::string_view category);
    static void StopAll();

    // From 0 to 1.
    static void SetVolume(float volume);
    static void SetCategoryVolume(std::string_view category, float volume);
    // Its sounds go on unheard, whatever their volume.
    static void MuteCategory(std::string_view category, bool isMuted);

    // What sounds now, and how loud after all volumes.
    struct Voice {
        std::string id, file;
        float loudness;
    };
    static std::vector<Voice> Voices();
};

}  // namespace engine
