/*
 * Plays sound files through an SDL device. Start gets a source from Open on the caller's thread
 * and gives it to the mixer; SDL then calls FillIn on its own thread, which makes the mixer fetch
 * samples from its sources. A short file without a loop is decoded once and kept, while others get
 * a decoder of their own at each start.
 */
#include "engine/audio/Speaker.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <memory>

#include "engine/audio/SoundFile.h"
#include "engine/audio/VorbisStream.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

// Counted over all channels: 88200 samples are 2 seconds of mono or 1 of stereo.
constexpr size_t KLongestDecoded = 2 * Mixer::KRate;

SoundSource Decode(VorbisStream& stream) {
    std::vector<int16_t> all(stream.Length());
    all.resize(stream.Read(all));
    auto samples = std::make_shared<const std::vector<int16_t>>(std::move(all));
    // Copies of this function share the samples but each has its own at, so the one kept in
    // _decoded stays at 0 and the same sound can overlap itself.
    return {stream.Channels(), [samples, at = size_t{0}](std::span<int16_t> next) mutable {
                size_t count = std::min(next.size(), samples->size() - at);
                std::copy_n(samples->data() + at, count, next.data());
                at += count;
                return count;
            }};
}

void FillIn(void* mixer, uint8_t* bytes, int size) {
    static_cast<Mixer*>(mixer)->Mix(
        {reinterpret_cast<float*>(bytes), static_cast<size_t>(size) / sizeof(float)});
}

}  // namespace

Speaker::Speaker() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) throw Error(SDL_GetError());
    SDL_AudioSpec wish{.freq = Mixer::KRate,
                       .format = AUDIO_F32SYS,
                       .channels = 2,
                       .samples = 1024,
                       .callback = FillIn,
                       .userdata = &_mixer};
    // The last 0 allows no other format, so SDL converts where needed and the mixer gets the
    // wished one.
    _device = SDL_OpenAudioDevice(nullptr, 0, &wish, nullptr, 0);
    if (_device == 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        throw Error(SDL_GetError());
    }
    SDL_PauseAudioDevice(_device, 0);
}

Speaker::~Speaker() {
    // Closing ends the callbacks, which use _mixer, before the members go.
    SDL_CloseAudioDevice(_device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

int Speaker::Start(const std::string& file, bool isLooped, float volume) {
    try {
        return _mixer.Start(Open(file, isLooped), volume);
    } catch (const std::exception& problem) {
        Log::Error("sound {}.ogg: {}", file, problem.what());
        return -1;
    }
}

// Short sounds are decoded once: all of a fight take 1.2 MB. Others are decoded while they sound.
SoundSource Speaker::Open(const std::string& file, bool isLooped) {
    auto known = _decoded.find(file);
    if (known != _decoded.end()) return known->second;
    auto stream = std::make_shared<VorbisStream>(ReadSoundFile(file), isLooped);
    if (!isLooped && stream->Length() <= KLongestDecoded) return _decoded[file] = Decode(*stream);
    return {stream->Channels(),
            [stream](std::span<int16_t> samples) { return stream->Read(samples); }};
}

}  // namespace engine
