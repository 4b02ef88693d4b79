/*
 * Checks pinching and scrolling of a map, and a panel that fits itself to its text. Touches are
 * sent by hand and engine.Frame lets the widgets act on them, so most checks follow a frame.
 * Positions in the first test build on each other and can't be reordered.
 */
#include <gmock/gmock.h>

#include "spare/ContentSizeFitterExtend.h"
#include "tests/framework/support/WidgetTest.h"

using namespace engine;
using namespace spare;

struct PanelsTest : WidgetTest {};

TEST_F(PanelsTest, TwoFingersMakeTheContentLargerAndOneScrollsIt) {
    auto view = Make("<box size='100'><MyScrollRect/><box name='Map' size='100'/></box>");
    auto map = view->Find("Map");
    using enum Pointer::Change;
    Touch(1, Pressed, {-10, 0});
    Touch(2, Pressed, {10, 0});
    engine.Frame(0.02);
    // The fingers go from 20 to 65 units apart. Those 45 units divided by 90 add 0.5 to the scale
    // of 1.
    Touch(1, Moved, {-32, 0});
    Touch(2, Moved, {33, 0});
    engine.Frame(0.02);
    EXPECT_NEAR(map->LocalScale().x, 1.5f, 0.001f) << "45 units in 90";
    // Now they are 1000 apart, which would go far past the limit of three. The step is ignored,
    // not cut down to three, so 1.5 stays.
    Touch(1, Moved, {-500, 0});
    Touch(2, Moved, {500, 0});
    engine.Frame(0.02);
    EXPECT_NEAR(map->LocalScale().x, 1.5f, 0.001f) << "beyond three times nothing happens";

    Touch(2, Released, {500, 0});
    // The first move after the other finger has left only sets a new starting point; the next one,
    // from 0 to -20, scrolls by 20.
    Touch(1, Moved, {0, 0});
    EXPECT_EQ(map->LocalPosition(), Vec3(0)) << "the finger that stays doesn't make it jump";
    Touch(1, Moved, {-20, 0});
    engine.Frame(0.02);
    EXPECT_NEAR(map->LocalPosition().x, -20, 0.01f);
    Touch(1, Released, {-20, 0});
}

TEST_F(PanelsTest, APanelTakesTheSizeOfItsTextWithinBounds) {
    auto panel = Make("<box><Text size='40' text='short'/><ContentSizeFitterExtend/></box>");
    auto size = [&] { return Widget::Of(*panel)->Size(); };
    EXPECT_EQ(size().x, 560);
    EXPECT_GE(size().y, 50);
    // The height of a single line, as a measure for the wrapped text below.
    const float line = size().y;
    panel->Get<Text>()->SetText("long enough for more than one line of five hundred and sixty");
    engine.Frame(0.02);
    EXPECT_EQ(size().x, 560);
    EXPECT_GT(size().y, line * 1.5f);
    for (float most : {700, 400}) {
        // A new bound applies at once, without a frame, and can lie above or below the 560 from
        // before.
        panel->Get<ContentSizeFitterExtend>()->SetMaxWidth(most);
        EXPECT_EQ(size().x, most);
    }
}
