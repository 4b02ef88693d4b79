/*
 * Checks the text that TreeText makes of a form: a line per node, indented by depth, with its
 * area, its components and what becomes of its taps.
 */
#include "engine/ui/TreeText.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;

struct TreeTextTest : UiTest {};

TEST_F(TreeTextTest, TellsWhereNodesLieWhatTheyAreAndWhoTakesTheirTaps) {
    Screen::SetSize({540, 960});
    auto form = Make(R"(<box name="Form" margin="0">
        <box name="Open" place="84 200 400 100"> <TapArea/> <Button/>
            <box name="Label" margin="10"> <Text text="Claim"/> </box>
        </box>
        <box name="Covered" place="84 400 400 100"> <TapArea/> <Button/> </box>
        <box name="Cover" place="0 350 1080 200"> <TapArea/> <Button/> </box>
        <box name="Gone" active="false" place="0 0 100 100"> <TapArea/> <Button/> </box>
    </box>)");
    engine.Frame(0);
    // Label's margin of 10 inside Open gives 84 + 10, 200 + 10, 400 - 20 and 100 - 20. Areas are
    // in canvas units, though the screen is half as large.
    EXPECT_EQ(TreeText(*form), R"(Form 0 0 1080 1920
  Open 84 200 400 100 TapArea Button, takes taps
    Label 94 210 380 80 Text "Claim"
  Covered 84 400 400 100 TapArea Button, Canvas/Form/Cover takes its taps
  Cover 0 350 1080 200 TapArea Button, takes taps
  Gone 0 0 100 100 TapArea Button, hidden
)");
}
