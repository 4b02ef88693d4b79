/*
 * Adds the sources of the channels into one stereo block and keeps the sum from -1 to 1. Callers
 * start, change and release channels by number while Mix runs on the device's thread, so these
 * methods take the lock, and Add and Limit rely on Mix holding it.
 */
#include "engine/audio/Mixer.h"

#include <algorithm>
#include <cmath>

namespace engine {

int Mixer::Start(SoundSource source, float volume) {
    std::lock_guard lock(_lock);
    // A held channel isn't free even when its sound is over: its caller may still set its volume.
    // Channels are never erased, so the numbers stay valid.
    auto free = std::ranges::find_if(
        _channels, [](auto& channel) { return !channel.isHeld && !channel.source.read; });
    if (free == _channels.end()) free = _channels.emplace(free);
    *free = {std::move(source), volume, volume};
    return static_cast<int>(free - _channels.begin());
}

void Mixer::SetVolume(int channel, float volume) {
    std::lock_guard lock(_lock);
    _channels[static_cast<size_t>(channel)].volume = volume;
}

void Mixer::Release(int channel, bool cut) {
    std::lock_guard lock(_lock);
    auto& released = _channels[static_cast<size_t>(channel)];
    released.isHeld = false;
    if (cut) released.volume = 0;
}

void Mixer::Mix(std::span<float> stereo) {
    std::lock_guard lock(_lock);
    std::ranges::fill(stereo, 0.f);
    for (auto& channel : _channels)
        if (channel.source.read) Add(channel, stereo);
    Limit(stereo);
}

void Mixer::Add(Channel& channel, std::span<float> stereo) {
    size_t frames = stereo.size() / 2, sides = static_cast<size_t>(channel.source.channels);
    _samples.resize(frames * sides);
    size_t heard = channel.source.read(_samples) / sides;
    // A volume that jumps clicks.
    float level = channel.reached / 32768;
    float step = (channel.volume / 32768 - level) / static_cast<float>(frames);
    for (size_t i = 0; i < heard; ++i, level += step) {
        stereo[2 * i] += level * _samples[i * sides];
        // With one channel sides is 1, and both ears get the same sample.
        stereo[2 * i + 1] += level * _samples[i * sides + sides - 1];
    }
    channel.reached = channel.volume;
    // A cut sound has slid to 0 over this block, so it can end without a click.
    if (heard < frames || (!channel.isHeld && channel.volume == 0)) channel.source = {};
}

// What would be too loud turns everything down, and it comes back by 17 dB a second: cutting off
// the peaks alone would crackle.
void Mixer::Limit(std::span<float> stereo) {
    constexpr float KRecovery = 1 + 2.f / KRate;
    for (size_t i = 0; i < stereo.size(); i += 2) {
        float peak = std::max(std::abs(stereo[i]), std::abs(stereo[i + 1]));
        // A peak of 2 halves the gain at once; getting back to 1 takes about 0.35 seconds.
        _gain = std::min(_gain * KRecovery, 1 / std::max(peak, 1.f));
        stereo[i] *= _gain;
        stereo[i + 1] *= _gain;
    }
}

}  // namespace engine
