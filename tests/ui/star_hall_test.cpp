// The star hall: who can rise, whom he takes, and what one press would do.
#include "config/HeroReturns.h"
#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "server/LineUp.h"
#include "tests/ui/support/GameTest.h"
#include "ui/heroes/stars/HeroStarUpMultiUI.h"
#include "ui/heroes/stars/HeroStarUpNewUI.h"
#include "ui/heroes/stars/HeroStarupRetUI.h"
#include "ui/widgets/HeroPicker.h"

using namespace engine;
using namespace ui;
using player::HeroRef;

namespace {

struct StarHallTest : GameTest {
    StarHallTest() : GameTest("collector") {}

    HeroRef HeroOf(int32_t staticID) {
        for (auto& [id, hero] : player().HeroesList)
            if (hero->StaticID() == staticID && !player().formations->IsHeroInFormation(id))
                return hero;
        return nullptr;
    }
    const player::HeroList& Listed() {
        return Forms().Get<HeroStarUpNewUI>()->Need<HeroPicker>("ObjectBg")->Shown();
    }
    void Tap(const HeroRef& hero) {
        Forms().Get<HeroStarUpNewUI>()->Need<HeroPicker>("ObjectBg")->tapped.Post(hero);
        Settle();
    }
    bool CanStarUp() {
        return Forms().Get<HeroStarUpNewUI>()->Need<Button>("BtnStarUp")->IsInteractable();
    }
};

}  // namespace

TEST_F(StarHallTest, AHeroGetsAStarAndTheHallIsEmptyAgain) {
    Show<HeroStarUpNewUI>();
    Look("star-hall-empty");
    auto hero = HeroOf(5090051);  // asks for two of himself with five stars
    Tap(hero);
    Look("star-hall-chosen");
    ASSERT_EQ(Listed().size(), 2u);
    const auto materials = Listed();
    EXPECT_FALSE(CanStarUp());
    for (auto& material : materials) Tap(material);
    EXPECT_TRUE(CanStarUp());
    Look("star-hall-full");
    Click("BtnStarUp");
    EXPECT_EQ(hero->Star(), 10);
    EXPECT_FALSE(player().GetHeroByID(materials[0]->DyncID()));
    EXPECT_TRUE(IsOpen<HeroStarupRetUI>());
    ExpectTheSameAfterALogin();
}
