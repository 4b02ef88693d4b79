// What the main screen gives: the chest's loot, what flies out of it, and gifts.
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "player/Change.h"
#include "player/parts/Bag.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/MainScreenTest.h"
#include "ui/awards/LevelUpAward.h"
#include "ui/awards/LevelUpAwardUI.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/hub/HubLoot.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/idle/GainOfflineAwardUI.h"
#include "ui/idle/IdleInfoUI.h"
#include "ui/idle/QuickHangUI.h"

using namespace engine;
using namespace ui;
using player::FightState;

namespace {

// Adds to the main screen's tests a gift that is on offer, and a count of how often a message was
// heard under exactly the given name.
struct ChestTest : MainScreenTest {
    // Films are over for today, and a gift drops by.
    void BringGift() {
        auto& welfare = *player().welfare;
        // Progress as high as the number of daily rewards means that none is left.
        welfare.DailyAdProgress = static_cast<int32_t>(welfare.DailyAdAward.size());
        auto& info = player::Change(player().PlayerInfo);
        info.mutable_randomaward()->set_objtype(Msg::EObject_VRmb);
        info.mutable_randomaward()->set_num(30);
        // The gift's time runs from this stamp, so a test that replaces the clock has to do so
        // before it calls BringGift.
        info.set_lastrandomawardrefreshat(player().serverTime->GetCurrentTimestamp());
    }
    int TimesHeard(std::string_view message) {
        return static_cast<int>(std::ranges::count(heard, message));
    }
};

}  // namespace

TEST_F(ChestTest, TheChestGivesWhatTheServerHasCounted) {
    LastLootWas(3600);
    Show<MainUIForm_New>();
    const int before = player().PlayerInfo->money();
    Click("chestArea");
    Settle();
    ASSERT_TRUE(IsOpen<GainOfflineAwardUI>());
    // The money comes with the server's answer, while the loot is still on show and ObjBtnReceive
    // has not been pressed.
    EXPECT_GT(player().PlayerInfo->money(), before);
    Click("ObjBtnReceive");
    Click("chestArea");  // a moment later there is nothing to ask for
    EXPECT_EQ(TimesHeard("GainOfflineAwardR"), 1);
    ExpectTheSameAfterALogin();
}

TEST_F(ChestTest, ALevelUpWaitsForTheLootUntilItIsSeenOrRefused) {
    // Nothing below calls on it, but it has to be alive while the messages come in.
    const LevelUpAward award;
    Msg::NotifyLevelUpAward levelUp;
    levelUp.set_oldlevel(42);
    levelUp.set_newlevel(43);
    Show<MainUIForm_New>();
    for (const bool isRefused : {false, true}) {
        LastLootWas(3600);
        if (isRefused) server->troubles.Add("refuse GainOfflineAwardA ERR_LogicErr");
        Finger().Click("chestArea");
        // No Settle lies between the tap and this message, so the level-up arrives right behind
        // the request for loot. It waits until loot on show is received; when the loot is refused
        // there is nothing to wait for, and it must come up by itself.
        there().Push(levelUp);
        Settle();
        EXPECT_EQ(IsOpen<GainOfflineAwardUI>(), !isRefused);
        EXPECT_EQ(IsOpen<LevelUpAwardUI>(), isRefused);
        if (!isRefused) Click("ObjBtnReceive");
        Settle();
        EXPECT_TRUE(IsOpen<LevelUpAwardUI>());
        Forms().CloseUIForms("LevelUpAwardUI");
        Settle();
    }
}

TEST_F(ChestTest, LootAndItsRatesFitInAllLanguages) {
    Show<MainUIForm_New>();
    Show<IdleInfoUI>();
    Look("idle-info");
    Click("GridLoot/ItemCommonObject");
    EXPECT_FALSE(IsOpen<IdleInfoUI>()) << "it makes room for what tells more";
    Forms().CloseAllPopUpClearReverseUIStack();
    Settle();
    Show<QuickHangUI>();
    Look("quick-idle");
    const int before = player().PlayerInfo->vrmb();
    Click("ReceiveBtn");
    Settle();
    Look("loot");
    Click("ObjBtnReceive");
    Look("quick-idle-again");
    EXPECT_EQ(player().PlayerInfo->fastbattletimes(), 1);
    EXPECT_EQ(player().PlayerInfo->vrmb(), before);  // the first one is free
    Click("ReceiveBtn");
    Settle();
    EXPECT_LT(player().PlayerInfo->vrmb(), before);
    // After a paid round, what the player counts for himself must agree with what the server
    // holds.
    EXPECT_EQ(player().PlayerInfo->vrmb(), there().info.vrmb());
    EXPECT_EQ(player().PlayerInfo->money(), there().info.money());
}

