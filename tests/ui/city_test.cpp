/*
 * Walks through the town as a finger would: it drags the view, taps and holds buildings, and reads
 * the signs for what they announce. The fixture puts the town into the scene, enters it through
 * the main screen and forgets the messages heard on the way. Whether a tap led anywhere is then
 * told by the page that opens or by what the server was asked. City3D finds a building by its name
 * and gives its area on the screen, which the tests use both to aim the finger and to check what
 * is in sight.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "player/Change.h"
#include "player/parts/Missions.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/HeroMissions.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/NotchedPhone.h"
#include "ui/basics/HalfPageUI.h"
#include "ui/city/Building.h"
#include "ui/city/City3D.h"
#include "ui/city/UI_City3D.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/pvp/PVPGatewayUI.h"
#include "ui/shop/ShopUI.h"

using namespace engine;
using namespace ui;

namespace {

struct CityTest : GameTest {
    CityTest() : GameTest("veteran") {
        fight->Assume(player::FightState::CampaignFightingMobs);
        auto place = Assets::Create("City3D/City3D_新", &engine.Root());
        // The forms are told of the town before the button is clicked, because that click is what
        // enters it.
        Forms().city3D = place;
        city = place->Get<City3D>();
        Show<MainUIForm_New>();
        Click("battleOrCityButton");
        // Whatever was asked on the way in is forgotten, so that the tests hear only what their
        // own taps cause.
        heard.clear();
    }
    bool Asked(std::string_view message) { return std::ranges::count(heard, message) > 0; }

    Ref<City3D> city;
};

}  // namespace

TEST_F(CityTest, TheFirstLookShowsWhatCalls) {
    auto& news = player().unlocks->NewGameFunctions;
    for (auto function : {Msg::EGameFunction_HeroMisssion, Msg::EGameFunction_Trail}) {
        // One piece of news at a time. The town is then left and entered again, because its first
        // look is chosen on entering.
        news = {function};
        Click("battleOrCityButton");
        Settle();
        Click("battleOrCityButton");
        Settle();
        const auto signs = Forms().Get<UI_City3D>()->Need<Node>("Signs");
        bool isInSight = false;
        for (auto& sign : signs->Children()) {
            const float x = Widget::Of(*sign)->ScreenArea().Center().x;
            const bool calls =
                sign->Find("RedDot", Search::ShownOnly) || sign->Find("New", Search::ShownOnly);
            isInSight |= calls && x > 0 && x < Screen::Size().x;
        }
        EXPECT_TRUE(isInSight) << function;
    }
}

TEST_F(CityTest, TheTownFollowsTheFirstFingerToItsEnds) {
    const float before = city->LooksAt();
    Finger first(1), second(2);
    first.Press({600, 1500});
    first.Move({300, 1500});
    // Dragging 300 pixels to the left turns the view by 10, so 30 pixels make 1. A second finger
    // changes nothing while the first is down.
    EXPECT_FLOAT_EQ(city->LooksAt(), before + 10);
    second.Press({200, 1500});
    second.Move({800, 1500});
    second.Release();
    EXPECT_FLOAT_EQ(city->LooksAt(), before + 10);
    // These 900 pixels would add 30, but the view ends at 20. The 30 pixels back then give 19 at
    // once, so what was dragged beyond the end must not be stored up.
    first.Move({0, 1500});
    first.Move({-600, 1500});
    EXPECT_FLOAT_EQ(city->LooksAt(), 20);
    first.Move({-570, 1500});
    EXPECT_FLOAT_EQ(city->LooksAt(), 19) << "it turns back at once";
    first.Release();
    EXPECT_EQ(heard.size(), 0u) << "no building was tapped";
}

TEST_F(CityTest, OnAnyScreenTheTownStaysUnderTheFinger) {
    const auto phone = Screen::Size();
    Screen::SetSize({720, 1280});
    Settle();
    const float x = city->AreaOf("英雄酒馆").x;
    Finger finger;
    finger.Press({400, 1000});
    finger.Move({300, 1000});
    finger.Release();
    // On a narrower screen, too, 100 pixels of finger have to be 100 pixels of town.
    EXPECT_NEAR(city->AreaOf("英雄酒馆").x, x - 100, 0.1f);
    Screen::SetSize(phone);
}

TEST_F(CityTest, EachBuildingIsInSightFromWhereTheGuideLooksAtIt) {
    for (auto& building : Building::All())
        EXPECT_GT(city->AreaOf(building.name).width, 0) << building.name;
    struct Look {
        const char* building;
        float from;
    };
    for (auto& [building, from] : std::initializer_list<Look>{{"寻宝探险", -20},
                                                              {"锻造屋", -12},
                                                              {"幸运转盘", -8},
                                                              {"升灵塔", -5},
                                                              {"英雄酒馆", 0},
                                                              {"商店", 5},
                                                              {"地牢秘境", 12},
                                                              {"竞技场", 12},
                                                              {"活动副本", 20},
                                                              {"英雄试炼", 20}}) {
        city->LookAt(from);
        // The whole width of the building has to lie between 0 and 1080, not just a corner of it.
        const Rect area = city->AreaOf(building);
        EXPECT_GE(area.x, 0) << building;
        EXPECT_LE(area.Right(), 1080) << building;
    }
}

TEST_F(CityTest, ATapOnABuildingLeadsIn) {
    Click("UI_Shop");
    Settle();
    EXPECT_TRUE(IsOpen<ShopUI>());
    Click("BtnClose");
    Settle();
    Finger().Click(city->AreaOf("竞技场").Center());
    Settle();
    EXPECT_TRUE(IsOpen<PVPGatewayUI>());
}

TEST_F(CityTest, ALadderThatRefusesKeepsNobodyFromTheArena) {
    server->troubles.Add("refuse GetLadderInfoA ERR_LogicErr");
    Click("UI_Arena");
    Settle();
    EXPECT_TRUE(IsOpen<PVPGatewayUI>());
}

TEST_F(CityTest, ALockedBuildingSaysWhichStageOpensIt) {
    // Set when the town is already open, so the lock has to be judged at the tap.
    player::Change(player().PlayerInfo).mutable_copy()->set_copyid(102);
    Click("UI_Arena");
    EXPECT_THAT(Tip(), testing::MatchesRegex("Arena: opens after stage [0-9]+-[0-9]+"));
    Settle();
    EXPECT_FALSE(Asked("GetLadderInfoR"));
}

TEST_F(CityTest, WhoHoldsABuildingDoesNotEnterIt) {
    Finger finger;
    finger.Press(city->AreaOf("竞技场").Center());
    engine.RunFor(0.4);
    finger.Release();
    Settle();
    EXPECT_FALSE(Asked("GetLadderInfoR"));
}

TEST_F(CityTest, ATapBesideAHalfPageReachesTheTown) {
    // No half page is opened here: its message alone, with the place of the tap, has to reach the
    // town.
    HalfPageUI::TappedBeside().Post(city->AreaOf("竞技场").Center());
    Settle();
    EXPECT_TRUE(Asked("GetLadderInfoR"));
}

TEST_F(CityTest, OnlyBuildingsThatAreEasilyMissedAreMarkedAsNew) {
    auto& news = player().unlocks->NewGameFunctions;
    news = {Msg::EGameFunction_Shop, Msg::EGameFunction_HeroSummon, Msg::EGameFunction_Ladder,
            Msg::EGameFunction_Wheel};
    // All four are news, yet only two may be marked. They come in the order of Building::All, not
    // in that of the news.
    std::vector<std::string> marked;
    for (auto& building : Building::All())
        if (building.IsNew()) marked.push_back(building.name);
    EXPECT_THAT(marked, testing::ElementsAre("竞技场", "幸运转盘"));
}

TEST_F(CityTest, WhatIsReadyWithTimeAloneIsMarkedSoon) {
    player().missions->SetHeroMissions({});
    Settle();
    const auto calls = [&] { return Sees("UI_HeroMission/RedDot"); };
    EXPECT_FALSE(calls());
    Msg::HeroMission errand;
    errand.set_missionid(23);
    // Begun one second after the epoch, so its time is long over. The mark has to appear within
    // six seconds of mere waiting.
    errand.set_starttime(1);
    player().missions->SetHeroMissions({errand});
    engine.RunFor(6);
    EXPECT_TRUE(calls());
}

TEST_F(CityTest, AllSignsFitInAllLanguages) {
    for (float x : {-20.0f, 0.0f, 20.0f}) {
        city->LookAt(x);
        Look("town" + std::to_string(int(x)));
    }
}

TEST_F(CityTest, ANotchTakesNothingOfTheTown) {
    NotchedPhone phone;
    const auto hub = Forms().Get<MainUIForm_New>();
    // Off and on again, so that the main screen takes up the notch that came after it was shown.
    hub->Host().SetActive(false);
    hub->Host().SetActive(true);
    for (float x : {-20.0f, 0.0f, 20.0f}) {
        city->LookAt(x);
        Look("town-notched" + std::to_string(int(x)));
    }
    for (auto& building : Building::All()) {
        const Rect area = city->AreaOf(building.name);
        // Here y grows upwards: each building has to end below 2176 and begin above 250.
        EXPECT_LT(area.Top(), 2400 - 88 - 136) << building.name;
        EXPECT_GT(area.y, 60 + 190) << building.name;
    }
}
