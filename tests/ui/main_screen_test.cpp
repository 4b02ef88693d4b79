/*
 * Drives the hub with its pages, town, guild hall, stage banner and boss button, and checks what
 * is seen and heard. Most states are made by hand: a test changes the player's data or puts the
 * fight into a state with Assume, tells the hub where it needs telling, lets time pass and looks.
 * Since Assume and the hub's calls are separate steps, the fight's state is set first and the hub
 * told after it.
 */
#include <random>

#include "config/GameConfigManager.h"
#include "config/StagePlace.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Painter.h"
#include "player/Change.h"
#include "player/Post.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/MainScreenTest.h"
#include "tests/ui/support/NotchedPhone.h"
#include "tests/ui/support/WrongOnScreen.h"
#include "ui/battle/units/OverUnits.h"
#include "ui/hub/HubScenery.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/hub/StageBanner.h"

using namespace engine;
using namespace ui;
using player::FightState;

TEST_F(MainScreenTest, AfterAnyStepExactlyWhatBelongsThereIsOnScreen) {
    fight.director.SetUpCampaign();
    fight->Assume(FightState::CampaignFightingMobs);
    Show<MainUIForm_New>();
    // The fixed seed makes every run take the same walk, so a failure comes back at the same step.
    std::mt19937 dice(7);
    std::string steps;
    for (int step = 0; step < 5000; ++step) {
        constexpr const char* KButtons[] = {"btnRoles", "btnLineUp", "btnPackage",
                                            "battleOrCityButton", "btnTrain"};
        // Without a fight 0 to 4 press a button, 5 begins a fight, 6 changes the stage if the
        // campaign shows, and 7 only lets time pass. During a fight every throw leads home, except
        // a 6 while the campaign shows.
        const auto throwOf = dice() % 8;
        const bool fights = Hub()->Moment().Fight() != Msg::EBattleType_NULL;
        if (throwOf < std::size(KButtons) && !fights) {
            steps += std::string(" ") + KButtons[throwOf];
            Finger().Click(KButtons[throwOf]);
        } else if (throwOf == 5 && !fights) {
            steps += " fight";
            // The second throw happens only in battle, because && stops early; elsewhere the fight
            // is always the guild boss.
            const bool isBoss = Hub()->IsInBattle() && dice() % 2;
            const auto type = isBoss ? Msg::EBattleType_Normal : Msg::EBattleType_GuildBoss;
            fight->Assume(player::FightState{type, player::FightPhase::Fighting});
            fight->hub->FightBegins(type);
        } else if (throwOf == 6 && Hub()->Moment().ShowsCampaign()) {
            steps += " stage";
            auto& copy = *player::Change(player().PlayerInfo).mutable_copy();
            copy.set_progress(dice() % 2 ? 99 : 3);
            // Either the newest stage or 309, an earlier one; this decides below between the boss
            // button and the button to the other stages.
            copy.set_idlecopyid(dice() % 2 ? copy.copyid() : 309);
            engine.RunFor(2, 0.1);  // a boss takes his time
        } else if (fights) {
            steps += " home";
            // Read before Assume replaces the state, as the hub must be told which fight is over.
            const auto type = Hub()->Moment().Fight();
            fight->Assume(FightState::CampaignFightingMobs);
            fight->hub->CampaignIsBack(type);
        }
        engine.RunFor(0.5, 0.1);

        ASSERT_EQ(WrongOnScreen(), "") << "after" << steps;
        ASSERT_EQ(Sees("ObjectBg"), Hub()->Moment().hasHalfPage) << "after" << steps;
        ASSERT_EQ(Sees("btnTrain/On"), Hub()->IsInGuild() && !Hub()->Moment().hasHalfPage)
            << "after" << steps;
        const auto& copy = player().PlayerInfo->copy();
        const bool hasRoom = Hub()->Moment().ShowsCampaign() && !Hub()->Moment().hasHalfPage,
                   isNewest = player().unlocks->IsTopCopy();
        // With no half page open, the newest stage at 99 shows the boss button, at 3 it shows
        // neither button, and an earlier stage shows the way to the others whatever its progress.
        ASSERT_EQ(Sees("obj_bt_Boss"), hasRoom && isNewest && copy.progress() == 99) << steps;
        ASSERT_EQ(Sees("obj_bt_SelectCopy"), hasRoom && !isNewest) << steps;
        // Keeps the message short: past 200 characters the oldest 100 go, so a failure shows the
        // latest steps, perhaps beginning in the middle of a word.
        if (steps.size() > 200) steps.erase(0, 100);
    }
}

