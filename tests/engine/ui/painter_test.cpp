/*
 * Checks what the painter hands on for drawing: triangles, grouped into commands with a clip area
 * and a material. A test builds widgets, lets a frame pass and then examines the list, either by
 * its counts of commands and corners or by asking which colours lie over a point. Two further
 * answers of the painter are checked, its version, which tells whether the list was made anew, and
 * the opening that opaque bars leave for a scene. Some tests set sources, styles or the language,
 * which are shared by the whole program, and put them back at the end.
 */
#include "engine/ui/Painter.h"

#include <fmt/format.h>

#include "engine/core/Assets.h"
#include "engine/draw/Material.h"
#include "engine/ui/Button.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/Language.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Text.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;

namespace {

struct PainterTest : UiTest {
    // Runs a frame first, so changes made just before are in the list. Each call, and so each
    // ColorsAt, is one more frame.
    const DrawList& Drawn() {
        engine.Frame(0.01);
        return engine.Use<Painter>().List();
    }
    // The colours on the screen at a point, from the back to the front; the plain white for
    // pictures.
    std::vector<uint32_t> ColorsAt(Vec2 point) {
        // Goes through the triangles in drawing order. A point is inside if it lies on the same
        // side of all three edges, whichever way the corners run. A point exactly on an edge is in
        // neither neighbour, so the tests choose points off the diagonals of their rectangles.
        std::vector<uint32_t> colors;
        auto& list = Drawn();
        for (auto& command : list.commands) {
            if (!command.clip.Contains(point)) continue;
            for (uint32_t i = command.firstIndex; i < command.firstIndex + command.indexCount;
                 i += 3) {
                auto at = [&](uint32_t k) { return list.vertices[list.indices[i + k]]; };
                auto side = [&](uint32_t a, uint32_t b) {
                    Vec2 edge = at(b).position - at(a).position, to = point - at(a).position;
                    return edge.x * to.y - edge.y * to.x;
                };
                float sides[] = {side(0, 1), side(1, 2), side(2, 0)};
                if ((sides[0] > 0 && sides[1] > 0 && sides[2] > 0) ||
                    (sides[0] < 0 && sides[1] < 0 && sides[2] < 0))
                    colors.push_back(at(0).color);
            }
        }
        return colors;
    }
};

// Red is in the lowest byte and alpha in the highest, so #FF0000 becomes 0xFF0000FF.
constexpr uint32_t KRed = 0xFF0000FF, KBlue = 0xFFFF0000, KGreen = 0xFF00FF00;

}  // namespace

TEST_F(PainterTest, WidgetsLieInTheOrderOfTheTreeFadedAndClippedWithWhatIsAbove) {
    Make(
        "<box name='panel' size='200 200'> <Image color='#0000FF'/> <ClipArea/>"
        "  <box name='tall' at='50 50' size='100 400'> <Image color='#FF0000'/> <Fade/> "
        "</box></box>");
    Make("<box at='-90 0' size='10 10'> <Image color='#00FF00'/> </box>");
    EXPECT_THAT(ColorsAt({590, 1020}), testing::ElementsAre(KBlue, KRed));
    EXPECT_THAT(ColorsAt({451, 962}), testing::ElementsAre(KBlue, KGreen));
    // The tall box reaches up to 1210, but the panel that clips it ends at 1060.
    EXPECT_THAT(ColorsAt({591, 1100}), testing::IsEmpty()) << "clipped";
    The<Fade>("tall")->SetAlpha(0.5f);
    // Half of 255 is rounded to 0x80 in the alpha byte; the colour itself is unchanged.
    EXPECT_THAT(ColorsAt({590, 1021}), testing::ElementsAre(KBlue, 0x800000FFu));
}

TEST_F(PainterTest, RowsOfPicturesAndLettersTakeFewCommands) {
    auto other = std::make_shared<Texture>();
    for (int i = 0; i < 10; ++i) {
        auto row =
            Make("<box size='900 100'><Image/><box at='0 5' size='80 80'><RawImage/></box></box>");
        // The rows are 100 high and 150 apart. As none overlaps another, the ten plain images can
        // go into one command and the ten pictures into a second.
        row->SetLocalPosition(Vec3(0, i * 150 - 700, 0));
        row->Below<RawImage>()->SetTexture(other);
    }
    EXPECT_EQ(Drawn().commands.size(), 2u);
    // It overlaps rows, so it can't join the first command though it is a plain image like those:
    // it would be drawn below the pictures.
    Make("<box size='1000 1000'><Image/></box>");
    EXPECT_EQ(Drawn().commands.size(), 3u) << "what lies above must stay above";
}