TEST_F(ChestTest, ThePileGrowsWithTheTimeAway) {
    // The first bound belongs to the smaller pile and the later ones to the bigger: 1800 seconds
    // still give 0 and 1801 give 1, while 7199 give 1 and 7200 already 2. The bounds at 14400 and
    // 21600 work like the one at 7200.
    constexpr std::pair<int, int> KSizes[] = {{1800, 0},  {1801, 1},  {7199, 1}, {7200, 2},
                                              {14400, 3}, {21599, 3}, {21600, 4}};
    for (auto [seconds, size] : KSizes) EXPECT_EQ(HubLoot::SizeOfPile(seconds), size) << seconds;
}

TEST_F(ChestTest, ALessonHidesThePileAlsoAsTheSquadArrives) {
    LastLootWas(3600);
    Show<MainUIForm_New>();
    // An hour's loot would show a pile. It is hidden between the two states because the squad's
    // arrival is what could bring it back.
    fight->Assume(FightState::TeleportingWithinCampaign);
    Settle();
    Hub()->HideCoinPile();  // as the lesson begins
    fight->Assume(FightState::CampaignFightingMobs);
    Settle();
    EXPECT_FALSE(Sees("coinPile"));
    EXPECT_TRUE(Sees("quickBattleIcon"));
}

TEST_F(ChestTest, GoldRisesAsItFliesIn) {
    LastLootWas(3600);
    Show<MainUIForm_New>();
    const std::string before = Hub()->Need<Text>("Gold/Text")->GetText();
    const auto diamonds = Hub()->Need<Text>("Diamonds/Text");
    Click("coinPile");
    EXPECT_EQ(Hub()->Need<Text>("Gold/Text")->GetText(), before);
    Click("ObjBtnReceive");
    // Diamonds must show their full number at once, while the gold gets six seconds to land before
    // its text has to be complete.
    EXPECT_EQ(diamonds->GetText(), std::to_string(player().PlayerInfo->vrmb()));
    engine.RunFor(6);
    EXPECT_EQ(Hub()->Need<Text>("Gold/Text")->GetText(),
              config::LanguageManager::instance().FormatNumber(player().PlayerInfo->money()));
    EXPECT_FALSE(Sees("coinPile"));
}

TEST_F(ChestTest, OnlyLootWaitsUntilItFliesIn) {
    constexpr double KSoon = 6;
    Show<MainUIForm_New>();
    const auto isAllThere = [&] {
        return Hub()->Need<Text>("Diamonds/Text")->GetText() ==
               std::to_string(player().PlayerInfo->vrmb());
    };
    player().bag->GainObject(Msg::EObject_VRmb, 30, Msg::EObjectSourceType_NULL);
    engine.RunFor(KSoon);
    EXPECT_TRUE(isAllThere());
    LastLootWas(3600);
    Click("chestArea");
    // The loot is left on show without ObjBtnReceive, so even after the same six seconds the
    // screen must not count these diamonds yet.
    player().bag->GainObject(Msg::EObject_VRmb, 30, Msg::EObjectSourceType_NULL);
    engine.RunFor(KSoon);
    EXPECT_FALSE(isAllThere());
}

TEST_F(ChestTest, TheTownKnowsAllGoldThatCouldNotFlyToItsEnd) {
    Show<MainUIForm_New>();
    const auto isAllThere = [&] {
        return Hub()->Need<Text>("Gold/Text")->GetText() ==
               config::LanguageManager::instance().FormatNumber(player().PlayerInfo->money());
    };
    LastLootWas(3600);
    Click("chestArea");
    Click("ObjBtnReceive");
    EXPECT_FALSE(isAllThere());
    // The player leaves for the town while the gold is still in the air, and the full sum has to
    // show without waiting for it.
    Click("battleOrCityButton");
    EXPECT_TRUE(isAllThere());

    Click("battleOrCityButton");
    LastLootWas(3600);
    // The other way to miss the flight: the answer is held back until the player is in town, so
    // the loot is received where its gold cannot fly in.
    Delay("GainOfflineAwardA");
    Finger().Click("chestArea");
    Click("battleOrCityButton");
    Arrive("GainOfflineAwardA");
    Click("ObjBtnReceive");
    EXPECT_TRUE(isAllThere());
}

