// The player's own unit: its half page, its stars, its armours and their forge.
#include "engine/core/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/FillRows.h"
#include "net/MainClient.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Titles.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/heroes/HeroPropertyDetailUI.h"
#include "ui/heroes/stars/HeroStarupRetUI.h"
#include "ui/role/ArmorPropertyDetailUI.h"
#include "ui/role/DesignationUI.h"
#include "ui/role/RoleArmorLevelUpRetUI.h"
#include "ui/role/RoleArmorLevelUpUI.h"
#include "ui/role/RoleBriefUI.h"
#include "ui/role/RoleChangeArmorUI.h"
#include "ui/role/RoleHeroDetailUI.h"
#include "ui/role/RoleHeroPromoteRetUI.h"
#include "ui/role/RoleStarUpUI.h"
#include "ui/role/TitleInfoUI.h"
#include "ui/role/TitleTotalPropertyUI.h"

using namespace engine;
using namespace ui;

namespace {

struct LeaderTest : GameTest {
    explicit LeaderTest(const std::string& situation = "collector") : GameTest(situation) {}

    const player::HeroData& Role() { return *player().RoleHero; }
    const Msg::PlayerInfo& Info() { return *player().PlayerInfo; }
    // Who has done so many steps of the forge.
    void Forged(int32_t steps) {
        Know([&](auto& info) { info.set_armorlevel(steps); });
    }
    void CloseForge() {
        Forms().Get<RoleArmorLevelUpUI>()->CloseUIForm();
        Settle();
    }
    template <class Form>
    bool CanClick(std::string_view button) {
        return Forms().Get<Form>()->template Need<Button>(button)->IsInteractable();
    }
};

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
    Forms().Get<HeroPropertyDetailUI>()->CloseUIForm();
    Settle();
    Click("BtnStarUp");
    EXPECT_TRUE(IsOpen<RoleStarUpUI>());
}

TEST_F(LeaderTest, HisPageFollowsANewLevel) {
    auto page = Show<RoleHeroDetailUI>();
    Have(Thing(Msg::EObject_Exp, 1'000'000));
    Settle();
    EXPECT_GT(Info().level(), 62);
    EXPECT_EQ(page->Need<Text>("Stats/TextLevel")->GetText(),
              "Level " + std::to_string(Info().level()));
}

TEST_F(LeaderTest, HeStandsInTheLightWhenHisPlaceInTheTeamIsTapped) {
    Show<RoleBriefUI>();
    Look("leader-brief");
}

TEST_F(LeaderTest, HeGetsAStarAndItsRankFiguresAndPrice) {
    Show<RoleStarUpUI>();
    Look("leader-star");
    const auto name = Role().GetName();
    const float power = Role().GetFighting();
    const auto money = Info().money();
    Click("BtnStarUp");
    EXPECT_TRUE(IsOpen<HeroStarupRetUI>());
    EXPECT_EQ(Info().star(), 4);
    EXPECT_EQ(Role().Star(), 4);
    EXPECT_NE(Role().GetName(), name);
    EXPECT_GT(Role().GetFighting(), power);
    EXPECT_LT(Info().money(), money);
    ExpectTheSameAfterALogin();
}

TEST_F(LeaderOfVeteranTest, AStarOutOfReachIsntAskedFor) {
    Show<RoleStarUpUI>();
    Look("leader-star-far");
    heard.clear();
    Click("BtnStarUp");
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(Info().star(), 3);
}