TEST_F(PainterTest, NothingIsMadeAnewWhileNothingChanges) {
    auto image = Make("<box size='100 100'><Image/></box>")->Get<Image>();
    auto version = [&] {
        engine.Frame(0.01);
        return engine.Use<Painter>().Version();
    };
    uint32_t before = version();
    EXPECT_EQ(version(), before);
    image->SetGrey(true);
    EXPECT_EQ(version(), before + 1);
    // Drawn runs a frame of its own, but as nothing changes in it, the version moves on by one for
    // the grey and by one for the position.
    EXPECT_EQ(Drawn().commands.back().material, Material::Shared("Grey"));
    image->Host().SetLocalPosition({1, 0, 0});
    EXPECT_EQ(version(), before + 2);
}

TEST_F(PainterTest, WhatAFullPageCoversIsLeftOut) {
    Make("<box size='100 100'><Image color='#0000FF'/></box>");
    auto page = Make("<box anchor='stretch'><Image color='#FF0000'/><Fade/></box>");
    const Vec2 point(545, 1000);
    // The page covers the screen and is opaque, so the blue image isn't drawn at all.
    EXPECT_THAT(ColorsAt(point), testing::ElementsAre(KRed));
    EXPECT_TRUE(engine.Use<Painter>().CoversAll());
    page->Get<Fade>()->SetAlpha(0.5f);
    EXPECT_THAT(ColorsAt(point), testing::ElementsAre(KBlue, 0x800000FFu));
    EXPECT_FALSE(engine.Use<Painter>().CoversAll());
    page->Get<Fade>()->SetAlpha(1);
    // Moved by 1, the page leaves a strip of the screen open, and what is below has to be drawn
    // again.
    page->SetLocalPosition({1, 0, 0});
    EXPECT_EQ(ColorsAt(point).size(), 2u) << "still on its way";

    // Opaque declares that nothing shows through, so even a picture hides what is below it.
    Make("<box anchor='stretch'><Opaque/><RawImage/></box>")
        ->Get<RawImage>()
        ->SetTexture(Textures::Missing());
    EXPECT_EQ(ColorsAt(point).size(), 1u) << "a picture in front of all";
}

TEST_F(PainterTest, ScenesAreSeenBetweenBarsThatLetNothingThrough) {
    // The first two bars span the width and take 136 from the top and 196 from the bottom, 332
    // together. The third is 40 narrower than the screen, so it doesn't narrow the opening
    // although it reaches lower.
    auto bars = Make(R"(<box anchor="stretch"><Fade/>
        <box anchor="stretch-top" pivot="top" size="0 136"><Opaque/></box>
        <box anchor="stretch-bottom" pivot="bottom" size="0 196"><Opaque/></box>
        <box anchor="stretch-top" pivot="top" size="-40 500"><Opaque/></box></box>)");
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    engine.Frame(0.01);
    EXPECT_EQ(engine.Use<Painter>().Opening(), Rect(0, 196, screen.width, screen.height - 332));
    bars->Get<Fade>()->SetAlpha(0.5f);
    engine.Frame(0.01);
    // Half faded, the bars let the scene through and no longer count.
    EXPECT_EQ(engine.Use<Painter>().Opening(), screen);
}

TEST_F(PainterTest, AShownTextChangesWithTheLanguage) {
    Make("<box size='300 60'><Text key='UI_Ok'/></box>");
    Language::SetTranslator(
        [](std::string_view) { return Language::Code() == "ja" ? "はい" : "Yes!"; });
    const size_t corners = Drawn().vertices.size();
    Language::Set("ja");
    // Measuring already brings the text up to date; the painter must still notice that its picture
    // is old.
    engine.Root().Below<Text>()->ContentWidth();  // a layout measures it before it is drawn
    // Four letters became two, with the same number of corners for each.
    EXPECT_EQ(Drawn().vertices.size(), corners / 2);
    Language::SetTranslator({});
    Language::Set("en");
}

