/*
 * Tests the letters that fonts draw into texture pages: their shapes, spacing, outlines and
 * memory. Shapes are compared through Covered, which adds up the pixel values inside a letter's
 * part of its page.
 */
#include "engine/draw/Font.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

int Covered(const Texture& texture, const Rect& uv) {
    int sum = 0;
    auto width = static_cast<float>(texture.width), height = static_cast<float>(texture.height);
    // uv runs from 0 to 1 and is scaled to whole pixels here.
    for (int y = int(uv.y * height); y < int(uv.Top() * height); ++y)
        for (int x = int(uv.x * width); x < int(uv.Right() * width); ++x)
            sum += texture.pixels[static_cast<size_t>(y * texture.width + x)];
    return sum;
}

}  // namespace

TEST(Font, TakesTheRegionalCutOfALetter) {
    constexpr char32_t KBone = U'骨';  // its inner corner turns to the other side in Chinese
    std::vector<int> covered;
    for (auto language : {"cn", "tw", "ja"}) {
        auto& glyph = Fonts::Get("Sans", language)->Get(KBone, 60, 0);
        covered.push_back(Covered(*glyph.texture, glyph.uv));
    }
    EXPECT_NE(covered[0], covered[1]);
    EXPECT_NE(covered[0], covered[2]);
    // The same font object, so en takes the Chinese cut.
    EXPECT_EQ(Fonts::Get("Sans", "en"), Fonts::Get("Sans", "cn"));
}

TEST(Font, ForgetsLettersThatFillTooMuchMemoryButNotWhatIsInUse) {
    auto font = Fonts::Get("Sans", "en");
    // A copy, whose texture pointer keeps the page alive through FreeMemory. The font itself lets
    // go of the page, so asking for A again gives another texture.
    auto used = font->Get(U'A', 40, 0);
    // Weak, so that the test doesn't keep the page alive itself.
    std::weak_ptr<Texture> last;
    for (char32_t letter = 0x4E00; letter < 0x4E00 + 500; ++letter)  // they fill 8 pages
        last = font->Get(letter, 128, 0).texture;
    Fonts::FreeMemory();
    EXPECT_TRUE(last.expired());
    EXPECT_GT(Covered(*used.texture, used.uv), 0);
    EXPECT_NE(font->Get(U'A', 40, 0).texture, used.texture);
}

TEST(Font, SetsLettersNearerThatHaveRoomForEachOther) {
    auto font = Fonts::Get("Sans", "en");
    EXPECT_NEAR(font->Between('T', 'a'), -0.075f, 0.01f);
    EXPECT_EQ(font->Between('l', 'l'), 0);
}

TEST(Font, LeavesOutPicturesThatItLacks) {
    auto font = Fonts::Get("Sans", "en");
    // An emoji, a variation selector and a zero-width joiner take no room and leave no gap in the
    // text.
    for (char32_t letter : {U'😀', U'\uFE0F', U'\u200D'}) {
        EXPECT_EQ(font->Advance(letter), 0);
        EXPECT_EQ(font->Get(letter, 40, 0).texture, nullptr);
    }
    EXPECT_GT(font->Advance(U'ก'), 0) << "a name in a strange script is still one";
}

TEST(Font, GrowsLettersByHalfThePen) {
    auto font = Fonts::Get("Serif", "en");
    auto& letter = font->Get(U'H', 100, 0.2f);
    // A pen of 0.2 is centred on the edge, so 0.1 is added on either side. The advance stays the
    // same, and outlined text is no wider set.
    EXPECT_NEAR(letter.outlineBox.x, letter.box.x - 0.1f, 0.015f);
    EXPECT_NEAR(letter.outlineBox.Top(), letter.box.Top() + 0.1f, 0.015f);
    EXPECT_FLOAT_EQ(letter.advance, font->Advance(U'H'));
    EXPECT_EQ(font->Get(U' ', 100, 0.2f).texture, nullptr);
}
