/*
 * Plays sounds through the static Audio calls, moves time on with Engine::RunFor and compares what
 * Audio::Voices reports afterwards. The fixture adds the real content folder as an asset source,
 * so lengths, gaps, limits and categories come from the shipped sound list, and a change there can
 * break the numbers here. Voices holds what can be heard now, while Audio::IsPlaying also counts
 * sounds that still wait for their delay. The last test alone opens a device and reads back the
 * samples written to disk.
 */
#include "engine/audio/Audio.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <cstring>
#include <set>
#include <thread>

#include "engine/audio/SoundFile.h"
#include "engine/audio/SoundSet.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "tests/Places.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Ids are looked up in sound/sounds.json; one that is missing there makes Play log a line instead
// of sounding.
constexpr auto KTap = "按钮点击", KWheel = "转盘", KVictory = "胜利", KBattle = "战斗音乐",
               KCity = "主城音乐", KCoin = "金币飞行", KChest = "技能CD";

// The engine member is built before the constructor body and outlives the destructor body.
// Clearing the listener matters because a test may have set one that captures its own local
// variables.
struct AudioTest : testing::Test {
    AudioTest() { Assets::AddSource(FolderSource(Places::source + "/content")); }
    ~AudioTest() override {
        Assets::ClearSources();
        Log::SetListener({});
    }

    static std::vector<std::string> Heard() {
        std::vector<std::string> ids;
        for (auto& voice : Audio::Voices()) ids.push_back(voice.id);
        return ids;
    }
    // Gives 0 both for a muted voice and for an id that is not heard, and takes the first voice if
    // an id sounds more than once.
    static float Loudness(std::string_view id) {
        for (auto& voice : Audio::Voices())
            if (voice.id == id) return voice.loudness;
        return 0;
    }

    Engine engine;
};

TEST_F(AudioTest, ASoundLastsAsLongAsItsFileAndMusicGoesOn) {
    Audio::Play(KWheel);  // 5.1 seconds
    Audio::Play(KBattle);
    engine.RunFor(5.0);
    EXPECT_THAT(Heard(), ElementsAre(KWheel, KBattle));
    engine.RunFor(0.3);
    EXPECT_THAT(Heard(), ElementsAre(KBattle));
    engine.RunFor(200, 0.1);
    EXPECT_THAT(Heard(), ElementsAre(KBattle));
}

TEST_F(AudioTest, ADelayedSoundCountsAsPlayingButIsNotHeardYet) {
    Audio::Play(KWheel, 1, 2);
    engine.RunFor(1.9);
    // After 1.9 of 2 seconds the sound is pending: it is playing, yet it has no voice.
    EXPECT_TRUE(Audio::IsPlaying(KWheel));
    EXPECT_THAT(Heard(), ElementsAre());
    engine.RunFor(0.2);
    EXPECT_THAT(Heard(), ElementsAre(KWheel));

    Audio::Play(KVictory, 1, 2);
    Audio::Stop(KVictory);
    // Three seconds pass the two of the delay, so a start that Stop had failed to cancel would
    // show here.
    engine.RunFor(3);
    EXPECT_FALSE(Audio::IsPlaying(KVictory));
}

TEST_F(AudioTest, SoundsThatComeTooSoonOrTooManyAreDropped) {
    Audio::Play(KChest);
    engine.RunFor(0.05);
    Audio::Play(KChest);  // its gap is 0.1 seconds
    EXPECT_THAT(Heard(), ElementsAre(KChest));
    // Steps of 0.11 seconds keep clear of the gap, so that no longer refuses a start. Five tries
    // have had room to sound by the end, yet three voices are the limit.
    for (int i = 0; i < 4; ++i) {
        engine.RunFor(0.11);
        Audio::Play(KChest);
    }
    EXPECT_THAT(Heard(), ElementsAre(KChest, KChest, KChest));
}

TEST_F(AudioTest, TheSameFileNeverComesTwice) {
    std::set<std::string> files;
    std::string last;
    for (int i = 0; i < 50; ++i) {
        Audio::Play(KCoin);
        auto voices = Audio::Voices();
        ASSERT_EQ(voices.size(), 1u);
        EXPECT_NE(voices[0].file, last);
        // Remembers the file for the next round and collects it in one go. Half a second then lets
        // the coin end, so the next round again finds one voice.
        files.insert(last = voices[0].file);
        engine.RunFor(0.5);
    }
    EXPECT_EQ(files.size(), 4u);
}