TEST_F(MainScreenTest, AFightClosesTheHalfPage) {
    Show<MainUIForm_New>();
    Click("btnPackage");
    EXPECT_EQ(Hub()->HalfPage(), "BagNewUI");
    // The fight begins without a tap, so the page has to be closed by the hub and not by its
    // button.
    fight->Assume(FightState{Msg::EBattleType_Challenge, player::FightPhase::Fighting});
    fight->hub->FightBegins(Msg::EBattleType_Challenge);
    Settle();
    EXPECT_FALSE(Sees("ObjectBg"));
}

TEST_F(MainScreenTest, NobodySpeaksAboveAHalfPage) {
    fight.director.SetUpCampaign();
    fight->Assume(FightState::CampaignFightingMobs);
    Show<MainUIForm_New>();
    auto& hero = *fight->left.Units()[0];
    hero.hat.SetView(OverUnits::Current().ViewOf(hero));
    const auto speech = OverUnits::Current().Host().Find("Speech");
    const auto speak = [&](float delay) {
        hero.hat.View().ShowSpeechBubble(delay, "Is there anything bigger?");
    };
    speak(0);
    engine.RunFor(0.5, 0.05);
    EXPECT_TRUE(speech->IsShown());
    // This bubble is due in one second, but the page opens before that. The 40 frames of 0.05
    // seconds cover two seconds, so it would be caught if it came late.
    speak(1);
    Finger().Click("btnRoles");
    for (int frame = 0; frame < 40; ++frame) {
        engine.Frame(0.05);
        ASSERT_FALSE(speech->IsShown()) << frame;
    }
    // The same button closes the page, and a new bubble may show again.
    Finger().Click("btnRoles");
    speak(0);
    engine.RunFor(0.5, 0.05);
    EXPECT_TRUE(speech->IsShown());
}

TEST_F(MainScreenTest, APageClosesByItsButtonByATapBesideItAndByAnotherPage) {
    Show<MainUIForm_New>();
    Click("btnRoles");
    // Another page's button swaps the page at once; the same button pressed again closes it.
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
    // Set before the form is shown, so the hub opens with its pages still locked.
    player::Change(player().PlayerInfo).mutable_copy()->set_copyid(config::KFirstStage);
    Show<MainUIForm_New>();
    Click("btnRoles");
    EXPECT_EQ(Hub()->HalfPage(), "");
    EXPECT_EQ(Tip(), "Team: opens after stage 1-1");
    for (auto [button, says] : {std::pair{"Portrait", "Player: opens after stage 1-2"},
                                {"BtnMilestones", "opens after stage 1-2"},
                                {"BtnVip", "stage"}}) {
        Click(button);
        EXPECT_THAT(Tip(), testing::HasSubstr(says)) << button;
    }
}

TEST_F(MainScreenTest, WhoReadsHearsNothingOfADefeat) {
    struct Told : battle::FightView {
        int results = 0;
        void ShowResult(const battle::FightResult&) override { ++results; }
    } told;
    fight->view = &told;
    fight.director.SetUpCampaign();
    fight->Assume(FightState::CampaignFightingMobs);
    Show<MainUIForm_New>();
    // The expected numbers are running totals, since the counter is never set back: the defeats
    // under the bag and the mail add nothing, the third adds one.
    for (auto [page, results] : {std::pair{"BagNewUI", 0}, {"MailUI", 0}, {"", 1}}) {
        Forms().ShowUIForms(page);
        Settle();
        fight.director.campaign.OnAllHeroesDead();
        engine.RunFor(2.5, 0.02);
        EXPECT_EQ(told.results, results) << page;
        Forms().CloseUIForms(page);
        Settle();
    }
    // The view lives on this test's stack, so the fight must let go of it before the test returns.
    fight->view = &battle::FightView::Nobody();
}

TEST_F(MainScreenTest, TheFightIsHeardWhereItIsSeen) {
    const auto loudness = [&] {
        engine.Use<Painter>().List();
        engine.Frame(0.02);
        // With all older voices stopped, voice 0 is the sound played on the next line.
        Audio::StopAll();
        Audio::Play("战士命中");
        return Audio::Voices().at(0).loudness;
    };
    Show<MainUIForm_New>();
    EXPECT_GT(loudness(), 0);
    Forms().ShowUIForms("MailUI");
    Settle();
    EXPECT_EQ(loudness(), 0);
    Forms().CloseUIForms("MailUI");
    Settle();
    EXPECT_GT(loudness(), 0);
}

