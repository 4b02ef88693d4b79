/*
 * Checks where widgets end up for given anchors, offsets, pivots, parents and screens. The canvas
 * of these tests measures 1080 x 1920, and areas count from its lower left corner. Most tests make
 * boxes from a template and compare the area or the node's position with numbers worked out by
 * hand.
 */
#include "tests/engine/ui/UiTest.h"

using namespace engine;

TEST_F(UiTest, AWidgetHangsOnItsAnchorsInAnyOrderOfItsValues) {
    struct Case {
        std::string attributes;
        Rect expected;  // on the screen
    };
    // Offsets run from the anchor to the pivot, which is the middle unless given: at the top with
    // -60 and a height of 100, the lower edge is 1920 - 60 - 50 = 1810. Margins go left, bottom,
    // right, top, so the width is 1080 - 10 - 30 = 1040. A place counts from the top: 1920 - 204 -
    // 1500 = 216.
    const Case cases[] = {
        {"size='100 50'", {490, 935, 100, 50}},
        {"anchor='top' at='0 -60' size='200 100'", {440, 1810, 200, 100}},
        {"size='200 100' at='0 -60' anchor='top'", {440, 1810, 200, 100}},
        {"anchor='bottom-right' pivot='bottom-right' at='-10 20' size='30 40'", {1040, 20, 30, 40}},
        {"anchor='stretch'", {0, 0, 1080, 1920}},
        {"margin='10 20 30 40'", {10, 20, 1040, 1860}},
        {"margin='10 20 30 40' pivot='top-left'", {10, 20, 1040, 1860}},
        {"anchor='stretch-top' pivot='top' size='-48 136'", {24, 1784, 1032, 136}},
        {"anchor='0 0.5 1 1'", {0, 960, 1080, 960}},
        {"place='24 204 1032 1500'", {24, 216, 1032, 1500}},
    };
    for (auto& one : cases) {
        auto node = Make("<box name='it' " + one.attributes + "/>");
        EXPECT_THAT(AreaOf("it"),
                    IsRect(one.expected.x, one.expected.y, one.expected.width, one.expected.height))
            << one.attributes;
        node->Destroy();
    }
}

TEST_F(UiTest, AnythingMayMoveANodeAndItKeepsItsOffsetWhenTheParentChanges) {
    Make(
        "<box name='panel' size='400 400' active='false'>"
        "<box name='it' anchor='top-right' at='-50 -50' size='20 20'/></box>");
    auto it = The<Widget>("it");
    it->Host().SetLocalPosition({100, 100, 0});
    // The panel's pivot is its middle, so its top right corner is at (200, 200), and 100 - 200 =
    // -100.
    EXPECT_EQ(it->Offset(), Vec2(-100, -100));
    The<Widget>("panel")->SetSize({600, 400});
    // The corner is now at (300, 200), and the offset of -100 each way is kept.
    EXPECT_EQ(Vec2(it->Host().LocalPosition()), Vec2(200, 100)) << "at once, also while hidden";
    The<Widget>("panel")->SetPivot(Vec2(0));
    // With the pivot at the lower left, the corner lies at (600, 400) from it.
    EXPECT_EQ(Vec2(it->Host().LocalPosition()), Vec2(500, 300));
    EXPECT_EQ(it->Offset(), Vec2(-100, -100));
}

TEST_F(UiTest, ANewParentKeepsTheOffsetOrThePlaceOnTheScreen) {
    Make("<box name='small' size='100 100'/>");
    Make("<box name='large' size='500 500' at='100 0'/>");
    Make("<box name='it' anchor='top' at='0 -10' size='10 10'/>");
    auto it = canvas->Find("it");
    it->SetParent(canvas->Find("small"));
    EXPECT_EQ(The<Widget>("it")->Offset(), Vec2(0, -10));
    // The small box's top edge is at 960 + 50 = 1010. Ten below that is the middle, 1000, so the
    // lower edge is 995.
    EXPECT_THAT(AreaOf("it"), IsRect(535, 995, 10, 10));
    it->SetParent(canvas->Find("large"), Keep::World);
    EXPECT_THAT(AreaOf("it"), IsRect(535, 995, 10, 10));
}

TEST_F(UiTest, TheCanvasFitsEveryScreenAndWorldPositionsArePixels) {
    Make("<box name='corner' anchor='top-right' size='100 100'/>");
    struct Case {
        Vec2 screen;
        float match, scale;
    };
    // Narrow screens are fitted by width, 540 / 1080 = 0.5, and wide ones by height, 2048 / 1920.
    for (auto& one : {Case{{540, 960}, 0, 0.5f}, Case{{1080, 2400}, 0, 1},
                      Case{{1536, 2048}, 1, 2048 / 1920.f}}) {
        Screen::SetSize(one.screen);
        EXPECT_EQ(canvas->Get<Canvas>()->Match(), one.match);
        EXPECT_EQ(canvas->LocalScale().x, one.scale);
        auto corner = canvas->Find("corner")->Position();
        EXPECT_NEAR(corner.x, one.screen.x, 0.01f);
        EXPECT_NEAR(corner.y, one.screen.y, 0.01f);
    }
}
