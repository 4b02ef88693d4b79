/*
 * Splits one stream of frames at every position and expects the same bodies each time, then
 * replays the fuzzer's corpus through ReadFrames.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "tests/Places.h"
#include "tests/net/ReadFrames.h"

using net::FrameReader;

TEST(FrameReader, CutsAStreamWhereverItsPiecesEnd) {
    // Takes 5 + 2 + 7 = 14 bytes, so cuts fall inside lengths as well as bodies.
    const std::string stream =
        FrameReader::Frame("one") + FrameReader::Frame("") + FrameReader::Frame("three");
    for (size_t cut = 0; cut <= stream.size(); ++cut) {
        FrameReader reader;
        std::string body, bodies;
        for (auto piece : {stream.substr(0, cut), stream.substr(cut)}) {
            reader.Add(piece);
            while (reader.Next(body)) bodies += body + ",";
        }
        EXPECT_EQ(bodies, "one,,three,") << cut;
    }
    // Two bytes of length go before the body, so 65535 is its limit.
    EXPECT_EQ(FrameReader::Frame(std::string(65535, 'x')).size(), 65537u);
    EXPECT_THROW(FrameReader::Frame(std::string(65536, 'x')), engine::Error);
}

TEST(FrameReader, ReadsWhatTheFuzzerFound) {
    int count = 0;
    for (auto& file : std::filesystem::directory_iterator(Places::source + "/tests/net/corpus")) {
        net::ReadFrames(engine::Files::Read(file.path().string()).value());
        ++count;
    }
    // An empty folder would otherwise pass unnoticed.
    EXPECT_GT(count, 0);
}
