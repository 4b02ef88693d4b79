/*
 * Checks the points of the shapes that DrawTool lays on the ground or in the plane of the screen,
 * the distances of MathTool, and the picture file that CameraPhoto writes. ShapesTest gives each
 * test a unit of its own, t, and Outline reads the points of its Line, which exists only once
 * something has been drawn. PhotoTest sets up a camera that sees nothing but red, so the right
 * colour of a pixel is known.
 */
#include <SDL2/SDL.h>

#include "engine/core/Files.h"
#include "engine/draw/Cameras.h"
#include "engine/draw/PictureFile.h"
#include "engine/ui/Input.h"
#include "engine/window/Window.h"
#include "tests/framework/support/FormTest.h"
#include "ui/art/CameraPhoto.h"
#include "ui/art/DrawSectorSolid.h"
#include "ui/art/DrawTool.h"
#include "ui/art/MathTool.h"

using namespace engine;
using testing::ElementsAre;
using ui::DrawTool;
using ui::MathTool;

namespace {

// Of a unit that faces this way.
Vec3 Turned(float degrees) {
    // 0 degrees looks along +z and 90 along +x.
    return FromAngles({0, degrees, 0}) * Vec3(0, 0, 1);
}

void ExpectNear(const Vec3& point, const Vec3& expected) {
    EXPECT_LT(glm::distance(point, expected), 1e-3f)
        << point.x << ' ' << point.y << ' ' << point.z << " in place of " << expected.x << ' '
        << expected.y << ' ' << expected.z;
}

struct ShapesTest : FormTest {
    const std::vector<Vec3>& Outline() { return t.Get<Line>()->points; }

    Node& t = *engine.Root().AddChild("Unit");
};

TEST_F(ShapesTest, ASectorEndsALittleBeforeItsAngle) {
    t.SetPosition({2, 0, 1});
    t.Add<ui::DrawSectorSolid>();
    Settle();
    // The centre, 98 points on the arc and the centre again. The arc goes by single degrees from
    // -50, half of 100, so its last point, 97 steps on, lies at 47 and not at 50.
    ASSERT_EQ(Outline().size(), 100u);
    ExpectNear(Outline().front(), {2, 0, 1});
    ExpectNear(Outline()[1], Vec3(2, 0, 1) + 20.f * Turned(-50));
    ExpectNear(Outline()[98], Vec3(2, 0, 1) + 20.f * Turned(47));
    ExpectNear(Outline().back(), {2, 0, 1});
}

TEST_F(ShapesTest, ACircleMeetsItself) {
    DrawTool::DrawCircle(t, {0, 0, 0}, 1);
    ASSERT_EQ(Outline().size(), 101u);
    // A hundred steps of 3.6 degrees: the 25th is at 90.
    ExpectNear(Outline()[25], Turned(90));
    ExpectNear(Outline().back(), Outline().front());
}

TEST_F(ShapesTest, RectanglesLieBeforeTheirUnit) {
    t.SetPosition({5, 2, 9});
    t.SetLocalAngles({0, 90, 0});
    DrawTool::DrawRectangle(t, {5, 0, 9}, 4, 2);
    ASSERT_EQ(Outline().size(), 5u);
    // The unit looks along +x, so the width of 2 lies along z, 9 + 1 and 9 - 1, and the length of
    // 4 leads from x 5 to 9.
    ExpectNear(Outline()[0], {5, 0, 10});
    ExpectNear(Outline()[2], {9, 0, 8});

    MathTool::FacingLeft(t);
    DrawTool::DrawRectangle2D(t, 1, 4, 2);
    // In 2D the rectangle begins 1 before the unit: to the left x goes from 5 - 1 = 4 to 0, to the
    // right it ends at 10. The height is 2 + 1 and 2 - 1, and z becomes 0.
    ExpectNear(Outline()[0], {4, 3, 0});
    ExpectNear(Outline()[2], {0, 1, 0});
    MathTool::FacingRight(t);
    DrawTool::DrawRectangle2D(t, 1, 4, 2);
    ExpectNear(Outline()[2], {10, 1, 0});
}

TEST_F(ShapesTest, OnlyTheLastSolidShapeIsShown) {
    const auto shown = DrawTool::DrawCircleSolid(t, {0, 0, 0}, 1);
    EXPECT_EQ(shown->Get<Fan>()->points.size(), 101u);
    EXPECT_EQ(DrawTool::DrawSectorSolid(t, {0, 0, 0}, 100, 20), shown);
    // One point fewer than the outline of the same sector, which names its centre twice.
    EXPECT_EQ(shown->Get<Fan>()->points.size(), 99u);
    DrawTool::DrawRectangleSolid(t, {0, 0, 0}, 4, 2);
    EXPECT_EQ(shown->Get<Fan>()->points.size(), 4u);
}

TEST_F(ShapesTest, DistancesAreMeasuredOnTheGround) {
    Node a("a"), b("b");
    a.SetPosition({0, 5, 0});
    b.SetPosition({3, 0, 4});
    // The height of 5 is left out: 3 and 4 give 5, where all three axes would give about 7.07.
    EXPECT_FLOAT_EQ(MathTool::GetDistance(a, b), 5);
    EXPECT_EQ(MathTool::GetDirection(a, b), Vec2(3, 4));
}

// ---- pictures of what a camera sees

struct PhotoTest : FormTest {
    PhotoTest() {
        auto node = engine.Root().AddChild("Photo");
        node->Add<Camera>()->SetBackground({1, 0, 0, 1});
        node->Add<ui::CameraPhoto>();
        Files::Remove(file);
    }

    const std::string folder = Folders::writable + "/StreamingAssets",
                      file = folder + "/temp_pic.png";
};

TEST_F(PhotoTest, AKeySavesASquarePictureAndTheScreenGoesOn) {
    Window window({"Test", 90, 160, true});
    for (auto show : {SDL_HideWindow, SDL_ShowWindow}) {
        show(SDL_GL_GetCurrentWindow());
        Input::Get().HandleLetter('p');
        window.Frame(0.01);
        const auto picture = ReadPicture(Files::Read(file).value());
        EXPECT_EQ(picture.width, 1024);
        EXPECT_EQ(picture.height, 1024);
        EXPECT_EQ(picture.rows[0], 255);
        EXPECT_EQ(picture.rows[1], 0);
        EXPECT_TRUE(engine.Use<Cameras>().InOrder().empty());
        // The folder goes too, so the second turn must make it anew.
        Files::Remove(folder);
    }
}

TEST_F(PhotoTest, APictureThatCantBeWrittenIsOneLineInTheLog) {
    Input::Get().HandleLetter('p');
    engine.Frame(0.01);
    EXPECT_FALSE(Files::Exists(file));
    EXPECT_THAT(log.Take(), ElementsAre(file + ": nothing is drawn here"));

    Window window({"Test", 90, 160, true});
    // A file of that name keeps the folder from being made, so the writing fails though a window
    // is there to draw in.
    Files::Write(folder, "a file in the folder's place");
    Input::Get().HandleLetter('p');
    window.Frame(0.01);
    EXPECT_THAT(log.Take(), ElementsAre(testing::HasSubstr("temp_pic.png")));
    Files::Remove(folder);
}

}  // namespace
