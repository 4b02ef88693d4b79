/*
 * Checks how columns, rows, grids, fitters and zooms place and size their widgets, by comparing
 * areas on the screen with sums done by hand. Layouts are settled either by running a frame or,
 * where the result is wanted at once, by Layout::Rebuild. Areas are given by their lower left
 * corner, so what grows downwards from the upper edge at 1920 gets a smaller y.
 */
#include "engine/ui/Layout.h"

#include "engine/ui/Text.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;

TEST_F(UiTest, HiddenAndLooseWidgetsTakeNoRoom) {
    Make(
        "<box name='list' anchor='top' pivot='top' size='300 0'><Column gap='10' padding='0 5 0 "
        "20'/><Fitter/>"
        "<box name='a' size='100 50'/><box name='b' size='100 70' active='false'/>"
        "<box name='back' loose='true' size='9 9'/><box name='c' size='100 30'/></box>");
    engine.Frame(0.01);
    // 50 + 10 + 30 for the two widgets that count, with 20 above and 5 below, makes 115; b is
    // hidden and back is loose, so neither adds a height or a gap.
    EXPECT_THAT(AreaOf("list"), IsRect(390, 1805, 300, 115));
    EXPECT_THAT(AreaOf("c"), IsRect(490, 1810, 100, 30));
    canvas->Find("b")->SetActive(true);
    // As the first child, c moves to the top: 1920 - 20 - 30 = 1870. With b shown the height is 30
    // + 50 + 70, two gaps and 25 of padding, 195.
    canvas->Find("c")->SetSiblingIndex(0);
    Layout::Rebuild(*canvas->Find("list"));
    EXPECT_THAT(AreaOf("list"), IsRect(390, 1725, 300, 195));
    EXPECT_THAT(AreaOf("c"), IsRect(490, 1870, 100, 30));
    canvas->Find("b")->Destroy();
    // No frame runs between, so a destroyed widget must stop counting at once.
    Layout::Rebuild(*canvas->Find("list"));
    EXPECT_THAT(AreaOf("list"), IsRect(390, 1805, 300, 115));
}

TEST_F(UiTest, ALayoutSettlesWithinTheFrameAndThenLeavesItsWidgetsAlone) {
    Make(
        "<box name='list' size='200 600'><Column fills='true'/>"
        "<box name='row'><Text size='20' text='word word word word word word word "
        "word'/><Fitter/></box>"
        "<box name='next' size='10 10'/></box>");
    engine.Frame(0.01);
    auto row = AreaOf("row");
    // The text's height depends on the width that the column hands down, so both must be settled
    // in one frame.
    EXPECT_EQ(row.width, 200);
    EXPECT_NEAR(row.height, The<Text>("row")->ContentHeight(200), 0.01f)
        << "wraps at the width that it got";
    EXPECT_NEAR(AreaOf("next").Top(), row.y, 0.01f);

    canvas->Find("next")->SetLocalPosition({5, 5, 0});
    engine.Frame(0.01);
    EXPECT_EQ(canvas->Find("next")->LocalPosition().x, 5) << "a tween may move it";
    // A new text changes the row's height, and this makes the column place its widgets again, the
    // moved one included.
    The<Text>("row")->SetText("word");
    engine.Frame(0.01);
    EXPECT_NEAR(AreaOf("next").Top(), AreaOf("row").y, 0.01f);
}

TEST_F(UiTest, ADialogIsAsHighAsWhatScrollsInIt) {
    Make(
        "<box><box name='dialog' size='400 900'><box name='view' margin='40 100 40 "
        "60'><ScrollView/>"
        "<Fitter frame='dialog' least='0 50' most='0 500'/>"
        "<box name='text' anchor='stretch-top' pivot='top' size='0 200'/></box></box></box>");
    // The view's margins leave 100 and 60 above and below it, so the dialog is 160 higher than the
    // view. The view's height follows the text between 50 and 500: 200 gives 360, 10 gives 50 +
    // 160 = 210, and 2000 gives 500 + 160 = 660.
    auto heightWith = [&](float text) {
        Widget::Of(*canvas->Find("text"))->SetHeight(text);
        engine.Frame(0.01);
        return AreaOf("dialog").height;
    };
    EXPECT_EQ(heightWith(200), 360);
    EXPECT_EQ(heightWith(10), 210);
    EXPECT_EQ(heightWith(2000), 660) << "the rest is scrolled to";
}

TEST_F(UiTest, ARowCanSpreadOverItsRoom) {
    auto row = Make(
        "<box size='1080 100'><Row spreads='true' align='center'/>"
        "<box name='a' size='216 80'/><box name='b' size='216 80'/><box size='216 80'/></box>");
    Layout::Rebuild(*row);
    EXPECT_THAT(AreaOf("a"), IsRect(72, 920, 216, 80)) << "in the middle of the first third";
    // Each third is 360 wide, so b begins at 360 + (360 - 216) / 2 = 432.
    EXPECT_THAT(AreaOf("b"), IsRect(432, 920, 216, 80));
}

TEST_F(UiTest, AGridFillsRowsFromTheUpperLeft) {
    Make(
        "<box name='grid' size='350 300'><Grid cell='100 80' gap='10 20'/>"
        "<box/><box/><box/><box name='fourth'/></box>");
    engine.Frame(0.01);
    // Three cells take 320 of the 350 and a fourth would need 430, so it begins the second row.
    // Its lower edge is 80 + 20 + 80 = 180 below the grid's top at 1110.
    EXPECT_THAT(AreaOf("fourth"), IsRect(365, 1110 - 180, 100, 80));
}

TEST_F(UiTest, WhatKeepsItsSizeStaysReadableInASmallZoom) {
    auto outer = Make(
        "<box size='80 80'><Zoom/><box size='200 200'>"
        "<box name='cell' place='0 0 100 100'><Zoom/><box size='160 160'>"
        "<box name='amount' place='10 110 140 40' pivot='bottom-right'><KeepsSize/></box>"
        "<box name='level' size='100 40'><KeepsSize least='0.5'/></box>"
        "</box></box></box></box>");
    engine.Frame(0.01);
    // The outer zoom is 80 / 200 = 0.4, the inner one 100 / 160 = 0.625, together 0.25. The
    // amount's lower right corner lies 150 from the left and 10 from the bottom of the 160, on the
    // screen 37.5 and 2.5. That corner is the pivot and stays put while the widget keeps its full
    // 140 by 40, reaching out to the left and upwards.
    const Rect cell = AreaOf("cell");
    EXPECT_NEAR(cell.width, 40, 0.01f);
    EXPECT_THAT(AreaOf("amount"), IsRect(cell.x + 37.5f - 140, cell.y + 2.5f, 140, 40));

    // The zoom alone would make it 10 high; least stops the shrinking at half of 40.
    EXPECT_NEAR(AreaOf("level").height, 20, 0.01f);

    // Now the zooms are 4 and 2.5, and 40 * 2.5 = 100 in a cell 400 wide: the size is kept against
    // shrinking, not against growing.
    Widget::Of(*outer)->SetSize({800, 800});
    engine.Frame(0.01);
    EXPECT_NEAR(AreaOf("amount").height, 100, 0.01f) << "it grows with the rest";
}
