/*
 * Keeps a list of what plays or waits to play, and works out once a frame how loud each entry is.
 * The static functions at the end hand over to one Player held by the current engine. Play puts an
 * entry on the list; Update then starts the waiting ones that are due, moves the fades, takes off
 * what is over and passes the loudness on to the speaker. Times come from the clock and the file
 * lengths, never from the speaker, so the list runs the same with and without a device.
 */
#include "engine/audio/Audio.h"

#include <algorithm>
#include <limits>
#include <memory>
#include <unordered_map>

#include "engine/audio/SoundFile.h"
#include "engine/audio/SoundSet.h"
#include "engine/audio/Speaker.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Dice.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

constexpr double KCrossFade = 0.8;
constexpr double KStopFade = 0.03;  // a hard cut clicks
constexpr float KLoweredMusic = 0.5f;
constexpr double KLoweringTime = 0.25;

struct Category {
    float volume = 1;
    bool isMuted = false;

    float Loudness() const { return isMuted ? 0 : volume; }
};

// An entry goes from waiting to sounding to ending: an empty file marks the first state, a
// negative fadeSpeed the last. sound points into _sounds, which stays unchanged after the
// constructor. channel stays -1 without a device or when the speaker can't play the file.
struct Playing {
    std::string id;
    const Sound* sound;
    float volume;
    double startsAt, endsAt = std::numeric_limits<double>::infinity();
    std::string file = {};  // none while the delay runs
    float fade = 1, fadeSpeed = 0;
    int channel = -1;

    bool HasStarted() const { return !file.empty(); }
    bool IsEnding() const { return fadeSpeed < 0; }
    void FadeIn(double seconds) { fade = 0, fadeSpeed = static_cast<float>(1 / seconds); }
    // Goes on from the current fade, so a sound at half fade is gone in half the time.
    void FadeOut(double seconds) { fadeSpeed = static_cast<float>(-1 / seconds); }
};

class Player : public System {
 public:
    Player() {
        try {
            _sounds = ParseSounds(Assets::Read("sound/sounds.json").value_or(""));
        } catch (const std::exception& problem) {
            Log::Error(problem.what());
        }
        Engine::Current().At(Stage::LateUpdate, this, [this] { Update(); });
    }

    void OpenDevice() {
        try {
            if (!_speaker) _speaker = std::make_unique<Speaker>();
        } catch (const std::exception& problem) {
            Log::Warning("no sound: {}", problem.what());
        }
    }

    void Play(const std::string& id, float volume, double delay) {
        auto known = _sounds.find(id);
        if (known == _sounds.end()) return Log::Error("no sound {}", id);
        Playing playing{id, &known->second, std::clamp(volume, 0.f, 1.f),
                        Clock::RealTime() + delay};
        // With a delay the checks wait too: Start makes them when the sound is due.
        if (delay <= 0 && !Start(playing)) return;
        _playing.push_back(std::move(playing));
    }

    template <class Which>
    void Stop(const Which& which) {
        // Update removes only started entries, so a waiting one would never fade to its end and
        // goes at once.
        std::erase_if(_playing, [&](auto& one) { return which(one) && !one.HasStarted(); });
        for (auto& one : _playing)
            if (which(one)) one.FadeOut(KStopFade);
    }

    bool IsPlaying(std::string_view id) const {
        return std::ranges::any_of(_playing,
                                   [&](auto& one) { return one.id == id && !one.IsEnding(); });
    }

    std::vector<Audio::Voice> Voices() const {
        std::vector<Audio::Voice> voices;
        for (auto& one : _playing)
            if (one.HasStarted()) voices.push_back({one.id, one.file, Loudness(one)});
        return voices;
    }

    float volume = 1;
    std::unordered_map<std::string, Category> categories;

 private:
    // False when it comes too soon after the last one, or when enough of them sound.
    bool Start(Playing& playing) {
        auto& sound = *playing.sound;
        if (sound.IsMusic()) {
            FadeOutMusic(playing);
        } else if (!MayStart(playing)) {
            return false;
        }
        _lastStart[playing.id] = Clock::RealTime();
        playing.file = PickFile(playing);
        // A missing file has length 0 and so is over at the next Update; a loop keeps its infinite
        // end.
        if (!sound.isLooped) playing.endsAt = Clock::RealTime() + Length(playing.file);
        if (_speaker)
            playing.channel = _speaker->Start(playing.file, sound.isLooped, Loudness(playing));
        return true;
    }

    // next isn't on the list yet, so it can't fade itself out. It fades in only if other music was
    // sounding; otherwise it starts at full level.
    void FadeOutMusic(Playing& next) {
        for (auto& one : _playing) {
            if (!one.sound->IsMusic() || !one.HasStarted() || one.IsEnding()) continue;
            one.FadeOut(KCrossFade);
            next.FadeIn(KCrossFade);
        }
    }

    bool MayStart(const Playing& playing) const {
        auto last = _lastStart.find(playing.id);
        if (last != _lastStart.end() && Clock::RealTime() - last->second < playing.sound->gap)
            return false;
        // Waiting and ending ones don't count, so a sound that was just stopped leaves room for a
        // new one.
        auto voices = std::ranges::count_if(_playing, [&](auto& one) {
            return one.id == playing.id && one.HasStarted() && !one.IsEnding();
        });
        return voices < playing.sound->voices;
    }

