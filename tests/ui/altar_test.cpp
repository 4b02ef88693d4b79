// The altar: heroes who begin anew, and those whom the player lets go.
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "framework/DialogPromptUI.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/heroes/altar/HeroDecomposeMultiUI.h"
#include "ui/heroes/altar/HeroDecomposeUI.h"
#include "ui/widgets/HeroPicker.h"

using namespace engine;
using namespace ui;
using player::HeroRef;

namespace {

// Opens the altar before each test, which begins on the page of resets; the other page needs
// OpenDecomposition first. The helpers take the name of a page's node, PanelHeroReset or
// PanelHeroDecompose.
struct AltarTest : GameTest {
    AltarTest() : GameTest("collector") { Show<HeroDecomposeUI>(); }

    Ref<HeroPicker> List(const std::string& page) {
        return Forms().Get<HeroDecomposeUI>()->Need<HeroPicker>(page + "/List");
    }
    void Tap(const std::string& page, const HeroRef& hero) {
        // Posts the list's own event instead of clicking a card, so it also works for a hero who
        // is scrolled out of view.
        List(page)->tapped.Post(hero);
        Settle();
    }
    void OpenDecomposition() {
        Click("TglHeroDecompose");
        Settle();
    }
    bool IsMarked(const HeroRef& hero) {
        // The hero must be in view, as CardOf finds no card for one who is scrolled away.
        return List("PanelHeroDecompose")->CardOf(hero)->Need<Node>("IsSelected")->IsActive();
    }
};

}  // namespace

TEST_F(AltarTest, AHeroBeginsAnewAndKeepsHisStars) {
    Look("reset-none");
    auto hero = List("PanelHeroReset")->Shown()[0];
    const int stars = hero->Star();
    Tap("PanelHeroReset", hero);
    Look("reset-chosen");
    Click("ResetBtn");
    EXPECT_EQ(hero->Level(), 1);
    EXPECT_EQ(hero->Star(), stars);
    EXPECT_TRUE(hero->EquipOnList().IsEmpty());
    EXPECT_TRUE(IsOpen<GainObjectMultipleUI>());
    Look("reset-gains");
    ExpectTheSameAfterALogin();
}

TEST_F(AltarTest, WhoeverIsChosenMeanwhileKeepsWhatHeHas) {
    const auto heroes = List("PanelHeroReset")->Shown();
    Tap("PanelHeroReset", heroes[0]);
    // Click would wait until the answer is there, as the test above relies on. Calling OnClick
    // directly leaves the request for heroes[0] on its way while heroes[1] is chosen.
    Forms().Get<HeroDecomposeUI>()->Need<Button>("ResetBtn")->OnClick({});
    List("PanelHeroReset")->tapped.Post(heroes[1]);
    Settle();
    // The answer must go to the hero for whom it was asked, not to the one who is chosen when it
    // arrives.
    EXPECT_EQ(heroes[0]->Level(), 1);
    EXPECT_GT(heroes[1]->Level(), 1);
    EXPECT_FALSE(heroes[1]->EquipOnList().IsEmpty());
    ExpectTheSameAfterALogin();
}

TEST_F(AltarTest, FifteenGoAtOnceAndNobodyOfTheTeamByItself) {
    OpenDecomposition();
    Look("altar-none");
    Click("BtnQuickInput");
    Settle();
    Look("altar-fifteen");
    const size_t before = player().HeroesList().Size();
    // No dialog comes in between, unlike with a hero of three stars, so the fifteen are gone after
    // this click.
    Click("BtnDecompose");
    EXPECT_EQ(player().HeroesList().Size(), before - 15) << "all of them had few stars";
    ExpectTheSameAfterALogin();
}

// Marks follow the heroes, not the rows in which they were tapped.
TEST_F(AltarTest, WhoIsTakenBackCanBeChosenOnlyOnce) {
    OpenDecomposition();
    const auto heroes = List("PanelHeroDecompose")->Shown();
    Tap("PanelHeroDecompose", heroes[0]);
    Tap("PanelHeroDecompose", heroes[1]);
    EXPECT_TRUE(IsMarked(heroes[0]));
    // A second tap on a chosen hero takes him back, so of these two only heroes[1] is let go
    // below.
    Tap("PanelHeroDecompose", heroes[0]);
    EXPECT_FALSE(IsMarked(heroes[0]));
    EXPECT_TRUE(IsMarked(heroes[1]));
    Click("BtnDecompose");
    EXPECT_TRUE(player().HeroesList().Has(heroes[0]->DyncID()));
    EXPECT_FALSE(player().HeroesList().Has(heroes[1]->DyncID()));
}

TEST_F(AltarTest, EachVisitBeginsWithTheFirstHero) {
    OpenDecomposition();
    auto list = List("PanelHeroDecompose");
    // At this position the first hero is out of view and has no card. A new visit mustn't inherit
    // it.
    list->Need<RecyclingList>("Cards")->SetPosition({0, 0});
    Settle();
    EXPECT_FALSE(list->CardOf(list->Shown().front()));
    // Going to the other page and back is enough for a new visit; the form itself stays open.
    Click("TglHeroReset");
    OpenDecomposition();
    EXPECT_TRUE(list->CardOf(list->Shown().front()));
}

TEST_F(AltarTest, ThreeStarsAreWorthAQuestion) {
    OpenDecomposition();
    // Narrows the list, so that its first hero has the three stars that bring up the question.
    Click("Star3");
    Settle();
    const auto hero = List("PanelHeroDecompose")->Shown()[0];
    ASSERT_EQ(hero->Star(), 3);
    Tap("PanelHeroDecompose", hero);
    Click("BtnDecompose");
    Settle();
    ASSERT_TRUE(IsOpen<framework::DialogPromptUI>());
    // While the dialog is open nothing has happened yet; he goes only after the confirmation.
    EXPECT_TRUE(player().HeroesList().Has(hero->DyncID()));
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Settle();
    EXPECT_FALSE(player().HeroesList().Has(hero->DyncID()));
}

TEST_F(AltarTest, OnePressLetsGoWhoeverIsListed) {
    OpenDecomposition();
    Click("BtnPreview");
    Settle();
    Look("altar-all");
    // Copied, because the check at the end needs a hero who has left the player's heroes by then.
    const auto listed = Forms().Get<HeroDecomposeMultiUI>()->Need<HeroPicker>("ObjectBg")->Shown();
    // More than fifteen shows that this way isn't bound to the number that the quick choice takes
    // at once.
    ASSERT_GT(listed.size(), 15u);
    for (auto& hero : listed) {
        EXPECT_LE(hero->Star(), 4);
        // Relies on the order of the enum: camps after Wood are kept out of the list, as are
        // heroes with five stars or more and those in the current formation.
        EXPECT_LE(hero->Camp(), Msg::ECampType_Wood);
        EXPECT_FALSE(player().formations->CurrentFormation()->Has(hero->DyncID()));
    }
    // Two confirmations are needed, first the one of this form and then the one of the dialog that
    // it opens.
    Click("HeroDecomposeMultiUI/ObjectBg/BtnConfirm");
    Settle();
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Settle();
    EXPECT_FALSE(player().HeroesList().Has(listed[0]->DyncID()));
    ExpectTheSameAfterALogin();
}
