// The player's own unit: its half page and its stars.
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/LeaderTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/heroes/HeroPropertyDetailUI.h"
#include "ui/heroes/stars/HeroStarupRetUI.h"
#include "ui/role/RoleArmorLevelUpUI.h"
#include "ui/role/RoleBriefUI.h"
#include "ui/role/RoleChangeArmorUI.h"
#include "ui/role/RoleHeroDetailUI.h"
#include "ui/role/RoleStarUpUI.h"

using namespace engine;
using namespace ui;

namespace {

struct LeaderOfVeteranTest : LeaderTest {
    LeaderOfVeteranTest() : LeaderTest("veteran") {}
};

}  // namespace

TEST_F(LeaderTest, TheHalfPageTellsWhoHeIsAndLeadsOn) {
    Show<RoleHeroDetailUI>();
    Look("leader");
    Click("BtnInfo");
    EXPECT_TRUE(IsOpen<HeroPropertyDetailUI>());
    Look("leader-figures");
    // The figures have to go before a button of the half page is tapped again.
    Forms().Get<HeroPropertyDetailUI>()->CloseUIForm();
    Settle();
    Click("BtnStarUp");
    EXPECT_TRUE(IsOpen<RoleStarUpUI>());
}

TEST_F(LeaderTest, HisPageFollowsANewLevel) {
    auto page = Show<RoleHeroDetailUI>();
    Have(Thing(Msg::EObject_Exp, 1'000'000));
    // The page isn't shown anew after this: it has to follow the new level on its own.
    Settle();
    EXPECT_GT(Info().level(), 62);
    EXPECT_EQ(page->Need<Text>("Stats/TextLevel")->GetText(),
              "Level " + std::to_string(Info().level()));
}

TEST_F(LeaderTest, HeStandsInTheLightWhenHisPlaceInTheTeamIsTapped) {
    // Two kinds of long names: one of full-width signs with a tag in front, and one of fourteen of
    // the widest Latin letter.
    for (auto [name, picture] : {std::pair("<b>十四个字的名字可真长啊", "leader-brief"),
                                 std::pair("WWWWWWWWWWWWWW", "leader-brief-wide")}) {
        Know([&](Msg::PlayerInfo& info) { info.set_name(name); });
        Show<RoleBriefUI>();
        Look(picture);
    }
}

TEST_F(LeaderTest, HeGetsAStarAndItsRankFiguresAndPrice) {
    Show<RoleStarUpUI>();
    Look("leader-star");
    // These are copied out before the tap, because the star changes the same unit and info that
    // are asked again below.
    const auto name = Role().GetName();
    const float power = Role().GetFighting();
    const auto money = Info().money();
    Click("BtnStarUp");
    EXPECT_FALSE(Forms().Get<HeroStarupRetUI>()->Need<Node>("Skill")->IsActive())
        << "this star brings no new skill";
    EXPECT_EQ(Info().star(), 4);
    // The star is kept twice, in the player's info and in his unit, and both have to tell 4.
    EXPECT_EQ(Role().Star(), 4);
    EXPECT_NE(Role().GetName(), name);
    EXPECT_GT(Role().GetFighting(), power);
    EXPECT_LT(Info().money(), money);
    ExpectTheSameAfterALogin();
}

TEST_F(LeaderOfVeteranTest, AStarOutOfReachIsntAskedFor) {
    Show<RoleStarUpUI>();
    Look("leader-star-far");
    // Whatever was asked before the tap doesn't count, so the list starts empty here.
    heard.clear();
    Click("BtnStarUp");
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(Info().star(), 3);
}

TEST_F(LeaderTest, AStarMayRaiseHisSkill) {
    Know([](auto& info) { info.set_star(4); });
    // The unit has a star of its own, so he has to follow the info before the page is shown.
    player().RoleHero->FollowPlayer(Info());
    Show<RoleStarUpUI>();
    EXPECT_TRUE(Sees("SkillPanel"));
    Look("leader-star-skill");
}

TEST_F(LeaderTest, AtTheTopNothingMoreIsOffered) {
    Know([](auto& info) { info.set_star(9); });
    player().RoleHero->FollowPlayer(Info());
    Show<RoleStarUpUI>();
    Look("leader-star-top");
    EXPECT_FALSE(CanClick<RoleStarUpUI>("BtnStarUp"));
    EXPECT_FALSE(Sees("After"));
}

// The server thinks, and the player has gone on.
TEST_F(LeaderTest, WhatIsGrantedLateOpensNothingAndIsKept) {
    // Each row is a form, the button that asks the server, and a way to leave: two go back with
    // escape, the last clears the whole stack.
    constexpr struct {
        const char *form, *button;
        void (framework::UIManager::*leave)();
    } KCases[] = {
        {"RoleStarUpUI", "BtnStarUp", &framework::UIManager::OnEscapeClicked},
        {"RoleChangeArmorUI", "SelectBtn", &framework::UIManager::OnEscapeClicked},
        {"RoleArmorLevelUpUI", "ForgeStoneBtn",
         &framework::UIManager::CloseAllPopUpClearReverseUIStack},
    };
    Know([](auto& info) { info.set_armorlevel(23); });
    for (auto& [name, button, leave] : KCases) {
        auto form = Forms().ShowUIForms(name);
        Settle();
        if (IsOpen<RoleChangeArmorUI>()) Click("BtnNext");
        // Nothing settles between the click and the leaving: the answer has to find the form gone.
        // The two seconds after it give the answer time to come.
        form->Need<Button>(button)->Click();
        (Forms().*leave)();
        engine.RunFor(2);
        EXPECT_EQ(Forms().ShowCurrentStackUIFormsCount(), 0u) << name;
    }
    // All three wishes were granted though nobody waited: the armor level, for one, went from 23
    // to 24.
    EXPECT_EQ(Info().star(), 4);
    EXPECT_EQ(Info().armorid(), 3);
    EXPECT_EQ(Info().armorlevel(), 24);
    ExpectTheSameAfterALogin();
}
