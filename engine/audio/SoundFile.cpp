/*
 * Reads the ogg files of the sound set and works out how long they last without decoding them.
 */
#include "engine/audio/SoundFile.h"

#include <cstdint>
#include <cstring>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

template <class Number>
Number NumberAt(std::string_view bytes, size_t at) {
    // Copied bytewise because at may be unaligned; the answer stays 0 when the number would pass
    // the end.
    Number number = 0;
    if (at + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + at, sizeof number);
    return number;
}

}  // namespace

std::string ReadSoundFile(const std::string& file) {
    auto content = Assets::Read("sound/ogg/" + file + ".ogg");
    if (!content) Log::Error("no sound file {}.ogg", file);
    return content.value_or("");
}

// The first header names the rate; the last page counts the samples up to its end.
double SoundSeconds(std::string_view ogg) {
    size_t header = ogg.find("\x01vorbis"), lastPage = ogg.rfind("OggS");
    if (header == ogg.npos || lastPage == ogg.npos) return 0;
    // The rate follows 7 bytes of mark, 4 of version and 1 of channel count.
    auto rate = NumberAt<uint32_t>(ogg, header + 12);
    auto samples = NumberAt<int64_t>(ogg, lastPage + 6);
    // 88200 samples at 44100 Hz give 2 seconds. A count of -1 marks a page on which no packet
    // ends.
    return rate == 0 || samples < 0 ? 0 : static_cast<double>(samples) / rate;
}

}  // namespace engine
