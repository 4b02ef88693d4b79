// The page of one hero: how he grows there.
#include "player/parts/Heroes.h"

#include <gmock/gmock.h>

#include "config/tables/equip.pb.h"
#include "engine/animation/Actor.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/HeroTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/heroes/HeroDetailNewUI_New.h"
#include "ui/heroes/HeroTierUpUI.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

TEST_F(HeroTest, ThePageLooksRightWhateverHeCanDoNext) {
    Open(6);
    Look("hero-poor");
    // The poor page has to be looked at first, since wealth stays for the rest of the test; the
    // page is then opened again to show it.
    BeRich();
    Open(6);
    Look("hero-growing");
    Click("TabEquip");
    Look("hero-naked");
    auto legend = Open(1);
    Click("TabEquip");
    Look("hero-geared");
    while (!legend->IsMaxLevel()) player().heroes->LevelUp(*legend);
    // The levels were given without the page's buttons, so the page is opened again before it is
    // looked at.
    Open(1);
    Look("hero-next-tier");
}

TEST_F(HeroTest, AClickGivesALevelThatTheServerHasToo) {
    BeRich();
    auto hero = Open(7);
    const int before = hero->Level();
    Click("BtnLevelUp");
    Click("BtnLevelUp");
    EXPECT_EQ(hero->Level(), before + 2);
    // One message for each click, and no other: two clicks joined into one message, or one sent
    // twice, would fail here.
    EXPECT_THAT(heard, ElementsAre("SyncHeroUpgrade", "SyncHeroUpgrade"));
    ExpectTheSameAfterALogin();
}

TEST_F(HeroTest, HeCheersAtATapButNotWhileTheButtonIsHeld) {
    BeRich();
    auto hero = Open(7);
    const int before = hero->Level();
    auto figure = Forms().Get<HeroDetailNewUI_New>()->Need<Actor>("RawImgHeroModel/Model");
    Finger finger;
    finger.Press(Finger::MiddleOf("BtnLevelUp"));
    // Long enough for the hold to have given a level, so the missing cheer isn't due to a hold
    // that did nothing.
    engine.RunFor(0.75);
    EXPECT_GT(hero->Level(), before);
    EXPECT_FALSE(figure->IsIn("Cheer"));
    finger.Release();  // which is a tap, too
    engine.RunFor(0.1);
    EXPECT_TRUE(figure->IsIn("Cheer"));
    engine.RunFor(4);
    EXPECT_FALSE(figure->IsIn("Cheer"));
}

TEST_F(HeroTest, HeldDownTheButtonGoesOnUntilTheNextTier) {
    BeRich();
    auto hero = Open(7);
    for (float speed : {1.f, 2.5f}) {  // the battle's time is not that of the finger
        Clock::SetScale(speed);
        // Both rounds count from the level they find. A hold of 0.85 seconds gives three levels
        // and letting go gives a fourth: from 20 to 23 to 24 in the first round, then from 24 to
        // 27 to 28 at speed 2.5. A hold timed by the scaled clock would give more in the second.
        const int before = hero->Level();
        Finger finger;
        finger.Press(Finger::MiddleOf("BtnLevelUp"));
        engine.RunFor(0.85);
        EXPECT_EQ(hero->Level(), before + 3) << speed;
        finger.Release();
        Settle();
        EXPECT_EQ(hero->Level(), before + 4) << "the click counts, too";
    }
    Clock::SetScale(1);
    Finger finger;
    finger.Press(Finger::MiddleOf("BtnLevelUp"));
    // The finger is still down during the checks: the hold must stop by itself at the limit, where
    // the button for the tier appears.
    engine.RunFor(5);
    EXPECT_TRUE(hero->IsMaxLevel());
    EXPECT_TRUE(Sees("BtnTierUp"));
    finger.Release();
    ExpectTheSameAfterALogin();
}

TEST_F(HeroTest, WhoGrowsKeepsHisNeighborsWhileHisPageIsOpen) {
    BeRich();
    const auto hero = Open(7);
    const auto shown = [this] { return Forms().Get<HeroDetailNewUI_New>()->HD(); };
    Click("BtnNext");
    const auto next = shown();
    Click("BtnPrev");
    ASSERT_EQ(shown(), hero);
    // Level 99 moves him within the sorted list, as the next line makes sure. The page must go on
    // with the order it had, so Next still leads to the neighbor noted above and not to whoever
    // follows him now.
    hero->SetLevel(99);
    EXPECT_NE(player().heroes->SortedHeroList().back(), hero);
    Click("BtnNext");
    EXPECT_EQ(shown(), next);
}

TEST_F(HeroTest, AHoldEndsWithTheHeroItBeganWith) {
    BeRich();
    auto hero = Open(7);
    // Two fingers with ids of their own: the first stays down on the button while the second turns
    // the page.
    Finger first(1), second(2);
    first.Press(Finger::MiddleOf("BtnLevelUp"));
    second.Click("BtnNext");
    auto other = Forms().Get<HeroDetailNewUI_New>()->HD();
    ASSERT_NE(other, hero);
    const int level = other->Level();
    engine.RunFor(2);
    EXPECT_EQ(other->Level(), level);
    // Still his first level: the page was turned before the hold had given one, and the first
    // finger isn't let go until the checks are done.
    EXPECT_EQ(hero->Level(), 20);
    first.Release();
}

TEST_F(HeroTest, TheNextHerosPageDoesntTellWhatTheLastOneHasGained) {
    BeRich();
    Open(7);
    Click("BtnLevelUp");
    EXPECT_TRUE(Sees("fightBG1"));
    Click("BtnNext");
    EXPECT_FALSE(Sees("fightBG1"));
}