TEST_F(PainterTest, TheLabelOfAGreyButtonLooksAsItsStyleSays) {
    struct Styles : AssetSource {
        std::optional<std::string> Read(std::string_view path) override {
            if (path != "text-styles.xml") return std::nullopt;
            return "<styles><b color='#FFFFFF' outline='8' grey='#4A3526'/></styles>";
        }
    };
    Assets::AddSource(std::make_unique<Styles>());
    // Styles that were read before would stay in use without this.
    TextStyle::Forget();
    auto button =
        Make("<box size='99'><Button/><box size='99'><Text text='O' style='b'/></box></box>");
    EXPECT_EQ(Drawn().vertices.size(), 8u) << "outline and face";
    // The button's grey reaches the text in a box below it.
    button->Get<Button>()->SetGrey(true);
    EXPECT_EQ(Drawn().vertices.size(), 4u) << "no outline";
    EXPECT_EQ(Drawn().vertices[0].color, PackColor(ParseValue<Color>("#4A3526")));
    EXPECT_EQ(Drawn().commands[0].material, nullptr) << "its colour stays";
    // The order matters: were the styles forgotten first, they could be read again from this
    // test's source.
    Assets::ClearSources();
    TextStyle::Forget();
}

TEST_F(PainterTest, AnImageShowsThePartThatIsFilled) {
    struct Case {
        // Fillings are counted from the edge opposite to the direction: right with 0.25 shows x
        // from -100 to -50, so -60 is seen and -40 isn't. The clock begins at the top: at 0.9 the
        // last 36 degrees before it are missing, where (-20, 90) lies. 7 counts as full, and what
        // is no number shows nothing.
        std::string fillTo;
        float filled;
        Vec2 seen, unseen;  // from the middle of a rectangle of 200 by 200
    };
    const Case cases[] = {
        {"right", 0.25f, {-60, 90}, {-40, 90}}, {"left", 0.25f, {60, 90}, {40, 90}},
        {"up", 0.75f, {0, 45}, {0, 55}},        {"clock", 0.25f, {9, 3}, {-9, 3}},
        {"clock", 0.9f, {-99, 10}, {-20, 90}},  {"counterClock", 0.25f, {-9, 3}, {9, 3}},
        {"right", 7, {99, 1}, {101, 1}},        {"right", std::nanf(""), {500, 0}, {-99, 1}},
    };
    for (auto& one : cases) {
        auto node = Make("<box size='200 200'><Image fillTo='" + one.fillTo + "'/></box>");
        node->Get<Image>()->SetFilled(one.filled);
        Vec2 middle(540, 960);
        // A comparison with what is no number is false, so that case expects no colour here.
        EXPECT_EQ(ColorsAt(middle + one.seen).size(), one.filled >= 0 ? 1u : 0u) << one.fillTo;
        EXPECT_EQ(ColorsAt(middle + one.unseen).size(), 0u) << one.fillTo << one.filled;
        node->Destroy();
    }
}

TEST_F(PainterTest, ASlicedSpriteKeepsItsCorners) {
    auto sprite = std::make_shared<Sprite>();
    // The sprite takes half of its texture, so u = 0.3 is 30 of its 50 across, where the right
    // border of 20 begins.
    sprite->uv = {0, 0, 0.5f, 0.5f};
    sprite->size = {50, 50};
    sprite->border = {10, 10, 20, 10};
    auto image = Make("<box size='200 100'><Image/></box>")->Get<Image>();
    image->SetSprite(sprite);
    float rightEdgeOfCorner = 0;
    for (auto& vertex : Drawn().vertices)
        if (std::abs(vertex.uv.x - 0.3f) < 1e-4f) rightEdgeOfCorner = vertex.position.x;
    EXPECT_EQ(rightEdgeOfCorner, 540 + 100 - 20) << "30 of 50 across the picture";
    // The borders need 10 + 20 = 30 across; in a width of 15 they must shrink rather than stick
    // out by more than 7.5 from the middle.
    image->GetWidget().SetWidth(15);
    for (auto& vertex : Drawn().vertices) EXPECT_LE(std::abs(vertex.position.x - 540), 7.501f);
}

TEST_F(PainterTest, PicturesInAreasOfTheirOwnAreCutAndDrawnTogether) {
    for (int x : {-100, 100})
        Make(
            fmt::format("<box at='{} 0' size='100 100'> <ClipArea/>"
                        "  <box size='100 200'> <Image color='#FF0000'/> </box></box>",
                        x));
    auto& list = Drawn();
    // The images are cut in their corners rather than by a clip area for each command, so two
    // areas still make one command.
    ASSERT_EQ(list.commands.size(), 1u);
    EXPECT_THAT(ColorsAt({440, 1000}), testing::ElementsAre(KRed));
    EXPECT_THAT(ColorsAt({440, 1020}), testing::IsEmpty());
    for (auto& corner : list.vertices)
        EXPECT_FLOAT_EQ(corner.uv.y, corner.position.y > 960 ? 0.25f : 0.75f);
}
