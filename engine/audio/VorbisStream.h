#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

struct stb_vorbis;

namespace engine {

// Decodes an Ogg Vorbis file while it is read.
class VorbisStream {
 public:
    // Throws Error for anything else, and for a file of another rate than the mixer's.
    explicit VorbisStream(std::string ogg, bool isLooped = false);

    int Channels() const;
    size_t Length() const;  // in samples of all channels

    // Fills in the next samples and tells how many: fewer than asked for at the end.
    size_t Read(std::span<int16_t> samples);

 private:
    std::string _ogg;  // the decoder reads from it
    bool _isLooped;
    std::unique_ptr<stb_vorbis, void (*)(stb_vorbis*)> _decoder;
};

}  // namespace engine
