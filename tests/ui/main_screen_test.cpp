#include <random>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/StagePlace.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "player/Change.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/NotchedPhone.h"
#include "tests/ui/support/WrongOnScreen.h"
#include "ui/awards/LevelUpAward.h"
#include "ui/awards/LevelUpAwardUI.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/hub/HalfPageUI.h"
#include "ui/hub/HubLoot.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/idle/GainOfflineAwardUI.h"
#include "ui/idle/IdleInfoUI.h"
#include "ui/idle/QuickHangUI.h"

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
    Ref<MainUIForm_New> Hub() { return Forms().Get<MainUIForm_New>(); }
    void LastLootWas(int32_t secondsAgo) {
        const int32_t then = player().serverTime->GetCurrentTimestamp() - secondsAgo;
        Know([=](Msg::PlayerInfo& info) { info.set_lastgainofflineawardat(then); });
    }
    // Films are over for today, and a gift drops by.
    void BringGift() {
        auto& welfare = *player().welfare;
        welfare.DailyAdProgress = static_cast<int32_t>(welfare.DailyAdAward.size());
        auto& info = player::Change(player().PlayerInfo);
        info.mutable_randomaward()->set_objtype(Msg::EObject_VRmb);
        info.mutable_randomaward()->set_num(30);
        info.set_lastrandomawardrefreshat(player().serverTime->GetCurrentTimestamp());
    }
    int TimesHeard(std::string_view message) {
        return static_cast<int>(std::ranges::count(heard, message));
    }
};

}  // namespace

