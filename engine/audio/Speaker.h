#pragma once

#include <cstdint>
#include <future>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

struct Mix_Chunk;

namespace engine {

// The sound device. It plays files on channels; what is played, and how loud, is Audio's business.
class Speaker {
 public:
    // Throws Error when there is no device.
    Speaker();
    ~Speaker();

    // Begins to read a file. Music is decoded aside, since a tune takes a few frames.
    using Loaded = std::shared_future<std::shared_ptr<Mix_Chunk>>;
    Loaded Load(const std::string& file, bool isMusic);

    // The channel on which it sounds now; -1 while it is being read and when all are taken.
    int Start(const Loaded& loaded, bool looped, float volume);
    void SetVolume(int channel, float volume);
    // The caller is done with the channel: it is cut, or may still ring out.
    void Release(int channel, bool cut);

 private:
    struct Channel {
        Loaded loaded;  // keeps what sounds
        bool isHeld = false;
    };
    std::unordered_map<std::string, Loaded> _effects;
    std::vector<Channel> _channels;
};

}  // namespace engine
