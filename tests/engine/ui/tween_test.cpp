/*
 * Checks that tweens written in templates start by themselves and change a fade, an offset and a
 * fill.
 */
#include "engine/ui/UiTween.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;

TEST_F(UiTest, TemplatesPrepareTweensOfWidgets) {
    auto tween = [](const std::string& values) {
        return "<PreparedTween seconds='1' ease='linear' " + values + "/></box>";
    };
    Make("<box name='fade'><Fade/>" + tween("kind='alpha' to='0'"));
    Make("<box name='moved' anchor='top'>" + tween("kind='offset' to='0 -100'"));
    Make("<box name='bar'><Image/>" + tween("kind='filled' to='0.5'"));
    engine.RunFor(0.5, 0.1);
    // The tolerances allow for one frame of 0.1 seconds more or less.
    EXPECT_NEAR(The<Fade>("fade")->Alpha(), 0.5, 0.11);
    EXPECT_NEAR(The<Widget>("moved")->Offset().y, -50, 11);
    EXPECT_NEAR(The<Image>("bar")->Filled(), 0.75, 0.06);
}
