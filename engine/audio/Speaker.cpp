#include "engine/audio/Speaker.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>

#include <chrono>
#include <cmath>

#include "engine/audio/SoundFile.h"
#include "engine/core/Error.h"

namespace engine {
namespace {

constexpr int KChannels = 32;

std::shared_ptr<Mix_Chunk> Decode(const std::string& content) {
    auto stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
    return {Mix_LoadWAV_RW(stream, 1), [](Mix_Chunk* chunk) {
                if (chunk) Mix_FreeChunk(chunk);
            }};
}

}  // namespace

Speaker::Speaker() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) throw Error(SDL_GetError());
    if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        throw Error(Mix_GetError());
    }
    Mix_Init(MIX_INIT_OGG);
    _channels.resize(static_cast<size_t>(Mix_AllocateChannels(KChannels)));
}

Speaker::~Speaker() {
    Mix_HaltChannel(-1);
    _channels.clear();
    _effects.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Speaker::Loaded Speaker::Load(const std::string& file, bool isMusic) {
    auto known = _effects.find(file);
    if (known != _effects.end()) return known->second;
    auto how = isMusic ? std::launch::async : std::launch::deferred;
    Loaded loaded = std::async(how, Decode, ReadSoundFile(file)).share();
    if (!isMusic) _effects[file] = loaded;
    return loaded;
}

int Speaker::Start(const Loaded& loaded, bool looped, float volume) {
    if (loaded.wait_for(std::chrono::seconds(0)) == std::future_status::timeout) return -1;
    auto& chunk = loaded.get();
    if (!chunk) return -1;
    for (size_t i = 0; i < _channels.size(); ++i) {
        int channel = static_cast<int>(i);
        if (_channels[i].isHeld || Mix_Playing(channel)) continue;
        _channels[i] = {loaded, true};
        SetVolume(channel, volume);
        return Mix_PlayChannel(channel, chunk.get(), looped ? -1 : 0);
    }
    return -1;
}

void Speaker::SetVolume(int channel, float volume) {
    Mix_Volume(channel, static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)));
}

void Speaker::Release(int channel, bool cut) {
    _channels[static_cast<size_t>(channel)].isHeld = false;
    if (cut) Mix_HaltChannel(channel);
}

}  // namespace engine