TEST_F(HeroTest, AHoldEndsWithItsPage) {
    BeRich();
    auto hero = Open(7);
    Finger finger;
    finger.Press(Finger::MiddleOf("BtnLevelUp"));
    engine.RunFor(0.7);
    const int level = hero->Level();
    EXPECT_GT(level, 20);
    Forms().OnEscapeClicked();
    Settle();
    EXPECT_EQ(hero->Level(), level);
    auto next = Open(6);
    // The finger has been down since the page of the hero before. Neither the two seconds nor the
    // release may count as a hold or a tap here.
    const int before = next->Level();
    engine.RunFor(2);
    finger.Release();
    Settle();
    EXPECT_EQ(next->Level(), before) << "the finger didn't come for him";
}

TEST_F(HeroTest, WithTooLittleGoldAHoldSaysSoOnce) {
    auto hero = Open(7);
    player::Change(player().PlayerInfo).set_money(0);
    Finger finger;
    finger.Press(Finger::MiddleOf("BtnLevelUp"));
    engine.RunFor(2);
    EXPECT_EQ(hero->Level(), 20);
    EXPECT_THAT(heard, ElementsAre());
    const auto tip = [this] { return engine.Root().Find("Tip", Search::ShownOnly); };
    EXPECT_TRUE(tip());
    // The finger stays down meanwhile, so a hold that repeated the tip would leave one on the
    // screen.
    engine.RunFor(4);
    finger.Release();
    Settle();
    EXPECT_FALSE(tip());
}

TEST_F(HeroTest, ATierRaisesHisLimitAndIsCelebrated) {
    BeRich();
    auto hero = Open(6);
    Click("BtnTierUp");
    EXPECT_EQ(hero->Tier(), 2);
    EXPECT_EQ(hero->GetMaxLevel(), 40);
    ASSERT_TRUE(IsOpen<HeroTierUpUI>());
    engine.RunFor(1.6);
    Look("tier-up-middle");
    Forms().Get<HeroTierUpUI>()->OnCloseAsked();
    EXPECT_TRUE(IsOpen<HeroTierUpUI>()) << "the back key is the button, which isn't there yet";
    engine.RunFor(3);
    Look("tier-up");
    Click("BtnComfirm");
    EXPECT_FALSE(IsOpen<HeroTierUpUI>());
    ExpectTheSameAfterALogin();
}

// What slid in the first time stands where it did, and is there the second time, too.
TEST_F(HeroTest, ATierThatIsClosedEarlyDoesntSpoilTheNext) {
    BeRich();
    auto hero = Open(6);
    // A copy, since SetTier changes the hero himself, and the form needs him as he was beside him
    // as he is.
    auto before = std::make_shared<player::HeroData>(*hero, hero->Owner());
    hero->SetTier(2);
    Show<HeroTierUpUI>()->SetData(before, hero);
    // The second show finds the button away after 2 seconds and in its place after 4, so closing
    // at 3.4 falls into the time in which it comes in.
    engine.RunFor(3.4);
    Forms().CloseUIForms("HeroTierUpUI");
    Settle();
    Show<HeroTierUpUI>()->SetData(before, hero);
    engine.RunFor(2);
    EXPECT_LT(Finger::MiddleOf("BtnComfirm").x, 0) << "it is still away";
    engine.RunFor(2);
    Click("BtnComfirm");
    EXPECT_FALSE(IsOpen<HeroTierUpUI>());
}

// ---------------------------------------------------------------- gear

TEST_F(HeroTest, TheBestGearGoesOnAndAllOfItComesBack) {
    constexpr int32_t KLittleBetter = 13, KMuchBetter = 21;  // than the weapon of his suit
    const auto hasDot = [this] {
        Settle();
        return bool(Forms()
                        .Get<HeroDetailNewUI_New>()
                        ->Need<Node>("ItemEquipSlotList")
                        ->Find("ImageRedPoint", Search::ShownOnly));
    };
    Have(Thing(Msg::EObject_Equip, 1, KLittleBetter));
    auto hero = Open(1);
    Click("TabEquip");
    EXPECT_FALSE(hasDot());
    Click("BtnAutoEquip");
    EXPECT_THAT(heard, ElementsAre()) << "it would cost him the suit and power";
    EXPECT_EQ(Tip(), "Nothing in the bag fits better.");
    Have(Thing(Msg::EObject_Equip, 1, KMuchBetter));
    Open(1);
    Click("TabEquip");
    EXPECT_TRUE(hasDot());
    Click("BtnAutoEquip");
    EXPECT_EQ(hero->EquipOnList().Get(Msg::EEquipLocationType_Weapon)->id(), KMuchBetter);
    EXPECT_EQ(player().bag->GetEquipBagNum(KMuchBetter), 0);
    EXPECT_FALSE(hasDot());
    ExpectTheSameAfterALogin();
    Open(1);
    Click("TabEquip");
    Click("BtnAutoEquip");
    EXPECT_THAT(heard, ElementsAre()) << "there is nothing better";
    Click("BtnUnequip");
    // Looked up again by his id, since the player has logged in anew after the hero above was
    // taken.
    EXPECT_TRUE(player().GetHeroByID(1)->EquipOnList().IsEmpty());
    ExpectTheSameAfterALogin();
}

TEST_F(HeroTest, ALockIsTold) {
    auto hero = Open(1);
    Click("BtnLock");
    EXPECT_TRUE(hero->HeroInfo()->islocked());
    ExpectTheSameAfterALogin();
}
