/*
 * Opens a chest once by taps and once by waiting, and follows it until it closes and its rewards
 * have flown off.
 */
#include "spare/UI_BoxAnim.h"
#include "tests/framework/support/FormTest.h"
#include "tests/spare/SpareTemplates.h"

using namespace engine;
using namespace spare;

struct LootTest : FormTest {
    SpareTemplates templates;
};

TEST_F(LootTest, TheChestOpensAtATapOrByItselfAndTheStageGoesOnOnce) {
    for (bool taps : {true, false}) {
        auto chest = Show<UI_BoxAnim>();
        int settled = 0;
        // Counts the calls, so that a second tap or the chest's own timer can't carry the stage on
        // twice unnoticed.
        chest->settled = {&*chest, [&] { ++settled; }};
        std::vector<Msg::LootObject> awards(4);
        for (auto& award : awards) award.set_objtype(Msg::EObject_VRmb);
        chest->OnStageClearAward(awards);
        engine.RunFor(1);
        if (taps) {
            Click("BtnOpen");
            Click("BtnOpen");
            Look("chest");
        } else {
            // With the second before, the chest has had 4.5 seconds to open untapped.
            engine.RunFor(3.5);
        }
        EXPECT_EQ(settled, 0);
        engine.RunFor(2);
        EXPECT_EQ(settled, 1);
        EXPECT_FALSE(IsOpen<UI_BoxAnim>());
        engine.RunFor(2);
        EXPECT_FALSE(Forms().trans_Cavans->Find("ItemCommonObject")) << "all have arrived";
    }
}