TEST_F(LeaderTest, AStarMayRaiseHisSkill) {
    Know([](auto& info) { info.set_star(4); });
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

// The talent of the armour that he took off doesn't stay in his figures.
TEST_F(LeaderTest, AnotherArmourBringsItsOwnFigures) {
    Show<RoleChangeArmorUI>();
    Look("armour-worn");
    EXPECT_FALSE(CanClick<RoleChangeArmorUI>("SelectBtn"));
    Click("BtnNext");
    Look("armour-other");
    EXPECT_EQ(Info().armorid(), 2) << "only tried on";
    EXPECT_EQ(Role().ArmorID(), 2);
    Click("SelectBtn");
    EXPECT_FALSE(IsOpen<RoleChangeArmorUI>());
    EXPECT_EQ(Info().armorid(), 3);
    const player::HeroData fresh(Role(), nullptr);
    for (int type = Msg::EHeroPropertyType_HP; type <= Msg::EHeroPropertyType_CampDamage; ++type)
        EXPECT_FLOAT_EQ(Role().GetProperty(type, false), fresh.GetProperty(type, false)) << type;
    ExpectTheSameAfterALogin();
}

TEST_F(LeaderTest, AnArmourThatIsntHisIsShownLocked) {
    Show<RoleChangeArmorUI>();
    Click("BtnPrev");
    Click("BtnPrev");
    Look("armour-locked");  // the fifth, before the first
    EXPECT_FALSE(CanClick<RoleChangeArmorUI>("SelectBtn"));
}

TEST_F(LeaderTest, AStepOfTheForgeMakesHimStronger) {
    Show<RoleArmorLevelUpUI>();
    Look("forge-of-armour");
    const float power = Role().GetFighting();
    const int32_t stones = Info().forgestone();
    Click("ForgeStoneBtn");
    EXPECT_EQ(Info().armorlevel(), 19);
    EXPECT_LT(Info().forgestone(), stones);
    EXPECT_GT(Role().GetFighting(), power);
    Look("forge-of-armour-power");
    Click("BtnInfo");
    EXPECT_TRUE(IsOpen<ArmorPropertyDetailUI>());
    Look("forge-of-armour-bonuses");
    CloseForge();
    ExpectTheSameAfterALogin();
}

TEST_F(LeaderTest, AWholeStageIsCelebratedAndTheNextOneBegins) {
    Forged(23);
    Show<RoleArmorLevelUpUI>();
    Click("ForgeStoneBtn");
    engine.RunFor(1);
    EXPECT_TRUE(IsOpen<RoleArmorLevelUpRetUI>());
    Look("forge-of-armour-whole");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<RoleArmorLevelUpRetUI>());
    EXPECT_TRUE(CanClick<RoleArmorLevelUpUI>("ForgeStoneBtn"));
    Look("forge-of-armour-next");
    CloseForge();
    ExpectTheSameAfterALogin();
}

// What the celebration would show has no place over another screen.
TEST_F(LeaderTest, AForgeThatIsClosedMeanwhileOpensNothingLater) {
    Forged(23);
    Show<RoleArmorLevelUpUI>();
    Forms().Get<RoleArmorLevelUpUI>()->Need<Button>("ForgeStoneBtn")->OnClick({});
    engine.RunFor(0.3);
    Forms().Get<RoleArmorLevelUpUI>()->CloseUIForm();
    engine.RunFor(2);
    EXPECT_FALSE(IsOpen<RoleArmorLevelUpRetUI>());
    EXPECT_EQ(Info().armorlevel(), 24);
    Show<RoleArmorLevelUpUI>();
    Look("forge-of-armour-again");
    EXPECT_TRUE(CanClick<RoleArmorLevelUpUI>("ForgeStoneBtn"));
}

TEST_F(LeaderTest, ALostRequestLeavesTheForgeOpen) {
    Forged(23);
    auto forge = Show<RoleArmorLevelUpUI>();
    server->troubles.Add("cut RoleHeroArmorLevelUpA");
    Click("ForgeStoneBtn");
    while (net::MainClient::instance().Connected()) engine.Frame(0.001);
    Settle();
    Click("BtnNext");
    EXPECT_EQ(forge->Need<Text>("ArmorLvText/Text")->GetText(), "Lv 5");
}

// The server thinks, and the player has gone on.
TEST_F(LeaderTest, WhatIsGrantedLateOpensNothingAndIsKept) {
    constexpr struct {
        const char *form, *button;
        void (framework::UIManager::*leave)();
    } KCases[] = {
        {"RoleStarUpUI", "BtnStarUp", &framework::UIManager::OnEscapeClicked},
        {"RoleChangeArmorUI", "SelectBtn", &framework::UIManager::OnEscapeClicked},
        {"RoleArmorLevelUpUI", "ForgeStoneBtn",
         &framework::UIManager::CloseAllPopUpClearReverseUIStack},
    };
    Forged(23);
    for (auto& [name, button, leave] : KCases) {
        auto form = Forms().ShowUIForms(name);
        Settle();
        if (IsOpen<RoleChangeArmorUI>()) Click("BtnNext");
        form->Need<Button>(button)->Click();
        (Forms().*leave)();
        engine.RunFor(2);
        EXPECT_EQ(Forms().ShowCurrentStackUIFormsCount(), 0u) << name;
    }
    EXPECT_EQ(Info().star(), 4);
    EXPECT_EQ(Info().armorid(), 3);
    EXPECT_EQ(Info().armorlevel(), 24);
    ExpectTheSameAfterALogin();
}

TEST_F(LeaderTest, AtItsEndTheForgeShowsItsLastStage) {
    Forged(102);
    Show<RoleArmorLevelUpUI>();
    Look("forge-of-armour-end");
    EXPECT_FALSE(CanClick<RoleArmorLevelUpUI>("ForgeStoneBtn"));
}

