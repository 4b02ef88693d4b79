#include <random>

#include "engine/core/Assets.h"
#include "engine/ui/Finger.h"
#include "player/Change.h"
#include "player/parts/ServerTime.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/hub/HalfPageUI.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/idle/GainOfflineAwardUI.h"

using namespace engine;
using namespace ui;
using battle::FightManager;
using player::FightState;
using player::PlayerData;

namespace {

struct TestHalfPage : HalfPageUI {};
struct TestPlace : framework::BaseUIForm {};
COMPONENT(TestHalfPage) {}
COMPONENT(TestPlace) {}

// Plain forms in the place of those that belong to other tests.
struct Neighbours : AssetSource {
    std::optional<std::string> Read(std::string_view path) override {
        for (std::string name : {"TeamUI", "RoleHeroDetailUI", "BagNewUI"})
            if (path == "UIForm/" + name + ".xml")
                return "<template><use template='Form/HalfPage'><TestHalfPage/></use></template>";
        for (std::string name : {"UI_City3D", "UI_Guild3D"})
            if (path == "UIForm/" + name + ".xml")
                return "<template><box anchor='stretch'><TestPlace/></box></template>";
        return std::nullopt;
    }
};

struct MainScreenTest : GameTest {
    MainScreenTest() : GameTest("veteran") {
        Assets::AddSource(std::make_unique<Neighbours>());
        player::Change(player().PlayerInfo).set_guildid(7);
        fight->fs = FightState::CampaignFightingMobs;
    }
    bool Sees(std::string_view name) { return bool(engine.Root().Find(name, Search::ShownOnly)); }
    Ref<MainUIForm_New> Hub() { return Forms().Get<MainUIForm_New>(); }
    void LastLootWas(int32_t secondsAgo) {
        const int32_t then = player().serverTime->GetCurrentTimestamp() - secondsAgo;
        player::Change(player().PlayerInfo).set_lastgainofflineawardat(then);
        there().info.set_lastgainofflineawardat(then);
    }
    int TimesHeard(std::string_view message) {
        return static_cast<int>(std::ranges::count(heard, message));
    }
};

// What is on screen when: x is there.
enum Moment { Waves, WavesAndPage, Town, GuildHall, Boss, OtherFight };
struct Expected {
    const char* node;
    const char* there;
};
constexpr Expected KExpected[] = {
    //               waves, with a half page, town, guild hall, boss, other fight
    {"Portrait", "xxxx.."},        {"Gold", "xxxx.."},        {"btnRoles", "xxxx.."},
    {"btnTrain", "xxxx.."},        {"BtnChat", "x.xx.."},     {"BtnMail", "xx...."},
    {"BtnQuest", "xx...."},        {"Sign", "xx...."},        {"chestArea", "xx...."},
    {"quickBattleIcon", "x....."}, {"BtnIdleInfo", "x....."},
};

// In town and guild hall, too, the chat makes room for a half page.
bool IsExpected(const Expected& part, Moment moment, bool hasHalfPage) {
    if (hasHalfPage && std::string_view(part.node) == "BtnChat") return false;
    return part.there[moment] == 'x';
}

}  // namespace

TEST_F(MainScreenTest, AfterAnyStepExactlyWhatBelongsThereIsOnScreen) {
    Show<MainUIForm_New>();
    std::mt19937 dice(7);
    std::string steps;
    for (int step = 0; step < 1500; ++step) {
        constexpr const char* KButtons[] = {"btnRoles", "btnLineUp", "btnPackage",
                                            "battleOrCityButton", "btnTrain"};
        const auto throwOf = dice() % 8;
        const bool fights = Hub()->Moment().Fight() != Msg::EBattleType_NULL;
        if (throwOf < std::size(KButtons) && !fights) {
            steps += std::string(" ") + KButtons[throwOf];
            Finger().Click(KButtons[throwOf]);
        } else if (throwOf == 5 && !fights) {
            steps += " fight";
            const bool isBoss = Hub()->IsInBattle() && dice() % 2;
            const auto type = isBoss ? Msg::EBattleType_Normal : Msg::EBattleType_Challenge;
            fight->fs = player::StateOf(type, player::FightPhase::Fighting);
            fight->hub->FightBegins(type);
        } else if (fights) {
            steps += " home";
            const auto type = Hub()->Moment().Fight();
            fight->fs = FightState::CampaignFightingMobs;
            fight->hub->CampaignIsBack(type);
        }
        engine.RunFor(0.5, 0.1);

        const auto now = Hub()->Moment();
        const Moment moment = now.Fight() == Msg::EBattleType_Normal ? Boss
                              : now.Fight()                          ? OtherFight
                              : now.mode == HubMode::City            ? Town
                              : now.mode == HubMode::Guild           ? GuildHall
                              : now.hasHalfPage                      ? WavesAndPage
                                                                     : Waves;
        for (auto& part : KExpected)
            ASSERT_EQ(Sees(part.node), IsExpected(part, moment, now.hasHalfPage))
                << part.node << " after" << steps;
        ASSERT_EQ(Sees("ObjectBg"), now.hasHalfPage) << "after" << steps;
        if (steps.size() > 200) steps.erase(0, 100);
    }
}

