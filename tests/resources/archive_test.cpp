/*
 * Packs files and unpacks them again, and builds or damages archives by hand to see what the
 * reader takes and refuses. An archive is five bytes of coding followed by one record per file:
 * the name's length in 2 bytes, the name, the packed length in 4, the packed data, and the
 * unpacked length in 4. Most tests take such bytes from Packed, change them at known offsets and
 * hand them to Unpack.
 */
#include <filesystem>

#include "engine/core/Random.h"
#include "resources/LZMA.h"
#include "resources/Unpacking.h"
#include "tests/Places.h"
#include "tests/resources/ReadAnything.h"
#include "tests/resources/ResourcesTest.h"

namespace fs = std::filesystem;
using namespace engine;
using namespace resources;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// The low byte comes first: Number(300, 2) is 2C 01. Whatever doesn't fit into the bytes is
// dropped.
std::string Number(uint64_t value, int bytes) {
    std::string text;
    for (; bytes > 0; --bytes, value >>= 8) text += static_cast<char>(value);
    return text;
}

// One byte of settings, then the size of the dictionary in four, here 4 MiB. The length is given
// because the text has zeros in it.
const std::string KCoding("\x5D\0\0\x40\0", 5);

// Random bytes hardly shrink, so their packed data is about as long as they are.
std::string Noise(size_t size) {
    std::string bytes(size, 0);
    for (char& byte : bytes) byte = static_cast<char>(Random::Below(256));
    return bytes;
}

struct ArchiveTest : ResourcesTest {
    std::string from = folder + "/from", to = folder + "/to", archive = folder + "/archive";

    // The archive has a single record, named "one". The offsets in the tests count on these 3
    // letters.
    std::string Packed(std::string_view content) {
        Write(from + "/one", content);
        LZMA::Compress({from + "/one"}, archive);
        return Read(archive);
    }
    // The files below the folder, with their content.
    std::map<std::string, std::string> FilesIn(const std::string& root) {
        std::map<std::string, std::string> found;
        // The iterator would throw for a folder that isn't there, as when nothing was unpacked.
        if (!fs::exists(root)) return found;
        for (auto& file : fs::recursive_directory_iterator(root))
            if (file.is_regular_file())
                found[file.path().lexically_relative(root)] = Read(file.path());
        return found;
    }
    // Gives the error's text, or an empty one if all went well. Exceptions of other kinds pass
    // through and fail the test.
    std::string Unpack(const std::string& bytes) {
        try {
            Unpacking unpacking(bytes, to);
            while (unpacking.Step()) {
            }
            return "";
        } catch (const Error& error) {
            return error.what();
        }
    }
};

}  // namespace

TEST_F(ArchiveTest, ATreeComesBackAsItWas) {
    // Among these are an empty file, one that hardly shrinks, a name beyond ASCII, and a file of 5
    // MiB, which is longer than the dictionary.
    const std::map<std::string, std::string> tree = {
        {"set/AssetBundle", "manifest"},
        {"set/empty", ""},
        {"set/uiform/mailui", Noise(300000)},
        {"set/city3d/City3D_新", std::string(5 << 20, 'x')}};
    for (auto& [name, content] : tree) Write(from + "/" + name, content);
    // A source that is missing is only logged. The slash at the end must not matter: without it
    // the same bytes come out below.
    LZMA::Compress({from + "/nowhere", from + "/set/"}, archive);
    LZMA::Decompress(archive, to);
    EXPECT_EQ(FilesIn(to), tree);
    EXPECT_THAT(log, ElementsAre(HasSubstr("nowhere isn't there")));

    auto first = Read(archive);
    EXPECT_TRUE(first.starts_with(KCoding + Number(15, 2) + "set/AssetBundle"));
    LZMA::Compress({from + "/set"}, archive);
    EXPECT_EQ(Read(archive), first);
    // A name of length 0 ends the archive, so the text behind it must not be taken for a record.
    Write(archive, first + Number(0, 2) + "ignored");
    Files::Remove(to);
    LZMA::Decompress(archive, to);
    EXPECT_EQ(FilesIn(to), tree);
}

