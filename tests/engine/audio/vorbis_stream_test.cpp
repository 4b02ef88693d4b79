/*
 * Decodes a short sound file and checks that a looped VorbisStream repeats the single pass sample
 * for sample, and that data it cannot play throws.
 */
#include <gtest/gtest.h>

#include <vector>

#include "engine/audio/SoundFile.h"
#include "engine/audio/VorbisStream.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "tests/Places.h"

using namespace engine;

namespace {

std::string Tap() {
    return Files::Read(Places::source + "/content/sound/ogg/tap-1.ogg").value();
}

TEST(VorbisStreamTest, ALoopGoesOnWithoutAGap) {
    VorbisStream once(Tap()), looped(Tap(), true);
    // The 100 spare samples would show a Read that goes past the end.
    std::vector<int16_t> tune(once.Length() + 100);
    size_t length = once.Read(tune);
    EXPECT_EQ(length, once.Length());
    EXPECT_NEAR(static_cast<double>(length) / 44100, SoundSeconds(Tap()), 1e-6);

    std::vector<int16_t> part(1000);
    for (size_t at = 0; at < 3 * length; at += part.size()) {
        ASSERT_EQ(looped.Read(part), part.size());
        for (size_t i = 0; i < part.size(); ++i) ASSERT_EQ(part[i], tune[(at + i) % length]) << at;
    }
}

TEST(VorbisStreamTest, WhatCannotBePlayedThrows) {
    EXPECT_THROW(VorbisStream(""), Error);
    EXPECT_THROW(VorbisStream(Tap().substr(0, 1000)), Error);
    std::string otherRate = Tap();
    // In the identification header the sample rate follows 7 bytes of marker, 4 of version and 1
    // of channels. Flipping its lowest bit turns 44100 into 44101.
    otherRate[otherRate.find("\x01vorbis") + 12] ^= 1;
    EXPECT_THROW(VorbisStream{otherRate}, Error);
}

}  // namespace
