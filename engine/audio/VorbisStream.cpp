/*
 * Wraps stb_vorbis to give the samples of an Ogg Vorbis file in memory piece by piece, starting
 * over at the end if it is looped.
 */
#include "engine/audio/VorbisStream.h"

#define STB_VORBIS_HEADER_ONLY
#include <stb/stb_vorbis.h>

#include "engine/audio/Mixer.h"
#include "engine/core/Error.h"

namespace engine {

VorbisStream::VorbisStream(std::string ogg, bool isLooped)
    : _ogg(std::move(ogg)),
      _isLooped(isLooped),
      _decoder(stb_vorbis_open_memory(reinterpret_cast<const uint8_t*>(_ogg.data()),
                                      static_cast<int>(_ogg.size()), nullptr, nullptr),
               stb_vorbis_close) {
    if (!_decoder) throw Error("no Ogg Vorbis");
    auto rate = stb_vorbis_get_info(_decoder.get()).sample_rate;
    // The mixer doesn't convert rates: a 22050 Hz file would play at double speed.
    if (rate != Mixer::KRate) throw Error("{} Hz instead of {}", rate, Mixer::KRate);
}

int VorbisStream::Channels() const {
    return stb_vorbis_get_info(_decoder.get()).channels;
}

size_t VorbisStream::Length() const {
    // stb_vorbis counts per channel: 44100 in stereo make 88200 here.
    return stb_vorbis_stream_length_in_samples(_decoder.get()) * static_cast<size_t>(Channels());
}

size_t VorbisStream::Read(std::span<int16_t> samples) {
    auto read = [&](std::span<int16_t> rest) {
        int frames = stb_vorbis_get_samples_short_interleaved(
            _decoder.get(), Channels(), rest.data(), static_cast<int>(rest.size()));
        return static_cast<size_t>(frames * Channels());
    };
    size_t count = read(samples);
    if (count == samples.size() || !_isLooped) return count;
    stb_vorbis_seek_start(_decoder.get());
    // If 2048 are asked for and 500 are left before the end, the other 1548 come from the start.
    return count + read(samples.subspan(count));
}

}  // namespace engine
