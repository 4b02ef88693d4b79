#include "tools/puppets/Pieces.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

// Gems at two corners, in a sprite of 400 x 200 pixels, where each unit takes two.
TEST(PiecesTest, WhatLiesFarApartIsCutWithClearPixelsAroundIt) {
    Sprite sprite{"gems", {-10, -20, 200, 100}, 2, 400, 200};
    sprite.draw = [](bool isLeft) {
        // The light of a figure that looks left may reach further.
        return Drawing{"", std::string("<rect x='-5' y='-15' width='10' height='10'/>"
                                       "<rect x='160' y='55' height='10' width='") +
                               (isLeft ? "20'/>" : "10'/>")};
    };
    std::vector<std::vector<int>> places;
    for (auto& piece : CutUp(sprite)) {
        EXPECT_EQ(piece.name, "gems");
        EXPECT_EQ(piece.frame.x, -10 + piece.left / 2.);
        EXPECT_EQ(piece.frame.width, piece.width / 2.);
        places.push_back({piece.left, piece.top, piece.width, piece.height});
    }
    using testing::ElementsAre;
    EXPECT_THAT(places, ElementsAre(ElementsAre(4, 4, 32, 32), ElementsAre(336, 144, 48, 32)));

    sprite.draw = [](bool) { return Drawing{"", "<circle cx='90' cy='30' r='45'/>"}; };
    EXPECT_EQ(CutUp(sprite).size(), 1u);
}