// A lost request locks nothing: the next one goes through.
TEST_F(LeaderTest, AfterARefusalTheForgeGoesOn) {
    Show<RoleArmorLevelUpUI>();
    const int32_t stones = there().info.forgestone();
    there().info.set_forgestone(0);
    Click("ForgeStoneBtn");
    EXPECT_EQ(Info().armorlevel(), 18);
    there().info.set_forgestone(stones);
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Click("ForgeStoneBtn");
    EXPECT_EQ(Info().armorlevel(), 19);
}

TEST_F(LeaderTest, ATitleIsWornAndAllOfThemCount) {
    Show<RoleHeroDetailUI>();
    EXPECT_TRUE(player().titles->CheckTitle());
    Click("BtnTitle");
    Look("titles");
    Click("BtnTitleProperty");
    EXPECT_TRUE(IsOpen<TitleTotalPropertyUI>());
    Look("titles-together");
    Forms().Get<TitleTotalPropertyUI>()->CloseUIForm();
    Settle();
    framework::RowsOf(Forms().Get<DesignationUI>()->Need<Node>("Grid"))
        .RowOf(1)
        ->Need<Button>("")
        ->Click();
    Settle();
    EXPECT_FALSE(player().titles->CheckTitle()) << "he has seen the new one";
    Click("BtnSaveTitle");
    EXPECT_FALSE(IsOpen<DesignationUI>());
    EXPECT_EQ(Info().showtitle(), 2);
    ExpectTheSameAfterALogin();
}

// A newer server may give one that this client doesn't know.
TEST_F(LeaderTest, ATitleWithoutARowIsListedAndSaysNothing) {
    constexpr int32_t KNewer = 4000;
    for (int32_t id : {3, 4, 5, 6, KNewer}) {
        auto title = std::make_shared<Msg::TitleUnit>();
        title->set_id(id);
        title->set_timestamp(player().serverTime->GetCurrentTimestamp());
        player().titles->TitleList.Set(id, title);
    }
    player::Change(player().PlayerInfo).set_showtitle(KNewer);
    Show<DesignationUI>();
    EXPECT_FALSE(Sees("About"));
    Look("titles-unknown");
}

TEST_F(LeaderTest, ATitleThatRunsOutLeavesTheListAndTheLastOneClosesIt) {
    constexpr int32_t KArena = 3, KLasts = 604800;
    auto now = static_cast<double>(Clock::UtcSeconds());
    Clock::SetWallClock([&] { return now; });
    auto hasArena = [&] {
        auto title = std::make_shared<Msg::TitleUnit>();
        title->set_id(KArena);
        title->set_timestamp(player().serverTime->GetCurrentTimestamp() - KLasts + 2);
        player().titles->TitleList.Set(KArena, title);
    };
    hasArena();
    player::Change(player().PlayerInfo).set_showtitle(KArena);
    Show<DesignationUI>();
    Look("titles-ending");
    now += 3;
    engine.Frame(0.01);
    auto& left = *Forms().Get<DesignationUI>()->Need<Node>("Times")->Below<Text>();
    EXPECT_EQ(left.GetText(), "00:00:00") << "for a frame";
    Forms().Get<DesignationUI>()->Need<Button>("BtnSaveTitle")->OnClick({});
    EXPECT_EQ(Info().showtitle(), KArena) << "nothing is chosen";
    Settle();
    EXPECT_FALSE(Sees("Times")) << "the first of the others is chosen, which stays for ever";
    Forms().Get<DesignationUI>()->CloseUIForm();
    Settle();
    player().titles->TitleList.Clear();
    hasArena();
    Show<DesignationUI>();
    Look("titles-one");
    now += 3;
    Settle();
    EXPECT_FALSE(IsOpen<DesignationUI>());
    Clock::SetWallClock({});
}

TEST_F(LeaderTest, ATitleTellsWhatItGives) {
    Forms().Show<TitleInfoUI>()->SetData(3);
    Settle();
    Look("title-info");
}

TEST_F(LeaderTest, APromotionShowsWhatHasRisen) {
    const auto before = std::make_shared<player::HeroData>(Role(), nullptr);
    const auto after = std::make_shared<player::HeroData>(Role(), nullptr);
    after->StarUp();
    after->StarUp();
    Forms().Show<RoleHeroPromoteRetUI>()->SetData(before, after);
    engine.RunFor(2);
    Look("leader-promoted");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<RoleHeroPromoteRetUI>());
}