TEST_F(ChestTest, ANewLevelShowsAsItsExperienceFliesIn) {
    Know([](Msg::PlayerInfo& info) {
        info.set_level(42);
        info.set_exp(5000);
    });
    auto hub = Show<MainUIForm_New>();
    const auto level = [&] { return hub->Need<Text>("Beam/Wood/Level")->GetText(); };
    const auto bar = [&] { return hub->Need<Slider>("Beam/Wood/Exp")->Value(); };
    const std::string before = level();
    Know([](Msg::PlayerInfo& info) {  // gained quietly
        info.set_level(43);
        info.set_exp(100);
    });
    // Nine icons share 900 experience. After the first, the old level still stands with a full
    // bar. The loop starts at 1 because that one has landed, and the eight others bring the new
    // level.
    const auto landing = hub->Expect(Msg::EObject_Exp, 900, 9);
    landing.lands();
    engine.Frame(0.1);
    EXPECT_EQ(level(), before);
    EXPECT_EQ(bar(), 1);
    for (int icon = 1; icon < 9; ++icon) landing.lands();
    engine.Frame(0.1);
    EXPECT_NE(level(), before);
    EXPECT_LT(bar(), 0.1f);
    Know([](Msg::PlayerInfo& info) { info.set_level(300); });
    hub->Expect(Msg::EObject_Money, 1, 1);
    engine.Frame(0.1);
    EXPECT_EQ(bar(), 1) << "no level follows";
}

TEST_F(ChestTest, NothingFliesWhereNobodySeesItArrive) {
    fight.director.SetUpCampaign();
    fight->Assume(FightState::CampaignFightingMobs);
    Show<MainUIForm_New>();
    // Tries both ways for loot to fly, five coins sent directly and what a fallen foe drops, and
    // counts the icons in the air. More than five at the end means that the foe added his share.
    auto flying = [&] {
        FlyObjectControl::instance().SpawnFlyingCoinsOrExp(Msg::EObject_Money, 5, Vec3(0));
        fight->hub->FoeFell(Vec3(0));
        return FlyObjectControl::instance().flyingIcons().size();
    };
    Click("btnTrain");
    EXPECT_EQ(flying(), 0u);
    Click("battleOrCityButton");
    EXPECT_GT(flying(), 5u);
}

TEST_F(ChestTest, APageCoversTheLootOfTheFieldAndNotWhatFormsGive) {
    fight.director.SetUpCampaign();
    fight->Assume(FightState::CampaignFightingMobs);
    Show<MainUIForm_New>();
    auto& flights = FlyObjectControl::instance();
    // Looks at the first icon only. Each one is stopped before the next is sent, so that the first
    // is the one just sent.
    auto layer = [&] { return flights.flyingIcons().at(0)->Host().Parent(); };
    flights.SpawnFlyingCoinsOrExp(Msg::EObject_Money, 1, Vec3(0));
    EXPECT_EQ(layer(), Forms().trans_Fly);
    // Opening the team moves even the coin in flight to trans_Hp, and the next coin starts there.
    // Rewards that a form gives keep to trans_Fly, the layer they are handed.
    Forms().Get<MainUIForm_New>()->ToggleTeam();
    EXPECT_EQ(layer(), Forms().trans_Hp);
    flights.flyingIcons().at(0)->StopFlying();
    flights.SpawnFlyingCoinsOrExp(Msg::EObject_Money, 1, Vec3(0));
    EXPECT_EQ(layer(), Forms().trans_Hp);
    flights.flyingIcons().at(0)->StopFlying();
    flights.SpawnFlyingRewardsToTopBar(Msg::EObject_Money, 1, Forms().trans_Fly);
    EXPECT_EQ(layer(), Forms().trans_Fly);
}

TEST_F(ChestTest, AGiftThatRunsOutWhileThePlayerWatchesIsNotAskedFor) {
    BringGift();
    Show<MainUIForm_New>();
    ASSERT_TRUE(Sees("FreeGift"));
    Finger().Click("FreeGift");  // whoever is spared films has watched at once
    // The gift ends with no time let run since the tap, so its end must be noticed before the
    // player would claim it.
    there().Push(Msg::NotifyRandomAwardExpire());
    engine.RunFor(1);
    EXPECT_FALSE(Sees("FreeGift"));
    EXPECT_EQ(TimesHeard("RecieveRandomAwardR"), 0);
}

TEST_F(ChestTest, AGiftIsThereToItsLastSecond) {
    double now = Clock::UtcNow();
    // The function reads now by reference, so each addition below moves the clock. For the same
    // reason it has to be taken away again before the test ends.
    Clock::SetWallClock([&] { return now; });
    BringGift();
    Show<MainUIForm_New>();
    // Exactly at the limit the countdown reads 00:00 and the gift is still there; one second more
    // takes it away.
    now += config::LuaFunc::instance().KRandomAwardTimeLimit;
    Settle();
    EXPECT_TRUE(Sees("FreeGift"));
    EXPECT_EQ(Hub()->Need<Text>("FreeGift/Countdown/Text")->GetText(), "00:00");
    now += 1;
    Settle();
    EXPECT_FALSE(Sees("FreeGift"));
    Clock::SetWallClock({});
}