TEST_F(AudioTest, VolumesMultiplyAndAreClampedToOne) {
    Audio::Play(KWheel, 60);
    EXPECT_EQ(Loudness(KWheel), 1);
    Audio::SetCategoryVolume("UI", 0.5f);
    Audio::SetCategoryVolume("Music", 0.f);
    Audio::SetVolume(0.5f);
    // The 60 is clamped before the other volumes are applied: 1 * 0.5 * 0.5 = 0.25, whereas
    // clamping the whole product of 15 would give 1. The music volume of 0 must not touch a UI
    // sound.
    EXPECT_EQ(Loudness(KWheel), 0.25f);
}

TEST_F(AudioTest, MusicCrossFadesAndGivesWayToGoodNews) {
    Audio::Play(KCity);
    EXPECT_EQ(Loudness(KCity), 1);
    Audio::Play(KBattle);
    engine.RunFor(0.4);
    // Half of each after 0.4 seconds fits a fade of 0.8 seconds, so at 0.9 the old music is gone.
    // The first music started at full loudness, having nothing to fade from.
    EXPECT_NEAR(Loudness(KCity), 0.5f, 0.03f);
    EXPECT_NEAR(Loudness(KBattle), 0.5f, 0.03f);
    engine.RunFor(0.5);
    EXPECT_THAT(Heard(), ElementsAre(KBattle));

    Audio::Play(KVictory);
    engine.RunFor(1);
    EXPECT_EQ(Loudness(KBattle), 0.5f);  // 6 dB less
    EXPECT_EQ(Loudness(KVictory), 1);
    // Five seconds after its start the victory sound is over and the music is back at full
    // loudness.
    engine.RunFor(4);
    EXPECT_EQ(Loudness(KBattle), 1);
}

TEST_F(AudioTest, StoppingACategoryLeavesTheOthers) {
    Audio::Play(KWheel);
    Audio::Play(KVictory, 1, 1);
    Audio::Play(KBattle);
    Audio::StopCategory("UI");
    EXPECT_FALSE(Audio::IsPlaying(KWheel));
    // The victory sound was due after one second. Its absence after two shows that stopping a
    // category also cancels what is still delayed.
    engine.RunFor(2);
    EXPECT_THAT(Heard(), ElementsAre(KBattle));
    Audio::StopAll();
    engine.RunFor(0.1);
    EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(AudioTest, EveryListedFileIsThereAndHasALength) {
    for (auto& [id, sound] : ParseSounds(Assets::Read("sound/sounds.json").value()))
        for (auto& file : sound.files) EXPECT_GT(SoundSeconds(ReadSoundFile(file)), 0.05) << file;
}

TEST_F(AudioTest, ABrokenListOrUnknownSoundIsOneLine) {
    std::string log;
    Log::SetListener([&](LogLevel, std::string_view line) { log += std::string(line) + "\n"; });
    Audio::Play("no such sound");
    // Comparing the whole log shows that an unknown id costs one line and does not throw, unlike
    // the broken lists below.
    EXPECT_EQ(log, "no sound no such sound\n");
    EXPECT_THROW(ParseSounds(R"({"tap": {"files": [], "category": "UI"}})"), Error);
    EXPECT_THROW(ParseSounds(R"({"tap": {"files": "tap"}})"), Error);
    EXPECT_THROW(ParseSounds("{"), Error);
}

// The device that writes into a file shows that what should be heard leaves the program.
TEST_F(AudioTest, TheDeviceGetsSoundAndMusic) {
    std::string record = testing::TempDir() + "audio_test.raw";
    // Samples left by an earlier run would otherwise pass for sound from this one.
    Files::Remove(record);
    // SDL picks its driver when audio is opened, so both variables have to be set before
    // OpenDevice.
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", record.c_str(), 1);
    Audio::OpenDevice();
    size_t heard = 0;
    // Gives the highest peak written since byte offset heard. The samples are floats, copied out
    // with memcpy because the string's bytes need not be aligned for them, and a half-written last
    // sample is left out.
    auto loudest = [&] {
        std::string samples = Files::Read(record).value_or("");
        float most = 0, sample;
        for (size_t i = heard; i + sizeof sample <= samples.size(); i += sizeof sample) {
            std::memcpy(&sample, &samples[i], sizeof sample);
            most = std::max(most, std::abs(sample));
        }
        return most;
    };
    for (auto id : {KTap, KBattle}) {
        Audio::Play(id);
        // The device runs in real time, which Frame does not wait for, hence the sleep. Up to 500
        // turns of 10 ms give it about five seconds.
        for (int i = 0; i < 500 && loudest() < 0.03f; ++i) {
            engine.Frame(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        EXPECT_GE(loudest(), 0.03f) << id;
        Audio::StopAll();
        engine.RunFor(0.1);
        // Rounds down to a whole float of 4 bytes, 4098 to 4096 for example, so that the next
        // search does not read across sample borders.
        heard = Files::Read(record)->size() & ~size_t{3};
    }
    unsetenv("SDL_AUDIODRIVER");
}

}  // namespace
