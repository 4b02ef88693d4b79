/*
 * Looks up sprites in atlases that the tests write into the files map, and checks their measures,
 * the messages in log, how much of a picture is loaded and what a renewal changes. An atlas is a
 * text with a row for each sprite beside a picture of the same name. Kit has a second page, Kit-2,
 * whose sprites are found under Kit as well.
 */
#include "engine/core/Files.h"
#include "tests/engine/draw/DrawTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// A picture of 64 by 32 whose size is all that is read without a display.
std::string Png64x32() {
    auto file = testing::TempDir() + "draw_test.png";
    SavePng(file, 64, 32, std::vector<uint8_t>(64 * 32 * 4, 200));
    return *Files::Read(file);
}

struct SpriteTest : DrawTest {
    // A row holds a name, the place and size in the picture, four borders and, last, the number by
    // which pixels are divided to get units. The longer form has four more numbers before the
    // last, for what reaches over the box.
    SpriteTest() {
        (*files)["atlas/Kit.png"] = (*files)["atlas/Kit-2.png"] = Png64x32();
        (*files)["atlas/Kit.txt"] =
            "plain\t16\t8\t32\t16\t0\t0\t0\t0\t2\r\n"
            "frame\t0\t0\t64\t32\t8\t6\t8\t4\t2\t4\t6\t8\t2\n";
        (*files)["atlas/Kit-2.txt"] = "second\t0\t0\t32\t32\t0\t0\t0\t0\t1\n";
    }
};

}  // namespace

TEST_F(SpriteTest, KnowsPlaceSizeBordersAndWhatReachesOverTheBox) {
    auto plain = Sprites::Get("Kit/PLAIN");
    // 16 of 64 and 8 of 32 are both 0.25, and the size of 32 by 16 is divided by 2. The name is
    // found although its case differs.
    EXPECT_EQ(plain->uv, (Rect{0.25f, 0.25f, 0.5f, 0.5f}));
    EXPECT_EQ(plain->size, Vec2(16, 8));
    EXPECT_FALSE(plain->IsSliced());

    auto frame = Sprites::Get("Kit/frame");
    EXPECT_EQ(frame->size, Vec2(26, 12));
    EXPECT_EQ(frame->border, Vec4(4, 3, 4, 2));
    // Halved, the four extra numbers are 1, 2, 3 and 4. The area begins 2 further left and 3
    // lower, and grows by 2 + 4 = 6 and 3 + 1 = 4, the same that the size above lacks from 32 by
    // 16.
    EXPECT_EQ(frame->AreaAround({100, 100, 200, 50}), (Rect{98, 97, 206, 54}));

    EXPECT_EQ(Sprites::Get("Kit/second")->size, Vec2(32));
    EXPECT_THAT(log, ElementsAre());
}

TEST_F(SpriteTest, SaysOnceWhatIsMissingOrBrokenAndGoesOn) {
    (*files)["atlas/Torn.txt"] =
        "good\t0\t0\t8\t8\t0\t0\t0\t0\t1\nshort\t1\t2\nnan\t0\t0\tx\t8\t0\t0\t0\t0\t1\n";
    EXPECT_EQ(Sprites::Get("Kit/nothing")->texture, Textures::Missing());
    Sprites::Get("Kit/nothing");
    Sprites::Get("None/a");
    Sprites::Get("None/b");
    // The good row can be used although two others are broken and the atlas has no picture.
    EXPECT_EQ(Sprites::Get("Torn/good")->size, Vec2(8));
    EXPECT_THAT(log, ElementsAre("sprite Kit/nothing is missing", "atlas atlas/None.txt is missing",
                                 "picture atlas/Torn is missing",
                                 "atlas atlas/Torn.txt row 2 (one of 2 bad ones): expects a name "
                                 "and 9 or 13 numbers"));
    EXPECT_FALSE(Sprites::Has("Kit/nothing"));
    EXPECT_TRUE(Sprites::Has("Kit/plain"));
}

TEST_F(SpriteTest, OfAPictureOnlyTheTopOrTheHalfIsLoaded) {
    constexpr int KTop = 136;
    Pixels all{8, 400, 1}, top{8, KTop, 1};
    // 251 is no multiple of the width of 8, so neighbouring rows differ and a shifted cut would be
    // noticed.
    for (size_t i = 0; i < all.Size(); ++i) all.rows.push_back(static_cast<uint8_t>(i % 251));
    top.rows.assign(all.rows.begin(), all.rows.begin() + 8 * KTop);
    top.AddHalves();
    (*files)["sheet.pixels"] = all.Pack();
    auto texture = Textures::GetTop("sheet", KTop);
    EXPECT_EQ(texture->height, KTop);
    texture->pixels.assign(500, 7);  // of another picture: it takes their place
    Textures::ReadPixels(*texture);
    EXPECT_EQ(texture->height, KTop);
    EXPECT_EQ(texture->pixels, top.rows);

    // The height asked for counts rows of the halved picture: 68 of them come from the upper 136.
    auto half = Textures::GetTop("sheet", KTop / 2, true);
    Textures::ReadPixels(*half);
    EXPECT_EQ(Vec2(half->width, half->height), Vec2(4, KTop / 2));
    top.KeepHalves();
    EXPECT_EQ(half->pixels, top.rows);
    EXPECT_EQ(Textures::Get("sheet")->height, 400);
}

TEST_F(SpriteTest, WhenAssetsChangeOldPicturesStayAndNewLookUpsReadAnew) {
    auto old = Sprites::Get("Kit/plain"), same = Sprites::Get("Kit/second");
    Textures::KeepFiles();
    auto file = testing::TempDir() + "draw_test.png";
    SavePng(file, 16, 16, std::vector<uint8_t>(16 * 16 * 4, 200));
    (*files)["atlas/Kit.png"] = *Files::Read(file);
    (*files)["atlas/Kit.txt"] = "plain\t0\t0\t8\t8\t0\t0\t0\t0\t1\n";
    Assets::Renew();

    auto renewed = Sprites::Get("Kit/plain");
    EXPECT_EQ(renewed->size, Vec2(8));
    EXPECT_EQ(Sprites::Get("Kit/second")->texture, same->texture) << "its page is the same";
    // Both are read after the change, and the old sprite still gets the picture it was made from.
    Textures::ReadPixels(*old->texture);
    Textures::ReadPixels(*renewed->texture);
    EXPECT_EQ(old->texture->width, 64);
    EXPECT_EQ(renewed->texture->width, 16);
}
