/*
 * Checks loot that grows and then leaves the scene by itself, and a column of stars that fills
 * from its last child upwards.
 */
#include "engine/core/Assets.h"
#include "spare/ItemStarV.h"
#include "spare/LootFlight.h"
#include "tests/framework/support/FormTest.h"
#include "tests/spare/SpareTemplates.h"

using namespace engine;
using namespace spare;

struct SpareLootTest : FormTest {
    SpareTemplates templates;
};

TEST_F(SpareLootTest, LootGrowsFliesAndIsGone) {
    Ref<Node> loot = Forms().trans_Fly->AddChild("Loot");
    loot->Add<LootFlight>()->destination = Forms().trans_Fly->AddChild("Goal");
    // After one second the loot has its full size; by 2.4 seconds its node is destroyed and the
    // reference reads as empty.
    engine.RunFor(1);
    EXPECT_NEAR(loot->LocalScale().x, 1, 0.001f);
    engine.RunFor(1.4);
    EXPECT_FALSE(loot);
}

TEST_F(SpareLootTest, StarsStandOnTheLowestOne) {
    auto row = Assets::Create("UIForm/ItemStarV", Forms().trans_PopUp);
    auto shown = [&] {
        std::string text;
        for (auto& star : row->Children()) text += star->IsActive() ? '*' : '.';
        return text;
    };
    row->Need<ItemStarV>("")->SetStar(3);
    EXPECT_EQ(shown(), "..***");
    // The column has five stars, so six can't be shown and the three from before stay.
    row->Need<ItemStarV>("")->SetStar(6);
    EXPECT_EQ(shown(), "..***");
}
