// The star hall: who can rise, whom he takes, and what one press would do.
#include <gmock/gmock.h>

#include <sstream>

#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Widget.h"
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
using testing::Contains;
using testing::Not;

namespace {

// Plays the hall through its HeroPicker: Listed reads the cards it offers, Tap posts the event of
// a tapped card. The same picker offers heroes first and, once one is chosen, his materials.
struct StarHallTest : GameTest {
    StarHallTest() : GameTest("collector") {}

    // Gives the first hero of this kind who stands in no team, or nullptr if there is none.
    // Fighters are passed over because giving them away brings up a question, which would stop the
    // tests.
    HeroRef HeroOf(int32_t staticID) {
        const auto fights = [this](int64_t id) {
            // Teams are keyed by hero id, so Has answers for the hero and not for a place.
            return std::ranges::any_of(player().formations->FormationList(),
                                       [id](auto& team) { return team.second.Has(id); });
        };
        for (auto& [id, hero] : player().HeroesList())
            if (hero->StaticID() == staticID && !fights(id)) return hero;
        return nullptr;
    }
    const player::HeroList& Listed() {
        return Forms().Get<HeroStarUpNewUI>()->Need<HeroPicker>("ObjectBg")->Shown();
    }
    void Tap(const HeroRef& hero) {
        // The event is posted directly, so the card need not be scrolled into view.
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
    // An ASSERT, since the materials are used by index below.
    ASSERT_EQ(Listed().size(), 2u);
    // A copy, because Listed returns a reference into the picker, whose cards may change with each
    // tap.
    const auto materials = Listed();
    EXPECT_FALSE(CanStarUp());
    for (auto& material : materials) Tap(material);
    EXPECT_TRUE(CanStarUp());
    Look("star-hall-full");
    // One of the materials joins the current team only after he was chosen. So the question has to
    // come from a look at the teams when the button is pressed.
    auto team = *player().formations->CurrentFormation();
    team.Set(materials[0]->DyncID(), 6);
    player().formations->SetFormation(player().CurrentFormationIndex(), team);
    Click("BtnStarUp");
    EXPECT_EQ(hero->Star(), 9) << "somebody who fights is only given after a question";
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(hero->Star(), 10);
    // The material is gone although he was in a team.
    EXPECT_FALSE(player().GetHeroByID(materials[0]->DyncID()));
    EXPECT_TRUE(IsOpen<HeroStarupRetUI>());
    ExpectTheSameAfterALogin();
}

// ---------------------------------------------------------------- what one press would do

namespace {

// Heroes as "3030021 3030021 L3030021" names them, with ids from 1; L: locked.
player::HeroList Heroes(const std::string& kinds) {
    player::HeroList heroes;
    std::istringstream words(kinds);
    for (std::string word; words >> word;) {
        auto info = std::make_shared<Msg::HeroInfo>();
        // Read before the hero is added, so the first one gets 1.
        info->set_id(std::ssize(heroes) + 1);
        info->set_islocked(word[0] == 'L');
        // The comparison is 0 or 1 and so skips just the L: "L3030021" gives 3030021.
        info->set_staticid(std::stoi(word.substr(word[0] == 'L')));
        heroes.push_back(std::make_shared<player::HeroData>(info));
    }
    return heroes;
}

// "1: 2 3, 5: 6 7"
std::string Written(const StarUpPlan& plan) {
    std::string text;
    for (auto& [id, materials] : plan) {
        // The comma goes before each hero but the first, so an empty plan is written as "".
        text += (text.empty() ? "" : ", ") + std::to_string(id) + ":";
        for (int64_t material : materials) text += " " + std::to_string(material);
    }
    return text;
}

}  // namespace

// The plans name places in the row, counted from 1. In the first row hero 1 takes 2 and 3, and the
// fourth finds nobody left. In the third row hero 1 rises although he is locked, but the locked
// hero 3 is not given away, so 4 goes instead. In the fifth the first two are one short, while 3
// needs only 4. The last row stays empty here, though WisdomPlan serves such heroes below.
TEST_F(StarHallTest, OnePressServesEachKindOfHeroOnce) {
    // Three stars ask for two others of their camp, legends with five for one.
    for (auto& [heroes, plan] : std::vector<std::pair<std::string, std::string>>{
             {"3030021 3030021 3030021 3030021", "1: 2 3"},
             {"3030021 3030024 3030025 3030024 3030025 3030021", "1: 2 3, 4: 5 6"},
             {"L3030021 3030024 L3030025 3030025", "1: 2 4"},
             {"3030021 3030031", ""},
             {"3030021 3030024 5050022 5050023", "3: 4"},
             {"3040021 3040024 3040025", ""}})
        EXPECT_EQ(Written(OneButtonPlan(Heroes(heroes))), plan) << heroes;
}

TEST_F(StarHallTest, TheWisePlanSparesThoseWhoFight) {
    // Heroes 1 and 2 fight, at the places 2 and 5. Hero 1 may still rise, but 2 is no longer taken
    // as material, so "1: 2 3" becomes "1: 3 4".
    const player::Formation fighting{{1, 2}, {2, 5}};
    const std::string five = "3040021 3040024 3040025 3040021 3040024";
    EXPECT_EQ(Written(WisdomPlan(Heroes(five), nullptr)), "1: 2 3");
    EXPECT_EQ(Written(WisdomPlan(Heroes(five), &fighting)), "1: 3 4");
    // Being locked does not keep hero 1 from rising. Heroes 2 and 4 are passed over as materials,
    // which leaves 3 and 5.
    EXPECT_EQ(Written(WisdomPlan(Heroes("L3040021 3040031 3040024 3040032 3040025"), nullptr)),
              "1: 3 5");
}

TEST_F(StarHallTest, ManyStarsAtOnce) {
    Show<HeroStarUpNewUI>();
    Click("OnOneBtnStarUp");
    Settle();
    Look("star-many");
    const size_t before = player().HeroesList().Size();
    Click("HeroStarUpMultiUI/ObjectBg/BtnConfirm");
    Settle();
    Look("star-many-done");
    // At least five heroes must have been given away, which takes more than one hero rising with
    // two materials.
    EXPECT_LT(player().HeroesList().Size(), before - 4);
    ExpectTheSameAfterALogin();
}

TEST_F(StarHallTest, UntickedHeroesStay) {
    const auto rusk = HeroOf(3030021), tansy = HeroOf(3030024);
    // A plan written by hand with a single line: the first hero rises and takes the second.
    Forms().Show<HeroStarUpMultiUI>()->SetData({{rusk->DyncID(), {tansy->DyncID()}}});
    Settle();
    // Takes the tick from the only line. With nothing left to do, the confirmation must send no
    // request and leave the form open.
    Click("IsChecked");
    Click("HeroStarUpMultiUI/ObjectBg/BtnConfirm");
    EXPECT_TRUE(IsOpen<HeroStarUpMultiUI>());
    EXPECT_THAT(heard, Not(Contains("HeroStarUpMultiR")));
}

TEST_F(StarHallTest, TheCampStaysFromHeroToHero) {
    Show<HeroStarUpNewUI>();
    Click("Camp2");
    Tap(HeroOf(3030021));
    // Goes back from the materials to the choice of heroes, where the camp picked at the start
    // must still hold.
    Click("BtnHero");
    Settle();
    for (auto& hero : Listed()) EXPECT_EQ(hero->Camp(), Msg::ECampType_Fire);
}

// What was chosen for one hero never lands at the next.
TEST_F(StarHallTest, AnotherHeroBeginsWithFreePlaces) {
    Show<HeroStarUpNewUI>();
    Tap(HeroOf(5090051));
    // Posted without the Settle in Tap. Only 0.2 seconds pass, so the hero is changed while the
    // material is still on its way.
    Forms().Get<HeroStarUpNewUI>()->Need<HeroPicker>("ObjectBg")->tapped.Post(Listed()[0]);
    engine.RunFor(0.2);
    Click("BtnHero");
    Tap(HeroOf(3030021));
    // If the earlier material had landed here, a place would already be taken.
    EXPECT_FALSE(CanStarUp());
    Look("star-hall-next");
    // The list is read again before each tap, so the index counts in what is shown at that moment.
    for (int i = 0; i < 3; ++i) Tap(Listed()[i + 1]);
    EXPECT_TRUE(CanStarUp());
}

// ---------------------------------------------------------------- the new star

namespace {

struct NewStarTest : StarHallTest {
    // As after the answer of the server.
    void Celebrate(const HeroRef& hero) {
        // The copy has to be made first, since StarUp changes the hero himself and the form needs
        // him as he was and as he is.
        auto before = std::make_shared<player::HeroData>(*hero, nullptr);
        hero->StarUp();
        Forms().Show<HeroStarupRetUI>()->SetData(before, hero);
    }
    bool HasTheButton() {
        // The button waits beyond the left edge until it slides in, so it counts as there once its
        // middle is right of 0. Being shown would not tell the two apart.
        auto button = Forms().Get<HeroStarupRetUI>()->Need<Widget>("BtnConfirm")->ScreenArea();
        return button.Center().x > 0;
    }
};

}  // namespace

TEST_F(NewStarTest, ItDropsAndTheRestSlidesIn) {
    for (int32_t who : {3030021, 5050034, 5100043}) {
        Celebrate(HeroOf(who));
        // After 1.1 seconds the star is still dropping and the button is outside. Four seconds
        // later all of it must have arrived.
        engine.RunFor(1.1);
        Look("new-star-drops-" + std::to_string(who));
        EXPECT_FALSE(HasTheButton());
        engine.RunFor(4);
        EXPECT_TRUE(HasTheButton());
        Look("new-star-" + std::to_string(who));
        // Closes the form, so that the next hero begins with a fresh one.
        Click("BtnConfirm");
        Settle();
    }
}

// The back key waits for the button. The next one is whole, and its button comes back.
TEST_F(NewStarTest, OneThatIsClosedEarlyLeavesNothingBehind) {
    Celebrate(HeroOf(3030021));
    engine.RunFor(1);
    // What the back key calls. One second in, the button is not there yet, so the form must stay
    // open.
    Forms().Get<HeroStarupRetUI>()->OnCloseAsked();
    EXPECT_TRUE(IsOpen<HeroStarupRetUI>());
    // Closes it past that rule, in the middle of the drop, which is the state the next hero must
    // not inherit.
    Forms().CloseUIForms("HeroStarupRetUI");
    Settle();
    Celebrate(HeroOf(5050034));
    const auto stars = Forms().Get<HeroStarupRetUI>()->Need<Node>("StarPos");
    // The fourth star belongs to those the hero already has, so it must stand at full size from
    // the start.
    EXPECT_EQ(stars->Child(3)->LocalScale(), Vec3(1)) << "it was still falling";
    engine.RunFor(1);
    // The button must start outside again and then slide in, even though its first journey was cut
    // short.
    EXPECT_FALSE(HasTheButton());
    engine.RunFor(4);
    EXPECT_TRUE(HasTheButton());
    Look("new-star-after-another");
}
