#pragma once

#include <cstdint>
#include <functional>
#include <mutex>
#include <span>
#include <vector>

namespace engine {

// Something to hear.
struct SoundSource {
    int channels;  // 1 or 2: their samples come in turn
    // Fills in the next samples and tells how many; fewer than asked for end it.
    std::function<size_t(std::span<int16_t>)> read;
};

// Adds up what sounds. The device fetches the sum on a thread of its own.
class Mixer {
 public:
    static constexpr int KRate = 44100;  // of all that it is given and gives

    // The channel on which it sounds, for the caller alone until it is released.
    int Start(SoundSource source, float volume);
    void SetVolume(int channel, float volume);
    // The caller is done with the channel: it is cut, or may still ring out.
    void Release(int channel, bool cut);

    // Fills in what comes next, a left and a right sample in turn, from -1 to 1.
    void Mix(std::span<float> stereo);

 private:
    struct Channel {
        SoundSource source;  // reads nothing when it is over
        float volume, reached;
        bool isHeld = true;
    };
    void Add(Channel& channel, std::span<float> stereo);
    void Limit(std::span<float> stereo);

    std::mutex _lock;
    std::vector<Channel> _channels;
    std::vector<int16_t> _samples;
    float _gain = 1;
};

}  // namespace engine