TEST_F(MainScreenTest, AFightClosesTheHalfPage) {
    Show<MainUIForm_New>();
    Click("btnPackage");
    EXPECT_EQ(Hub()->HalfPage(), "BagNewUI");
    fight->fs = FightState::ChallengeTowerFightingBoss;
    fight->hub->FightBegins(Msg::EBattleType_Challenge);
    Settle();
    EXPECT_FALSE(Sees("ObjectBg"));
}

TEST_F(MainScreenTest, APageClosesByItsButtonByATapBesideItAndByAnotherPage) {
    Show<MainUIForm_New>();
    Click("btnRoles");
    Click("btnLineUp");
    EXPECT_EQ(Hub()->HalfPage(), "RoleHeroDetailUI");
    Click("btnLineUp");
    EXPECT_EQ(Hub()->HalfPage(), "");
    Click("btnRoles");
    Finger().Click(Vec2(540, 1200));
    Settle();
    EXPECT_FALSE(Sees("ObjectBg"));
}

TEST_F(MainScreenTest, ThePlaceBehindIsWholeAgainAfterAnotherLogin) {
    auto town = Forms().city3D = engine.Root().AddChild("City");
    auto buildings = town->AddChild("cityBuildings"), camera = town->AddChild("cityCamera");
    for (auto& node : {town, buildings, camera}) node->SetActive(false);
    Show<MainUIForm_New>();
    Click("battleOrCityButton");
    EXPECT_TRUE(buildings->IsShown());
    EXPECT_TRUE(camera->IsShown());
    EXPECT_EQ(fight->fs, FightState::CampaignPaused);
    Click("battleOrCityButton");
    EXPECT_FALSE(buildings->IsShown());
    EXPECT_EQ(fight->fs, FightState::CampaignFightingMobs);
}

TEST_F(MainScreenTest, WhoFightsFromTheTownComesBackToIt) {
    auto town = Forms().city3D = engine.Root().AddChild("City");
    Show<MainUIForm_New>();
    Click("battleOrCityButton");
    fight->fs = FightState::ChallengeTowerFightingBoss;
    fight->hub->FightBegins(Msg::EBattleType_Challenge);
    Settle();
    EXPECT_FALSE(town->IsShown());
    EXPECT_FALSE(Hub()->IsInCity());
    fight->fs = FightState::CampaignFightingMobs;
    fight->hub->CampaignIsBack(Msg::EBattleType_Challenge);
    Settle();
    EXPECT_TRUE(town->IsShown());
    EXPECT_TRUE(Hub()->IsInCity());
    EXPECT_EQ(fight->fs, FightState::CampaignFightingMobs);  // its waves go on meanwhile
}

TEST_F(MainScreenTest, TheGuildHallLeadsBackToWhereThePlayerCameFrom) {
    Show<MainUIForm_New>();
    Click("btnTrain");
    Click("battleOrCityButton");
    EXPECT_TRUE(Hub()->IsInBattle());
    Click("battleOrCityButton");
    Click("btnTrain");
    Click("battleOrCityButton");
    EXPECT_TRUE(Hub()->IsInCity());
}

// ---- loot

TEST_F(MainScreenTest, TheChestGivesWhatTheServerHasCounted) {
    LastLootWas(3600);
    Show<MainUIForm_New>();
    const int before = player().PlayerInfo->money();
    Click("chestArea");
    Settle();
    ASSERT_TRUE(IsOpen<GainOfflineAwardUI>());
    EXPECT_GT(player().PlayerInfo->money(), before);
    Click("ObjBtnReceive");
    Click("chestArea");  // a moment later there is nothing to ask for
    EXPECT_EQ(TimesHeard("GainOfflineAwardR"), 1);
    ExpectTheSameAfterALogin();
}

TEST_F(MainScreenTest, WhatWaitsForTheLootIsToldWhenItIsRefused) {
    LastLootWas(3600);
    int told = 0;
    Show<MainUIForm_New>()->lootIsOver.Add(&engine.Root(), [&] { ++told; });
    server->troubles.Add("refuse GainOfflineAwardA ERR_LogicErr");
    Click("chestArea");
    Settle();
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(Hub()->IsReceivingOfflineAward());
}
