#pragma once

#include <string>
#include <unordered_map>

#include "engine/audio/Mixer.h"

namespace engine {

// The sound device. It plays files on channels; what is played, and how loud, is Audio's business.
class Speaker {
 public:
    // Throws Error when there is no device.
    Speaker();
    ~Speaker();

    // The channel on which it sounds; -1, with a line in the log, when the file is broken.
    int Start(const std::string& file, bool isLooped, float volume);
    void SetVolume(int channel, float volume) { _mixer.SetVolume(channel, volume); }
    void Release(int channel, bool cut) { _mixer.Release(channel, cut); }

 private:
    SoundSource Open(const std::string& file, bool isLooped);

    std::unordered_map<std::string, SoundSource> _decoded;  // each copy starts anew
    Mixer _mixer;
    uint32_t _device;
};

}  // namespace engine