TEST_F(MainScreenTest, AfterAnyStepExactlyWhatBelongsThereIsOnScreen) {
    fight.director.SetUpCampaign();
    fight->fs = FightState::CampaignFightingMobs;
    Show<MainUIForm_New>();
    std::mt19937 dice(7);
    std::string steps;
    for (int step = 0; step < 5000; ++step) {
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
            const auto type = isBoss ? Msg::EBattleType_Normal : Msg::EBattleType_GuildBoss;
            fight->fs = player::StateOf(type, player::FightPhase::Fighting);
            fight->hub->FightBegins(type);
        } else if (throwOf == 6 && Hub()->Moment().ShowsCampaign()) {
            steps += " stage";
            auto& copy = *player::Change(player().PlayerInfo).mutable_copy();
            copy.set_progress(dice() % 2 ? 99 : 3);
            copy.set_idlecopyid(dice() % 2 ? copy.copyid() : 309);
            engine.RunFor(2, 0.1);  // a boss takes his time
        } else if (fights) {
            steps += " home";
            const auto type = Hub()->Moment().Fight();
            fight->fs = FightState::CampaignFightingMobs;
            fight->hub->CampaignIsBack(type);
        }
        engine.RunFor(0.5, 0.1);

        ASSERT_EQ(WrongOnScreen(), "") << "after" << steps;
        ASSERT_EQ(Sees("ObjectBg"), Hub()->Moment().hasHalfPage) << "after" << steps;
        const auto& copy = player().PlayerInfo->copy();
        const bool isHere = Hub()->Moment().ShowsCampaign(),
                   isNewest = player().unlocks->IsTopCopy();
        ASSERT_EQ(Sees("obj_bt_Boss"), isHere && isNewest && copy.progress() == 99) << steps;
        ASSERT_EQ(Sees("obj_bt_SelectCopy"), isHere && !isNewest) << steps;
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

TEST_F(MainScreenTest, TheFirstStageHasNoPagesAndSaysSo) {
    player::Change(player().PlayerInfo).mutable_copy()->set_copyid(config::KFirstStage);
    Show<MainUIForm_New>();
    Click("btnRoles");
    EXPECT_EQ(Hub()->HalfPage(), "");
    EXPECT_EQ(Tip(), "Team opens after stage 1-1");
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

TEST_F(MainScreenTest, EverythingAtOnceFitsInAllLanguages) {
    auto& info = player::Change(player().PlayerInfo);
    for (auto function : {Msg::EGameFunction_Alchemy, Msg::EGameFunction_DailyQuest,
                          Msg::EGameFunction_Guild, Msg::EGameFunction_Arena})
        player().unlocks->NewGameFunctions.insert(function);
    info.mutable_rookieaward()->set_lastreceivetimestamp(0);
    LastLootWas(30000);
    info.mutable_copy()->set_progress(99);
    fight.director.SetUpCampaign();
    Show<MainUIForm_New>();
    engine.RunFor(3);
    Look("everything");
    Click("btnPackage");
    Look("half-page");
}

TEST_F(MainScreenTest, OurOwnEditionTellsTheWavesThatAreLeftAndTheNextMilestone) {
    auto& build = config::GameConfigManager::instance();
    build.Channel = config::GameConfigManager::Tarn;
    fight.director.SetUpCampaign();
    Show<MainUIForm_New>();
    const int32_t now = player().serverTime->GetCurrentTimestamp();
    Know([=](Msg::PlayerInfo& info) {
        info.mutable_rookieaward()->set_lastreceivetimestamp(now + 200'000);  // days to go
    });
    Look("own-edition");
    EXPECT_TRUE(Sees("obj_Boss_tips"));
    EXPECT_TRUE(Sees("awardShowPanel"));
    build.Channel = config::GameConfigManager::KesTova;
}

TEST_F(MainScreenTest, AnEarlierStageLeadsToTheOthers) {
    player::Change(player().PlayerInfo).mutable_copy()->set_idlecopyid(309);
    fight.director.SetUpCampaign();
    Show<MainUIForm_New>();
    Look("earlier-stage");
    EXPECT_TRUE(Sees("obj_bt_SelectCopy"));
    EXPECT_FALSE(Sees("obj_bt_Boss"));
}

TEST_F(MainScreenTest, ANotchTakesNothingButWood) {
    NotchedPhone phone;
    fight.director.SetUpCampaign();
    Show<MainUIForm_New>();
    Look("notched");
    EXPECT_LE(Widget::Of(*Hub()->Need<Node>("Portrait"))->ScreenArea().Top(), 2400 - 88);
    EXPECT_GE(Widget::Of(*Hub()->Need<Node>("btnRoles"))->ScreenArea().y, 60);
}

TEST_F(MainScreenTest, TheLeftHandedHaveTheirChestOnTheRight) {
    config::XPlayerPrefs::instance().SetControlMethod(0);
    Show<MainUIForm_New>();
    config::XPlayerPrefs::instance().SetControlMethod(1);
    Look("left-handed");
    EXPECT_GT(Finger::MiddleOf("chestArea").x, 540);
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

TEST_F(MainScreenTest, ALevelUpWaitsForTheLootUntilItIsSeenOrRefused) {
    const LevelUpAward award;
    Msg::NotifyLevelUpAward levelUp;
    levelUp.set_oldlevel(42);
    levelUp.set_newlevel(43);
    Show<MainUIForm_New>();
    for (const bool isRefused : {false, true}) {
        LastLootWas(3600);
        if (isRefused) server->troubles.Add("refuse GainOfflineAwardA ERR_LogicErr");
        Finger().Click("chestArea");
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

TEST_F(MainScreenTest, LootAndItsRatesFitInAllLanguages) {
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
    EXPECT_EQ(player().PlayerInfo->vrmb(), there().info.vrmb());
    EXPECT_EQ(player().PlayerInfo->money(), there().info.money());
}

TEST_F(MainScreenTest, ThePileGrowsWithTheTimeAway) {
    constexpr std::pair<int, int> KSizes[] = {{1800, 0},  {1801, 1},  {7199, 1}, {7200, 2},
                                              {14400, 3}, {21599, 3}, {21600, 4}};
    for (auto [seconds, size] : KSizes) EXPECT_EQ(HubLoot::SizeOfPile(seconds), size) << seconds;
}

TEST_F(MainScreenTest, GoldRisesAsItFliesIn) {
    LastLootWas(3600);
    Show<MainUIForm_New>();
    const std::string before = Hub()->Need<Text>("Gold/Text")->GetText();
    Click("coinPile");
    EXPECT_EQ(Hub()->Need<Text>("Gold/Text")->GetText(), before);
    Click("ObjBtnReceive");
    engine.RunFor(6);
    EXPECT_EQ(Hub()->Need<Text>("Gold/Text")->GetText(),
              config::LanguageManager::instance().FormatNumber(player().PlayerInfo->money()));
    EXPECT_FALSE(Sees("coinPile"));
}

TEST_F(MainScreenTest, ANewLevelShowsAsItsExperienceFliesIn) {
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

TEST_F(MainScreenTest, NothingFliesWhereNobodySeesItArrive) {
    fight.director.SetUpCampaign();
    fight->fs = FightState::CampaignFightingMobs;
    Show<MainUIForm_New>();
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

// ---- gifts

TEST_F(MainScreenTest, AGiftThatRunsOutWhileThePlayerWatchesIsNotAskedFor) {
    BringGift();
    Show<MainUIForm_New>();
    ASSERT_TRUE(Sees("FreeGift"));
    Finger().Click("FreeGift");  // whoever is spared films has watched at once
    there().Push(Msg::NotifyRandomAwardExpire());
    engine.RunFor(1);
    EXPECT_FALSE(Sees("FreeGift"));
    EXPECT_EQ(TimesHeard("RecieveRandomAwardR"), 0);
}

TEST_F(MainScreenTest, AGiftIsThereToItsLastSecond) {
    double now = Clock::UtcNow();
    Clock::SetWallClock([&] { return now; });
    BringGift();
    Show<MainUIForm_New>();
    now += config::LuaFunc::instance().KRandomAwardTimeLimit;
    Settle();
    EXPECT_TRUE(Sees("FreeGift"));
    EXPECT_EQ(Hub()->Need<Text>("FreeGift/Countdown/Text")->GetText(), "00:00");
    now += 1;
    Settle();
    EXPECT_FALSE(Sees("FreeGift"));
    Clock::SetWallClock({});
}

// ---- the boss

TEST_F(MainScreenTest, TheBossComesOnlyWhileHeIsReady) {
    fight.director.SetUpCampaign();
    fight->fs = FightState::CampaignFightingMobs;
    auto hub = Show<MainUIForm_New>();
    EXPECT_FALSE(Sees("obj_bt_Boss"));
    hub->OnButtonBossDown();  // by a card that was opened before the last defeat
    EXPECT_EQ(fight->fs, FightState::CampaignFightingMobs);

    player::Change(player().PlayerInfo).mutable_copy()->set_progress(99);
    engine.RunFor(2);
    EXPECT_TRUE(Sees("obj_bt_Boss"));
    hub->OnButtonBossDown();
    EXPECT_EQ(fight->fs, FightState::CampaignBossCloseUp);
    Settle();
    EXPECT_FALSE(Sees("obj_bt_Boss"));
}