// Data and length of a record, put behind the archive's first bytes, are a .lzma file.
TEST_F(ArchiveTest, OtherProgramsReadItsStreamsAndItReadsTheirs) {
    std::string text;
    // The largest square is 19999 * 19999, just under 400 million, which an int can hold.
    for (int i = 0; i < 20000; ++i) text += std::to_string(i * i % 977);
    auto bytes = Packed(text);
    // The packed data begins behind the coding, the name's length, the name and the packed length,
    // at 5 + 2 + 3 + 4 = 14.
    size_t data = KCoding.size() + 2 + 3 + 4;
    Write(folder + "/one.lzma",
          KCoding + Number(text.size(), 8) + bytes.substr(data, bytes.size() - data - 4));
    // This replaces one.lzma by the unpacked file "one", and the next command does the reverse.
    // Both need xz on the machine.
    ASSERT_EQ(std::system(("xz --decompress " + folder + "/one.lzma").c_str()), 0);
    EXPECT_TRUE(Read(folder + "/one") == text);

    ASSERT_EQ(std::system(("xz --format=lzma --lzma1=dict=4MiB " + folder + "/one").c_str()), 0);
    auto lzma = Read(folder + "/one.lzma");
    // A .lzma file has 13 bytes in front of its stream: 5 of coding and 8 for the length. The
    // record gets its length from text.size() instead.
    auto stream = lzma.substr(13);
    EXPECT_EQ(Unpack(lzma.substr(0, 5) + Number(3, 2) + "one" + Number(stream.size(), 4) + stream +
                     Number(text.size(), 4)),
              "");
    EXPECT_TRUE(Read(to + "/one") == text);
}

TEST_F(ArchiveTest, NamesThatLeaveTheFolderArePassedOver) {
    auto bytes = Packed("content");
    auto record = bytes.substr(KCoding.size() + 2 + 3);  // without its name
    std::string all = KCoding;
    // The good name comes last, to show that reading goes on after those that were passed over.
    for (std::string name :
         {"../up", "/tmp/resources_test/up", "a/../../up", "a\\..\\up", "..", "good/one"})
        all += Number(name.size(), 2) + name + record;
    EXPECT_EQ(Unpack(all), "");
    // Looks through the whole folder and not just the target, because "../up" would end up beside
    // it.
    EXPECT_THAT(FilesIn(folder), testing::Not(testing::Contains(testing::Key(HasSubstr("up")))));
    EXPECT_THAT(FilesIn(to), ElementsAre(testing::Pair("good/one", "content")));
}

TEST_F(ArchiveTest, ADamagedOrCutArchiveIsAnError) {
    auto whole = Packed(Noise(3000));
    // Tries each length short of the whole. Only two of them are no error: the bare coding, and
    // the coding with half of a name's length behind it.
    for (size_t size = 0; size < whole.size(); ++size) {
        bool isWhole = size == KCoding.size() || size == KCoding.size() + 1;  // no file begins
        EXPECT_EQ(Unpack(whole.substr(0, size)).empty(), isWhole) << size;
    }

    // The record begins at 5, its packed length at 5 + 2 + 3 = 10, the stream at 14, and the
    // unpacked length is the last 4 bytes.
    const size_t name = KCoding.size(), packed = name + 5, size = whole.size() - 4;
    struct Case {
        const char* what;
        size_t place;
        std::string bytes, message;
    };
    // The content has 3000 bytes, so 3100 claims too many and 2900 too few. Texts given directly
    // may have no zero in them, as they would end there.
    for (auto& [what, place, bytes, message] : std::vector<Case>{
             {"coding", 0, "\xFF", "is no archive"},
             {"dictionary of 4 GB", 1, "\xFF\xFF\xFF\xFF", "is no archive"},
             {"packed length past the end", packed, "\xFF\xFF\xFF\xFF", "one is cut off"},
             {"first byte of the stream", packed + 4, "\x07", "one is damaged"},
             {"longer than its data", size, Number(3100, 4), "one is damaged"},
             {"shorter than its data", size, Number(2900, 4), "one is damaged"},
             {"4 GB", size, "\xFF\xFF\xFF\xFF", "one makes the archive too large"},
         }) {
        auto damaged = whole;
        // As many bytes go in as are taken out, so nothing behind them moves.
        damaged.replace(place, bytes.size(), bytes);
        EXPECT_THAT(Unpack(damaged), HasSubstr(message)) << what;
    }
}

TEST(ArchiveCorpus, WhatTheFuzzerFoundIsRead) {
    size_t count = 0;
    for (auto& file : fs::directory_iterator(Places::source + "/tests/resources/corpus")) {
        ReadAnything(Files::Read(file.path()).value());
        ++count;
    }
    // An empty folder would otherwise pass without a single file being read.
    EXPECT_GT(count, 50u);
}

TEST_F(ArchiveTest, AFileThatDoesNotFitIsRefused) {
    fs::create_directories(from);
    std::ofstream(from + "/large").put('x');
    // A record has 4 bytes for a length, which end at 4 GB less one. The cast keeps the shift from
    // overflowing an int.
    fs::resize_file(from + "/large", (uint64_t(4) << 30) + 1);  // a hole on disk
    EXPECT_THROW(LZMA::Compress({from + "/large"}, archive), Error);
    // A failed attempt may leave neither an archive nor its unfinished .new file behind.
    EXPECT_FALSE(Files::Exists(archive) || Files::Exists(archive + ".new"));
}
