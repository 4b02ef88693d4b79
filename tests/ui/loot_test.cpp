/*
 * Steps engine time by hand through an award chest, a flying piece of loot and a row of stars, and
 * looks at chosen moments. Chest and loot end by themselves, so a counter or a Ref outside them
 * tells that they are gone.
 */
#include "engine/core/Assets.h"
#include "tests/framework/support/FormTest.h"
#include "ui/loot/ItemStarV.h"
#include "ui/loot/LootFlight.h"
#include "ui/loot/UI_BoxAnim.h"

using namespace engine;
using namespace ui;

struct LootTest : FormTest {};

TEST_F(LootTest, TheChestOpensAtATapOrByItselfAndTheStageGoesOnOnce) {
    for (bool taps : {true, false}) {
        auto chest = Show<UI_BoxAnim>();
        int settled = 0;
        chest->settled = {&*chest, [&] { ++settled; }};
        std::vector<Msg::LootObject> awards(4);
        for (auto& award : awards) award.set_objtype(Msg::EObject_VRmb);
        chest->OnStageClearAward(awards);
        engine.RunFor(1);
        if (taps) {
            Click("BtnOpen");
            // The second tap mustn't settle the chest again: the count below is 1 with two taps as
            // with none.
            Click("BtnOpen");
            Look("chest");
        } else {
            // Untouched, the chest is still unsettled after 1 + 3.5 seconds and has settled by
            // 6.5.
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

TEST_F(LootTest, LootGrowsFliesAndIsGone) {
    Ref<Node> loot = Assets::Create("UIForm/ItemObject", Forms().trans_Fly);
    loot->Add<LootFlight>()->destination = Forms().trans_Fly->AddChild("Goal");
    engine.RunFor(1);
    EXPECT_NEAR(loot->LocalScale().x, 1, 0.001f);
    engine.RunFor(1.4);
    EXPECT_FALSE(loot);
}

TEST_F(LootTest, StarsStandOnTheLowestOne) {
    auto row = Assets::Create("UIForm/ItemStarV", Forms().trans_PopUp);
    auto shown = [&] {
        std::string text;
        for (auto& star : row->Children()) text += star->IsActive() ? '*' : '.';
        return text;
    };
    row->Need<ItemStarV>("")->SetStar(3);
    EXPECT_EQ(shown(), "..***");
    row->Need<ItemStarV>("")->SetStar(6);
    // Six shows the same three stars as three does, not a full row.
    EXPECT_EQ(shown(), "..***");
}
