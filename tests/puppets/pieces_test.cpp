/*
 * Cuts sprites into pieces and checks that these lie around what is drawn, and that the sprite can
 * be put together again from a packed page. Painted renders SVG text into a sprite's two pictures,
 * CutUp finds the pieces, Pack gives them places in an atlas, and Paint draws its page.
 */
#include "tools/puppets/Pieces.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstring>

namespace {

// Of 400 x 200 pixels, where each unit takes two.
Sprite Painted(const std::string& right, const std::string& left) {
    // The frame begins at -10, -20, so a point x, y of the drawing lies at pixel (x + 10) * 2, (y
    // + 20) * 2.
    Sprite sprite{"gems", {-10, -20, 200, 100}, 2, 400, 200};
    for (bool isLeft : {false, true}) {
        const Drawing drawing{"", isLeft ? left : right};
        sprite.pictures[isLeft] = Render(drawing, sprite.frame, sprite.width, sprite.height);
    }
    return sprite;
}

}  // namespace

TEST(PiecesTest, WhatLiesFarApartIsCutAndReachesAsFarAsBefore) {
    const std::string first = "<rect x='-5' y='-15' width='10' height='10'/>";
    const std::string second = "<rect x='160' y='55' height='10' width='";
    // The light of a figure that looks left may reach further.
    const auto gems = Painted(first + second + "10'/>", first + second + "20'/>");
    std::vector<std::vector<int>> places;
    for (auto& piece : CutUp(gems, 4))
        places.push_back({piece.left, piece.top, piece.width, piece.height});
    using testing::ElementsAre;
    // In pixels the first square reaches from 10 to 30 both ways, and the second begins at 340,
    // 150. The edges that face each other keep 3 pixels of distance, at 33, 337 and 147. The outer
    // edges go on to those of the frame: 337 + 63 = 400 and 147 + 53 = 200.
    EXPECT_THAT(places, ElementsAre(ElementsAre(0, 0, 33, 33), ElementsAre(337, 147, 63, 53)));

    const std::string disc = "<circle cx='90' cy='30' r='45'/>";
    EXPECT_EQ(CutUp(Painted(disc, disc), 4).size(), 1u);
}

// Each drawn pixel is shown once, and each piece lies alone on the page.
TEST(PiecesTest, PutTogetherAgainTheyAreTheWholeSprite) {
    std::string gems;
    // The centres lie within 5 to 174 and 0 to 59, so even a radius of 9 stays inside the frame.
    for (int i = 0; i < 12; ++i)
        gems += "<circle r='" + std::to_string(3 + i % 4 * 2) + "' cx='" +
                std::to_string(5 + i * 53 % 170) + "' cy='" + std::to_string(i * 29 % 60) + "'/>";
    auto sprite = Painted(gems, gems);
    sprite.pieces = CutUp(sprite, 4);
    // With a single piece the checks below would say little about cutting.
    ASSERT_GT(sprite.pieces.size(), 3u);

    const auto atlas = Pack({sprite});
    const auto page = Paint(atlas, false);
    const auto whole = PixelsOf(sprite.pictures[false].get()), all = PixelsOf(page.get());
    engine::Pixels together{whole.width, whole.height, 4, std::vector<uint8_t>(whole.rows.size())};
    int drawn = 0;
    for (auto& piece : atlas.sprites[0].pieces) {
        for (int y = 0; y < piece.height; ++y) {
            for (int x = 0; x < piece.width; ++x) {
                // A piece has two places: x, y on the page, and left, top in the sprite. Pixels
                // take four bytes, of which the last is alpha.
                const auto* from = &all.rows[4 * ((piece.y + y) * all.width + piece.x + x)];
                // Only drawn pixels count, so the rectangles of two pieces may overlap where one
                // of them is clear.
                if (!from[3]) continue;
                ++drawn;
                auto* to = &together.rows[4 * ((piece.top + y) * whole.width + piece.left + x)];
                EXPECT_EQ(to[3], 0) << "drawn twice at " << x << ' ' << y;
                std::memcpy(to, from, 4);
            }
        }
    }
    EXPECT_TRUE(together.rows == whole.rows);
    int covered = 0;
    // Counts the page's own drawn pixels, by their alpha. If a piece's rectangle took in part of
    // another, that part would be counted twice in drawn but once here.
    for (size_t i = 3; i < all.rows.size(); i += 4) covered += all.rows[i] > 0;
    EXPECT_EQ(covered, drawn) << "a piece shows a bit of another";
}
