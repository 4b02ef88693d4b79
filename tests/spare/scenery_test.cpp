// What moves by itself in a scene.
#include <gtest/gtest.h>

#include "engine/core/Assets.h"
#include "spare/Butterfly.h"
#include "spare/HTLiquidSpriteSheet.h"
#include "spare/Shelter.h"
#include "spare/WaterDepth.h"
#include "spare/WeaponEffect1_Add.h"
#include "tests/framework/support/WidgetTest.h"

using namespace engine;
using namespace spare;

struct SpareSceneryTest : WidgetTest {};

TEST_F(SpareSceneryTest, AFlockWandersInItsBox) {
    auto node =
        Make("<node><Butterfly zone='4 2 4' kinds='UIForm/Tip' count='5' speed='3'/></node>");
    engine.Frame(0.02);
    // The butterflies come with the first frame. Child(0) is read below, so a missing flock has to
    // end the test here.
    ASSERT_EQ(node->ChildCount(), 5);
    for (int frame = 0; frame < 200; ++frame) {
        const Vec3 before = node->Child(0)->LocalPosition();
        engine.Frame(0.02);
        const Vec3 place = node->Child(0)->LocalPosition();
        // A speed of 3 for 0.02 seconds allows 0.06 units a frame, plus a little for rounding.
        EXPECT_LE(glm::distance(before, place), 0.0601f);
        // The zone is the full size around the node, so 4 2 4 allows 2, 1 and 2 to either side.
        EXPECT_TRUE(glm::all(glm::lessThanEqual(glm::abs(place), Vec3(2.001f, 1.001f, 2.001f))));
    }
}

TEST_F(SpareSceneryTest, ASheetShowsItsCellsRowByRow) {
    auto node = Make(
        "<node><Picture sprite='Kit/frame'/>"
        "<HTLiquidSpriteSheet columns='2' rows='2' framesPerSecond='10'/></node>");
    auto picture = node->Get<Picture>();
    // A copy taken before the first frame, because the sprite's own area shrinks to one cell once
    // the sheet runs.
    const Rect sheet = picture->GetSprite()->uv;
    for (Vec2 cell : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1), Vec2(0, 0)}) {
        // A cell lasts 0.1 seconds. Starting with half of that puts each check in the middle of a
        // cell, at 0.05, 0.15, 0.25 and 0.35, where rounding can't tip it into the next.
        engine.Frame(cell == Vec2(0, 0) ? 0.05 : 0.1);
        const Rect shown = picture->GetSprite()->uv;
        EXPECT_NEAR(shown.x, sheet.x + cell.x * sheet.width / 2, 1e-5);
        EXPECT_NEAR(shown.y, sheet.y + cell.y * sheet.height / 2, 1e-5);
        // Goes on to 0.40; the 0.05 of the last round then gives 0.45, the middle of the first
        // cell on its second pass.
        if (cell == Vec2(1, 1)) engine.Frame(0.05);
    }
}

TEST_F(SpareSceneryTest, WhatHidesSomethingTurnsSeeThroughInItsSecondFrame) {
    auto node = Make("<node><Picture sprite='Kit/frame'/><Shelter/></node>");
    const auto alpha = [&](bool hides) {
        // The wish to be see-through has to be repeated in each frame; once nobody sets it, the
        // picture turns solid again.
        if (hides) node->Get<Shelter>()->targetAlpha = 0.2f;
        engine.Frame(1 / 30.0);
        return node->Get<Picture>()->GetColor().a;
    };
    // The first frame changes nothing yet, the second begins to fade.
    EXPECT_EQ(alpha(true), 1);
    EXPECT_NEAR(alpha(true), 0.756, 0.001);
    // One second without the wish is enough to return to exactly 1.
    for (int frame = 0; frame < 30; ++frame) alpha(false);
    EXPECT_EQ(alpha(false), 1);
}

TEST_F(SpareSceneryTest, TwoGlowsTakeTurns) {
    auto node = Make(
        "<node><WeaponEffect1_Add seconds='1'/><node name='White'><Particles/></node>"
        "<node name='Black'><Particles/></node></node>");
    // A glow's turn is read from whether its particles are local: White has it at the start, and
    // after 1.12 seconds, past the one second set above, Black does.
    const auto isLocal = [&](const char* name) { return node->Need<Particles>(name)->IsLocal(); };
    engine.Frame(0.02);
    EXPECT_TRUE(isLocal("White") && !isLocal("Black"));
    engine.RunFor(1.1);
    EXPECT_TRUE(!isLocal("White") && isLocal("Black"));
}

TEST(WaterDepthTest, TheShoreIsWhiteWithSoftEdges) {
    spare::WaterDepth water;
    // 32 points over an area of 32 units, so a column or row number is also a place in the area.
    water.textureSize = 32;
    water.maxDeltaHeight = 2;
    water.blurRadius = 3;
    water.blurIterations = 1;
    // Land on the left, deep water on the right, nothing in the uppermost rows.
    auto shades = water.Bake({0, 0, 32, 32}, [](float x, float z) -> std::optional<float> {
        if (z >= 16) return std::nullopt;
        // Land at height 0 gives full white. Water 5 deep lies beyond the largest difference of 2
        // and gives 0.
        return x < 16 ? 0.0f : -5.0f;
    });
    // The size must be right before the shades are read by index.
    ASSERT_EQ(shades.size(), 32 * 32);
    auto at = [&](int column, int row) { return int(shades[row * 32 + column]); };
    // These points lie more than ten columns from the shore, so a blur of radius 3 can't mix land
    // and water there.
    EXPECT_EQ(at(4, 4), 255);
    EXPECT_EQ(at(28, 4), 0);
    // Where the height is unknown the result is 0, even above the land's columns.
    EXPECT_EQ(at(4, 28), 0);
    // Columns 15 and 16 meet at the shore. The blur must leave both between 0 and 255, with the
    // land's side still lighter.
    EXPECT_GT(at(15, 4), at(16, 4));
    EXPECT_GT(at(16, 4), 0);
    EXPECT_LT(at(15, 4), 255);
}
