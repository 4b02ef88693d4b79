/*
 * Feeds made-up waves into a Mixer and checks the float samples it gives back, with no device
 * involved. Sound and Steady build sources from a formula, and the fixture mixes 1024 stereo
 * frames per call into the same buffer. 16-bit input is divided by 32768, so a level of 16384 at
 * volume 1 is heard as 0.5.
 */
#include "engine/audio/Mixer.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace engine;

namespace {

constexpr size_t KFrames = 1024;

// As many samples as wanted, each side's made by the number of its frame.
template <class Wave>
SoundSource Sound(int channels, Wave wave, size_t frames = 1 << 30) {
    // The lambda keeps its own position, so a source goes on where the last buffer ended; a count
    // below the size of the span means that it is over. Whole frames are written, so that size
    // must be a multiple of the channels.
    return {channels, [=, at = size_t{0}](std::span<int16_t> samples) mutable {
                size_t count = 0;
                for (; at < frames && count < samples.size(); ++at)
                    for (int side = 0; side < channels; ++side)
                        samples[count++] = static_cast<int16_t>(wave(at, side));
                return count;
            }};
}

SoundSource Steady(int level, size_t frames = 1 << 30) {
    return Sound(
        1, [=](size_t, int) { return level; }, frames);
}

struct MixerTest : testing::Test {
    void Mix() { mixer.Mix(heard); }
    // Samples are interleaved: left, right, left, right.
    float Left(size_t frame) const { return heard[2 * frame]; }
    float Right(size_t frame) const { return heard[2 * frame + 1]; }

    Mixer mixer;
    std::vector<float> heard = std::vector<float>(2 * KFrames);
};

TEST_F(MixerTest, EachSideAddsUpWhatSoundsThere) {
    mixer.Start(Sound(2, [](size_t, int side) { return side == 0 ? 16384 : 8192; }), 0.5f);
    mixer.Start(Steady(8192, 600), 1);
    Mix();
    // Left is 0.5 * 0.5 + 0.25 = 0.5 and right 0.25 * 0.5 + 0.25 = 0.375, as a mono source goes to
    // both sides. From frame 600 on the mono part is missing.
    EXPECT_FLOAT_EQ(Left(599), 0.5f);
    EXPECT_FLOAT_EQ(Right(599), 0.375f);
    EXPECT_FLOAT_EQ(Left(600), 0.25f);
    EXPECT_FLOAT_EQ(Right(600), 0.125f);
}

TEST_F(MixerTest, VolumesAndCutsGlideWithoutAClick) {
    int channel = mixer.Start(Steady(16384), 1);
    Mix();
    EXPECT_FLOAT_EQ(Left(0), 0.5f);
    float last = Left(KFrames - 1);
    // The last sample is carried from buffer to buffer, so a jump at the seam fails too. At 0.0005
    // per frame, the way from 0.5 to 0.1 takes at least 800 of the 2048 frames.
    auto expectAGlideTo = [&](float level) {
        for (int buffers = 0; buffers < 2; ++buffers) {
            Mix();
            for (size_t i = 0; i < KFrames; ++i) {
                ASSERT_NEAR(Left(i), last, 0.0005f) << i;
                last = Left(i);
            }
        }
        EXPECT_FLOAT_EQ(last, level);
    };
    mixer.SetVolume(channel, 0.2f);
    expectAGlideTo(0.1f);
    mixer.SetVolume(channel, 1);
    expectAGlideTo(0.5f);
    mixer.Release(channel, true);
    expectAGlideTo(0);
}

TEST_F(MixerTest, AChannelIsFreeWhenItIsReleasedAndSilent) {
    int ended = mixer.Start(Steady(1, 10), 1), ringing = mixer.Start(Steady(1, KFrames + 10), 1);
    Mix();
    // After one buffer, ringing has 10 frames left and may play them out. The ended one is silent
    // but not yet released, so neither number may be given away.
    mixer.Release(ringing, false);
    int third = mixer.Start(Steady(1), 1);
    EXPECT_NE(third, ended);
    EXPECT_NE(third, ringing);
    Mix();
    EXPECT_EQ(mixer.Start(Steady(1), 1), ringing);
    mixer.Release(ended, false);
    EXPECT_EQ(mixer.Start(Steady(1), 1), ended);
}

TEST_F(MixerTest, TooMuchAtOnceIsTurnedDownAndNotCutOff) {
    auto wave = [](size_t at, int) { return 30000 * std::sin(0.05 * static_cast<double>(at)); };
    for (int i = 0; i < 4; ++i) mixer.Start(Sound(1, wave, 4 * KFrames), 1);
    Mix();
    Mix();
    for (size_t i = 0; i < KFrames; ++i) {
        EXPECT_LE(std::abs(Left(i)), 1);
        // Four waves add up to about 3.66, yet the sine keeps its shape with a peak of 1; plain
        // clipping would flatten it. The first buffer is not checked.
        EXPECT_NEAR(Left(i), wave(KFrames + i, 0) / 30000, 0.01) << i;
    }

    mixer.Start(Steady(16384), 1);
    // The waves end after 4096 frames, and within about a second the steady tone is back at its
    // full level.
    for (size_t i = 0; i < Mixer::KRate / KFrames; ++i) Mix();
    EXPECT_EQ(Left(0), 0.5f);
}

}  // namespace