    // Draws among the files other than the last one by leaving it out of the count and stepping
    // over it. With 3 files and number 1 played last, a draw of 0 stays 0 and a draw of 1 becomes
    // 2.
    const std::string& PickFile(const Playing& playing) {
        auto& files = playing.sound->files;
        auto [last, isFirst] = _lastFile.try_emplace(playing.id, 0);
        int count = static_cast<int>(files.size());
        int pick = _dice.Below(isFirst ? count : count - 1);
        if (!isFirst && count > 1 && pick >= last->second) ++pick;
        last->second = pick;
        return files[static_cast<size_t>(pick)];
    }

    double Length(const std::string& file) {
        auto [length, isNew] = _lengths.try_emplace(file, 0);
        if (isNew) length->second = SoundSeconds(ReadSoundFile(file));
        return length->second;
    }

    void Update() {
        double now = Clock::RealTime();
        auto seconds = static_cast<float>(now - _lastUpdate);
        _lastUpdate = now;
        StartWaiting(now);

        bool isMusicLowered = false;
        for (auto& one : _playing) {
            one.fade = std::clamp(one.fade + one.fadeSpeed * seconds, 0.f, 1.f);
            isMusicLowered |= one.HasStarted() && one.sound->lowersMusic;
        }
        // The level moves by 2 a second, so the way from 1 to 0.5 takes KLoweringTime.
        float step = seconds * (1 - KLoweredMusic) / static_cast<float>(KLoweringTime);
        _musicLevel = std::clamp(_musicLevel + (isMusicLowered ? -step : step), KLoweredMusic, 1.f);

        // Release and removal go together: the mixer may give the channel to another sound
        // afterwards, and the loop below must not set its volume. What ended by the clock may ring
        // out, as the mixer can lag behind it; what faded out is cut.
        std::erase_if(_playing, [&](auto& one) {
            bool isFadedOut = one.IsEnding() && one.fade <= 0;
            bool isOver = one.HasStarted() && (now >= one.endsAt || isFadedOut);
            if (isOver && one.channel >= 0) _speaker->Release(one.channel, isFadedOut);
            return isOver;
        });
        for (auto& one : _playing)
            if (one.channel >= 0) _speaker->SetVolume(one.channel, Loudness(one));
    }

    // Takes the due entries off the list first, since Start walks the list and adding to it would
    // upset a loop over it. They go back one by one, so each counts against the voices limit of
    // the next; those turned down are dropped.
    void StartWaiting(double now) {
        std::vector<Playing> due;
        for (auto& one : _playing)
            if (!one.HasStarted() && one.startsAt <= now) due.push_back(one);
        std::erase_if(_playing,
                      [&](auto& one) { return !one.HasStarted() && one.startsAt <= now; });
        for (auto& one : due)
            if (Start(one)) _playing.push_back(std::move(one));
    }

    // For a sound played at 1, an overall volume of 0.8, a category at 0.5, a fade of 0.5 and
    // music lowered to 0.5 give 0.1. A category that was never set counts as 1.
    float Loudness(const Playing& playing) const {
        auto category = categories.find(playing.sound->category);
        return volume * (category == categories.end() ? 1 : category->second.Loudness()) *
               playing.volume * playing.fade * (playing.sound->IsMusic() ? _musicLevel : 1);
    }

    SoundSet _sounds;
    std::vector<Playing> _playing;
    std::unordered_map<std::string, double> _lastStart, _lengths;
    std::unordered_map<std::string, int> _lastFile;
    std::unique_ptr<Speaker> _speaker;
    float _musicLevel = 1;
    double _lastUpdate = Clock::RealTime();
    Dice _dice{std::random_device{}()};  // what is heard leaves the game's alone
};

Player& ThePlayer() {
    return Engine::Current().Use<Player>();
}

}  // namespace

void Audio::OpenDevice() {
    ThePlayer().OpenDevice();
}

void Audio::Play(std::string_view id, float volume, double delay) {
    ThePlayer().Play(std::string(id), volume, delay);
}

bool Audio::IsPlaying(std::string_view id) {
    return ThePlayer().IsPlaying(id);
}

void Audio::Stop(std::string_view id) {
    ThePlayer().Stop([id](auto& one) { return one.id == id; });
}

void Audio::StopCategory(std::string_view category) {
    ThePlayer().Stop([category](auto& one) { return one.sound->category == category; });
}

void Audio::StopAll() {
    ThePlayer().Stop([](auto&) { return true; });
}

void Audio::SetVolume(float volume) {
    ThePlayer().volume = std::clamp(volume, 0.f, 1.f);
}

void Audio::SetCategoryVolume(std::string_view category, float volume) {
    ThePlayer().categories[std::string(category)].volume = std::clamp(volume, 0.f, 1.f);
}

void Audio::MuteCategory(std::string_view category, bool isMuted) {
    ThePlayer().categories[std::string(category)].isMuted = isMuted;
}

std::vector<Audio::Voice> Audio::Voices() {
    return ThePlayer().Voices();
}

}  // namespace engine