TEST_F(MainScreenTest, ThePlaceBehindIsWholeAgainAfterAnotherLogin) {
    auto town = Forms().city3D = engine.Root().AddChild("City");
    auto buildings = town->AddChild("cityBuildings"), camera = town->AddChild("cityCamera");
    // All three begin hidden, so whatever is shown later was switched on by the button.
    for (auto& node : {town, buildings, camera}) node->SetActive(false);
    Show<MainUIForm_New>();
    Click("battleOrCityButton");
    EXPECT_TRUE(buildings->IsShown());
    EXPECT_TRUE(camera->IsShown());
    // A walk into the town pauses the campaign, and the way back lets it go on.
    EXPECT_EQ(fight->fs, FightState::CampaignPaused);
    Click("battleOrCityButton");
    EXPECT_FALSE(buildings->IsShown());
    EXPECT_EQ(fight->fs, FightState::CampaignFightingMobs);
}

TEST_F(MainScreenTest, TheWavesGoAtTheirOwnSpeedAfterALogin) {
    // The saved speed is 2, yet the clock must run at 1 once the hub is open.
    Know([](Msg::PlayerInfo& info) { info.set_battlespeed(2); });
    Show<MainUIForm_New>();
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(MainScreenTest, WhoFightsFromTheTownComesBackToIt) {
    auto town = Forms().city3D = engine.Root().AddChild("City");
    Show<MainUIForm_New>();
    Click("battleOrCityButton");
    // On the way to a fight the town is hidden already, before the fight itself has begun.
    fight->hub->ArrivesAtFight();
    EXPECT_FALSE(town->IsShown());
    EXPECT_FALSE(Scenes::Find("UI_City3D"));  // its signs would stand over the fight's place
    fight->Assume(FightState{Msg::EBattleType_Challenge, player::FightPhase::Fighting});
    fight->hub->FightBegins(Msg::EBattleType_Challenge);
    Settle();
    EXPECT_FALSE(town->IsShown());
    EXPECT_FALSE(Hub()->IsInCity());
    fight->Assume(FightState::CampaignFightingMobs);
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
    // The first round came from the battle. This press goes on to the town, so the second visit to
    // the hall starts there and has to end there.
    Click("battleOrCityButton");
    Click("btnTrain");
    Click("battleOrCityButton");
    EXPECT_TRUE(Hub()->IsInCity());
}

TEST_F(MainScreenTest, TheGuildHallLeadsBackWhileTheTownIsClosed) {
    Show<MainUIForm_New>();
    Click("btnTrain");
    // The table of unlocks is emptied while the player is in the hall, so the button can't offer
    // the town: it leads to the battle, and a second press stays there.
    player::Change(player().GameConf).clear_gamefunctionunlockcopy();
    Click("battleOrCityButton");
    EXPECT_TRUE(Hub()->IsInBattle());
    Click("battleOrCityButton");
    EXPECT_TRUE(Hub()->IsInBattle());
}

TEST_F(MainScreenTest, TheGuildHallKeepsItsMusicWhenAWaveIsLost) {
    fight.director.SetUpCampaign();
    Show<MainUIForm_New>();
    Click("btnTrain");
    // The music has to play already, or its presence after the lost wave would prove nothing.
    ASSERT_TRUE(Audio::IsPlaying(KMusicOfTown));
    fight.director.campaign.RebornAll();
    engine.RunFor(3);
    EXPECT_TRUE(Audio::IsPlaying(KMusicOfTown));
}

TEST_F(MainScreenTest, TheWayToTheTownTellsOfMostThatIsNewThere) {
    Show<MainUIForm_New>();
    for (auto [function, isTold] : {std::pair(Msg::EGameFunction_City, true),
                                    {Msg::EGameFunction_Pet, true},
                                    {Msg::EGameFunction_Ladder, true},
                                    {Msg::EGameFunction_Trail, false},
                                    {Msg::EGameFunction_Shop, false},
                                    {Msg::EGameFunction_Guild, false}}) {
        // The whole set is replaced, so each round has exactly one new function and the mark can
        // come from no other.
        player().unlocks->NewGameFunctions = {function};
        player::TellForms();
        Settle();
        EXPECT_EQ(Sees("battleOrCityButton/New"), isTold) << function;
    }
}

TEST_F(MainScreenTest, EverythingAtOnceFitsInAllLanguages) {
    // All of this is set before the form opens, so that the first picture has as much as possible
    // on it at once: new functions, the award, old loot and a boss at 99.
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
    // The channel belongs to a shared instance and is put back at the end. The checks between are
    // EXPECT, which go on after a failure, so the last line is still reached.
    build.Channel = config::GameConfigManager::Tarn;
    fight.director.SetUpCampaign();
    Show<MainUIForm_New>();
    const int32_t now = player().serverTime->GetCurrentTimestamp();
    Know([=](Msg::PlayerInfo& info) {
        // 200,000 seconds are two days of 86,400 and 27,200 more.
        info.mutable_rookieaward()->set_lastreceivetimestamp(now + 200'000);  // days to go
    });
    Look("own-edition");
    EXPECT_TRUE(Sees("obj_Boss_tips"));
    EXPECT_TRUE(Sees("awardShowPanel"));
    build.Channel = config::GameConfigManager::KesTova;
}

TEST_F(MainScreenTest, AnEarlierStageLeadsToTheOthers) {
    // The idle stage is no longer the newest one, and this takes the boss button away.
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
    // Heights count from below: on 2400 the upper 88 belong to the notch, so the portrait must end
    // at 2312 or lower, while the lower buttons start at 60 or higher.
    EXPECT_LE(Widget::Of(*Hub()->Need<Node>("Portrait"))->ScreenArea().Top(), 2400 - 88);
    EXPECT_GE(Widget::Of(*Hub()->Need<Node>("btnRoles"))->ScreenArea().y, 60);
}

TEST_F(MainScreenTest, TheLeftHandedHaveTheirChestOnTheRight) {
    config::XPlayerPrefs::instance().SetControlMethod(0);
    Show<MainUIForm_New>();
    // Put back to 1 at once for the tests that follow; the chest checked below still stands where
    // the form placed it at opening.
    config::XPlayerPrefs::instance().SetControlMethod(1);
    Look("left-handed");
    EXPECT_GT(Finger::MiddleOf("chestArea").x, 540);
}

TEST_F(MainScreenTest, TheBossComesOnlyWhileHeIsReady) {
    fight.director.SetUpCampaign();
    fight->Assume(FightState::CampaignFightingMobs);
    auto hub = Show<MainUIForm_New>();
    EXPECT_FALSE(Sees("obj_bt_Boss"));
    // The call itself has to refuse while progress is short, since hiding the button doesn't stop
    // other callers.
    hub->CallBoss();  // by a card that was opened before the last defeat
    EXPECT_EQ(fight->fs, FightState::CampaignFightingMobs);

    player::Change(player().PlayerInfo).mutable_copy()->set_progress(99);
    engine.RunFor(2);
    EXPECT_TRUE(Sees("obj_bt_Boss"));
    hub->CallBoss();
    EXPECT_EQ(fight->fs, FightState::CampaignBossCloseUp);
    Settle();
    EXPECT_FALSE(Sees("obj_bt_Boss"));
}

// And hides nobody of the squad, whose heads begin here.
TEST_F(MainScreenTest, ANewStageTellsOnlyWhatRisesBeforeThePlayersEyes) {
    constexpr float KHeads = 590.f / 1920;  // from above
    Show<MainUIForm_New>();
    for (int32_t stage : {102, 103, 108, 401, 30705}) {
        Hub()->Need<ui::StageBanner>("StageBanner")->Show(stage);
        engine.RunFor(1.5);
        const auto cloth = Hub()->Need<Widget>("Cloth")->ScreenArea();
        // On a screen 2400 high the cloth must begin above about 1662, as 590 of 1920 from the top
        // leaves 0.693 of the height below.
        EXPECT_GT(cloth.y, (1 - KHeads) * Screen::Size().y);
        for (std::string gain : {"Money", "Exp", "Points"}) {
            const auto row = Hub()->Need<Node>("Gains")->Need<Node>(gain);
            // Only a visible row must show a change. Old lacks the ending that New has, so it is
            // added first; otherwise equal gains would seem different.
            if (row->IsShown())
                EXPECT_NE(row->Need<Text>("Old")->GetText() + "/5s",
                          row->Need<Text>("New")->GetText())
                    << stage;
        }
        Look("stage-" + std::to_string(stage));
    }
}

TEST_F(MainScreenTest, WhatANewStageBringsStandsBesideTheChestOnTallPhonesToo) {
    NotchedPhone phone;
    Show<MainUIForm_New>();
    Hub()->Need<ui::StageBanner>("StageBanner")->Show(303);
    engine.RunFor(1.5);
    const auto chest = Hub()->Need<Widget>("chestArea")->ScreenArea();
    const float middle = Hub()->Need<Widget>("Gains")->ScreenArea().Center().y;
    // The middle of the gains has to lie between the lower and upper edge of the chest, on a tall
    // screen too.
    EXPECT_GT(middle, chest.y);
    EXPECT_LT(middle, chest.Top());
}
