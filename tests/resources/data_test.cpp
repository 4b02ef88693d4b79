/*
 * Covers the ways in which data is packed, ciphered and copied: gzip and zip through
 * ZipToolManager, CEncrypt, and the copying of the package's files into the cache. The fixture
 * plays the package with a map, which a reader given to PackageFiles looks names up in while
 * noting them. UnPack and the zip test start the work, let the engine run for a moment and then
 * compare the text their callbacks gathered.
 */
#include "engine/core/Base64.h"
#include "resources/AndroidStreamingAssets.h"
#include "resources/CEncrypt.h"
#include "resources/PackageFiles.h"
#include "resources/ZipToolManager.h"
#include "tests/resources/ResourcesTest.h"

using namespace engine;
using namespace resources;

namespace {

struct DataTest : ResourcesTest {
    // The reader set by UnPack holds this fixture's address, so it must not outlast it.
    ~DataTest() override { PackageFiles::SetReader(nullptr); }

    // Copies the package; what was told, "0.5 0.5 1 done" say.
    std::string UnPack(const std::string& list) {
        package["idx"] = ToBase64(list);
        // A name is noted before it is looked up, so one that the package lacks shows in read as
        // well.
        PackageFiles::SetReader([this](auto& name) {
            read += name + " ";
            auto found = package.find(name);
            return found == package.end() ? std::nullopt : std::optional(found->second);
        });
        read.clear();
        std::string told;
        AndroidStreamingAssets::instance().UnPackStreaming(
            {&engine.Root(), [&](float progress, bool isDone) {
                 // Percentages are cut, not rounded: two files of three give 66.
                 told +=
                     std::to_string(static_cast<int>(progress * 100)) + (isDone ? " done" : " ");
             }});
        engine.RunFor(0.2);
        return told;
    }
    std::map<std::string, std::string> package;
    std::string read;  // the names that were asked for
};

}  // namespace

TEST_F(DataTest, GzipBringsBackWhatItPackedAndRefusesTheRest) {
    std::string large;
    // Comes to 538890 bytes: 238890 digits and 6 bytes of UTF-8 for each of the 50000 turns.
    for (int i = 0; i < 50000; ++i) large += std::to_string(i) + "英雄";
    // The length 3 is needed because a string made from a plain literal would end at the zero
    // byte.
    for (auto& text : {std::string(), std::string("a\0b", 3), large}) {
        auto packed = ZipToolManager::CompressByteToByte(text);
        EXPECT_TRUE(packed.starts_with("\x1F\x8B"));
        EXPECT_TRUE(ZipToolManager::DecompressByteToByte(packed) == text);
        EXPECT_TRUE(ZipToolManager::DecompressStringToString(
                        ZipToolManager::CompressStringToString(text)) == text);
        EXPECT_THROW(ZipToolManager::DecompressByteToByte(packed.substr(0, packed.size() - 1)),
                     Error);
    }
    EXPECT_THROW(ZipToolManager::DecompressByteToByte("no gzip data"), Error);
    // This one is well formed and refused for its size alone: 65 MiB of zeros, packed into less
    // than 100000 bytes.
    auto bomb = ZipToolManager::CompressByteToByte(std::string(65 << 20, 0));
    EXPECT_LT(bomb.size(), 100000u);
    EXPECT_THROW(ZipToolManager::DecompressByteToByte(bomb), Error);
}

TEST_F(DataTest, AZipFileIsExtractedBelowItsFolder) {
    auto make = [&](const std::string& entries) {
        auto code =
            "import zipfile as z; f = z.ZipFile('" + folder + "/a.zip', 'w', 8); " + entries;
        Files::Write(folder + "/a.zip", "");
        // A failed assertion leaves just this lambda, and the test goes on with the empty file.
        ASSERT_EQ(std::system(("python3 -c \"" + code + "; f.close()\"").c_str()), 0);
    };
    std::string told;
    auto extract = [&] {
        ZipToolManager::instance().DecompressionZIP(
            folder + "/a.zip", folder + "/to",
            {&engine.Root(), [&](bool isGood) { told += isGood ? "+" : "-"; }});
        engine.RunFor(0.2);
    };
    make("f.writestr('新/', ''); f.writestr('新/a', 'A' * 99999); f.writestr('../up', 'x')");
    extract();
    EXPECT_EQ(told, "+");
    EXPECT_EQ(Read(folder + "/to/新/a").size(), 99999u);
    // The entry that climbs out with "../" is skipped without failing the rest, and the zip is
    // deleted after a success.
    EXPECT_FALSE(Files::Exists(folder + "/up") || Files::Exists(folder + "/a.zip"));

    make("f.writestr('good', 'x'); f.writestr('bad', 'y' * 99)");
    auto damaged = Read(folder + "/a.zip");
    // The first "bad" is the name in the entry's own header. The packed data follows its 3
    // letters, so + 4 hits the second byte of it.
    damaged[damaged.find("bad") + 4] ^= 0x55;
    Write(folder + "/a.zip", damaged);
    extract();
    EXPECT_EQ(told, "+-");
    // What was unpacked before the damage stays, and so does the zip.
    EXPECT_TRUE(Files::Exists(folder + "/to/good") && Files::Exists(folder + "/a.zip"));
}

TEST_F(DataTest, TheCipherRunsOverItsKeyFromAnyPlace) {
    std::string bytes = "aaaa";
    CEncrypt::Encoding(bytes, "\x01\x02\x03", 2);
    // The key is used from index 2 and then from its start: 'a' is 0x61, and xor with 3, 1, 2, 3
    // gives 0x62, 0x60, 0x63, 0x62.
    EXPECT_EQ(bytes, "b`cb");
    CEncrypt::Encoding(bytes, "\x01\x02\x03", 2);
    EXPECT_EQ(bytes, "aaaa");
    EXPECT_EQ(CEncrypt::DecryptBytes(CEncrypt::EncryptBytes("text")), "text");
}

TEST_F(DataTest, ThePackageIsCopiedOnceForEachListUnlessAFileIsMissing) {
    auto cached = [](const std::string& name) { return Read(Folders::cache + "/" + name); };
    package = {{"android/a", "A"}, {"b/c", ""}};
    Write(Folders::cache + "/ver.txt", "old");
    const std::string list = "version 1\nandroid/a\nb/c\n../up";
    // The refused "../up" counts as a step too, so three names give 33, 66 and 100 before the call
    // that says done.
    EXPECT_EQ(UnPack(list), "33 66 100 100 done");
    // "android/" is dropped from the place in the cache, while other folders such as "b/" are
    // kept. The old ver.txt has to be gone.
    EXPECT_EQ(cached("a") + cached("b/c") + cached("ver.txt"), "A(none)");
    EXPECT_FALSE(Files::Exists(folder + "/up"));
    EXPECT_EQ(UnPack(list), "100 done");
    EXPECT_EQ(read, "idx ");

    // "later" is not in the package yet. The copying still ends, but the list isn't marked as
    // copied, so the same list is worked through again below.
    EXPECT_EQ(UnPack("version 2\nlater\nandroid/a"), "50 100 100 done");
    package["later"] = "L";
    UnPack("version 2\nlater\nandroid/a");
    EXPECT_EQ(cached("later"), "L");
    PackageFiles::SetReader(nullptr);
    std::string told;
    AndroidStreamingAssets::instance().UnPackStreaming(
        {&engine.Root(), [&](float, bool isDone) { told += isDone ? "done" : ""; }});
    // Without a reader the end is told within the call, before any frame runs.
    EXPECT_EQ(told, "done");
}
