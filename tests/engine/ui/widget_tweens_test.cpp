/*
 * Checks that tweens started from code and tweens prepared in a template reach the same kind of
 * halfway values, for widgets and for a camera.
 */
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;

TEST_F(UiTest, WidgetsAndCamerasAreTweenedFromCodeAndFromTemplates) {
    Make(R"(<box>
        <box name="Group"> <Fade/> <PreparedTween kind="alpha" to="0" ease="linear" seconds="0.2"/> </box>
        <box name="Picture" anchor="top" at="0 -100" size="50"> <Image color="#000000"/>
            <PreparedTween kind="tint" to="#FFFFFF" ease="linear" seconds="0.2"/> </box>
        <box name="Bar"> <Image/> </box>
    </box>)");
    auto camera = engine.Root().AddChild("Camera")->Add<Camera>();
    Tween::Fill(The<Image>("Bar"), 0, 0.2).Ease(Easing::Linear);
    // Runs beside the tint that the template prepared for the same box; neither stops the other.
    Tween::Offset(The<Widget>("Picture"), Vec2(100, -200), 0.2).Ease(Easing::Linear);
    Tween::FieldOfView(camera, 80, 0.2).Ease(Easing::Linear);
    Tween::Viewport(camera, Rect{0, 0.5f, 1, 1}, 0.2).Ease(Easing::Linear);
    // One frame of half the duration, so with linear easing each value is midway: the offset goes
    // from (0, -100) to (100, -200) and stands at (50, -150).
    engine.Frame(0.1);
    EXPECT_FLOAT_EQ(The<Fade>("Group")->Alpha(), 0.5);
    EXPECT_FLOAT_EQ(The<Image>("Picture")->GetColor().g, 0.5);
    EXPECT_FLOAT_EQ(The<Image>("Bar")->Filled(), 0.5);
    EXPECT_EQ(The<Widget>("Picture")->Offset(), Vec2(50, -150));
    EXPECT_FLOAT_EQ(camera->FieldOfView(), 70);
    EXPECT_THAT(camera->Viewport(), IsRect(0, 0.25, 1, 1));
}
