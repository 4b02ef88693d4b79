/*
 * Plays through daily quests, battle pass and achievements, from progress over the claim to the
 * award, and follows the quests' shortcuts to other forms. Client and server each keep their own
 * copy of the progress. A test that moves one of them has to bring the other into line before it
 * compares the player with himself after a login. Claims go through the forms' buttons or straight
 * to the server as a message, and Settle lets the answer arrive before anything is read.
 */
#include "player/parts/Quests.h"

#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "config/QuestAwards.h"
#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "engine/core/Clock.h"
#include "engine/ui/RecyclingList.h"
#include "player/Ask.h"
#include "player/Post.h"
#include "player/parts/Titles.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Chores.h"
#include "server/Quests.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/PlayerText.h"
#include "ui/dialogs/DailyWeekAwardUI.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/quests/GoTo.h"
#include "ui/quests/QuestUI.h"
#include "ui/widgets/ChestBar.h"

using namespace engine;
using namespace ui;

namespace {

struct QuestsTest : GameTest {
    QuestsTest() : GameTest("veteran") {}

    // On both sides.
    void Do(Msg::TLoopQuestType type, int32_t times) {
        // The server counts and so does the client, each in its own book. With one of them left
        // out, either the claim would be refused or the list would show nothing to claim. Open
        // forms are told last, when both are done.
        server::Quests(there()).DoToday(type, times);
        player().quests->FinishedLoopQuest(type, times);
        player::TellForms();
    }
    // Doesn't settle, unlike TapChest, so a test can change things while the answer is still on
    // its way.
    void Tap(int row, std::string_view button) {
        Forms()
            .Get<QuestUI>()
            ->Need<RecyclingList>("DailyLSR")
            ->RowOf(row)
            ->Need<Button>(button)
            ->Click();
    }
    void TapChest(int index) {
        Forms().Get<QuestUI>()->Need<ChestBar>("Chests")->ChestAt(index)->Need<Button>("")->Click();
        Settle();
    }
};

}  // namespace

TEST_F(QuestsTest, ALevelOfTheBattlePassPaysEverybodyFirstAndBuyersTheRest) {
    Msg::LoopQuestAwardGetR wish;
    wish.set_id(301);
    wish.set_type(3);
    // Returns the diamonds gained. Zero may mean a refusal or an award of another kind, so the
    // free part is checked below by the record of what was taken.
    const auto claim = [&] {
        const auto before = player().PlayerInfo->vrmb();
        player::Ask<Msg::LoopQuestAwardGetA>(wish);
        Settle();
        return player().PlayerInfo->vrmb() - before;
    };
    // Refers to the server's data. The client knows nothing of these medals, but the wish is sent
    // without a form, so the server alone decides.
    auto& pass = *there().data.mutable_loopquestinfolist();
    EXPECT_EQ(claim(), 0) << "too few medals";
    pass.set_loopquestmoney(40);
    EXPECT_EQ(claim(), 0) << "soul stones for everybody";
    EXPECT_EQ(proto::ValueOf(player().quests->LootQuests->loopquestmoneyget(), 301), 1);
    // The level was taken once already, as the free part. Buying the pass opens the rest of the
    // same level, 30 diamonds, and after that it is used up.
    pass.set_loopquestisbattlepass(1);
    EXPECT_EQ(claim(), 30);
    EXPECT_EQ(claim(), 0) << "once";
    // Medals and pass were set on the server alone, so the client catches up by hand. Otherwise
    // the login would bring values it had never seen.
    player::Change(player().quests->LootQuests).set_loopquestmoney(40);
    player::Change(player().quests->LootQuests).set_loopquestisbattlepass(1);
    ExpectTheSameAfterALogin();
}

TEST_F(QuestsTest, GoLeadsToWhereAQuestIsDone) {
    Show<MainUIForm_New>();
    // A template, as loop quests and rookie quests are records of different types that both have a
    // quest_type.
    const auto go = [&]<class Quest>(Quest quest, int32_t type) {
        quest.set_quest_type(type);
        GoTo(quest);
        Settle();
    };
    const auto loop = Config::quest_loop_Record();
    const auto rookie = Config::rookie_quest_Record();
    struct Case {
        // Zero means that no quest of that list is tried for this form, and the loop skips it.
        int32_t quest, rookieQuest;
        const char* form;
    };
    for (auto [quest, rookieQuest, form] : std::initializer_list<Case>{
             {Msg::ELoopQuestType_HeroStarLevelUp, 0, "HeroStarUpNewUI"},
             {Msg::ELoopQuestType_FriendSummon, Msg::ERookieQuestType_GainHero, "NewSummonUI"},
             {Msg::ELoopQuestType_TrailWin, Msg::ERookieQuestType_Trail, "TrialMainUI"},
             {Msg::ELoopQuestType_HeroLevelUp, 0, "TeamUI"},
             {Msg::ELoopQuestType_Shop, Msg::ERookieQuestType_ShopBuy, "ShopUI"},
             {Msg::ELoopQuestType_NormalWheel, Msg::ERookieQuestType_NormalWheel, "WheelUI"},
             {Msg::ELoopQuestType_BuyMoney, Msg::ERookieQuestType_Alchemy, "AlchemyUI"},
             {0, Msg::ERookieQuestType_DailyQuestScore, "QuestUI"},
             {Msg::ELoopQuestType_ChallengeBattle, 0, "ChallengeCopyUI"},
             {0, Msg::ERookieQuestType_HuntingBossHurt, "ElderDragonUI"},
             {0, Msg::ERookieQuestType_MythicalCopyStar, "MythicalCopyUI"}}) {
        if (quest) {
            go(loop, quest);
            EXPECT_TRUE(Forms().InSight(form)) << form;
            // The rookie quest may lead to the same form, so it is closed first. Left open, it
            // would pass the second check by itself.
            Forms().CloseUIForms(form);
            Settle();
        }
        if (rookieQuest) {
            go(rookie, rookieQuest);
            EXPECT_TRUE(Forms().InSight(form)) << form;
            Forms().CloseUIForms(form);
            Settle();
        }
    }
    Forms().Get<MainUIForm_New>()->CloseHalfScreen();
    go(loop, Msg::ELoopQuestType_HeroLevelUp);
    // Asked for twice on purpose: a second call must not switch the team's page off again.
    go(loop, Msg::ELoopQuestType_HeroLevelUp);
    EXPECT_TRUE(Forms().InSight("TeamUI")) << "it was open already";
    Forms().Get<MainUIForm_New>()->CloseHalfScreen();
    Settle();

    // These two kinds open no form at all, so the count stays at zero.
    go(loop, Msg::ELoopQuestType_BossBattle);
    go(rookie, Msg::ERookieQuestType_PassChallenge);
    EXPECT_EQ(Forms().ShowCurrentStackUIFormsCount(), 0u);

    // Stage 102 comes before the one that opens summoning. The way is barred, and the tip names
    // the stage to reach, 1-5.
    Know([](auto& info) { info.mutable_copy()->set_copyid(102); });
    go(rookie, Msg::ERookieQuestType_HeroSummon);
    EXPECT_FALSE(Forms().InSight("NewSummonUI"));
    EXPECT_THAT(Tip(), testing::HasSubstr("1-5")) << "whoever isn't far enough hears it";
}

TEST_F(QuestsTest, ADaysQuestsOpenItsChests) {
    Show<MainUIForm_New>();
    Click("BtnQuest");
    Look("quests-begin");
    Click("BtnRecieveAward");
    EXPECT_EQ(Tip(), "Points X 10");
    EXPECT_EQ(player().quests->ScoreOf(config::Daily), 10);
    EXPECT_FALSE(Sees("BtnRecieveAward")) << "it stands last now";

    // A chest that isn't earned yet answers a tap with its contents. The same tap further down,
    // with enough points, takes the award.
    TapChest(0);
    EXPECT_TRUE(IsOpen<DailyWeekAwardUI>()) << "too early, so it shows what it holds";
    Look("quests-chest");
    Forms().CloseUIForms("DailyWeekAwardUI");
    Settle();

    Do(Msg::ELoopQuestType_HeroLevelUp, 5);
    Do(Msg::ELoopQuestType_EventCopy, 2);
    Settle();
    Click("BtnRecieveAward");
    Click("BtnRecieveAward");
    Look("quests-half");
    // Read after the quests have paid, so the difference is the chest's gold alone.
    const auto gold = player().PlayerInfo->money();
    TapChest(0);
    EXPECT_EQ(player().PlayerInfo->money() - gold,
              config::LuaFunc::instance().GetDailyQuestAwardNum(42, Msg::EObject_Money));
    // Emptied so that the check below proves two things: the chest shows its contents again, and
    // nothing more is asked of the server.
    heard.clear();
    TapChest(0);
    EXPECT_TRUE(IsOpen<DailyWeekAwardUI>() && heard.empty()) << "it was taken";
    Forms().CloseUIForms("DailyWeekAwardUI");

    // Walks over the enum's numbers, so kinds added between these two are included. Twenty times
    // each has to finish enough quests for the four chests that are left.
    for (int type = Msg::ELoopQuestType_HeroStarLevelUp;
         type <= Msg::ELoopQuestType_ChallengeBattle; ++type)
        Do(static_cast<Msg::TLoopQuestType>(type), 20);
    Settle();
    while (Sees("BtnRecieveAward")) Click("BtnRecieveAward");
    for (int chest = 1; chest < 5; ++chest) TapChest(chest);
    engine.RunFor(4);
    Look("quests-all");
    EXPECT_FALSE(player().quests->CheckDailyQuest());
    ExpectTheSameAfterALogin();
}

TEST_F(QuestsTest, TheQuestOfTheAnswerCountsWhateverItsRowShowsByThen) {
    Show<QuestUI>();
    Do(Msg::ELoopQuestType_EventCopy, 2);
    Settle();
    // The wish for quest 2 leaves with this tap, and its answer comes after the changes below.
    Tap(1, "BtnRecieveAward");  // the second quest; the first one is done as well
    // Takes back the client's progress, so quest 1 is no longer done and the list is laid out
    // differently when the answer arrives. Counting by row would then mark the wrong quest, while
    // the id in the answer still says 2.
    player::Change(player().quests->LootQuests).mutable_infodaily()->clear_num();
    Do(Msg::ELoopQuestType_EventCopy, 2);
    Settle();
    EXPECT_TRUE(proto::ValueOf(player().quests->BookOf(config::Daily)->get(), 2));
    EXPECT_FALSE(proto::ValueOf(player().quests->BookOf(config::Daily)->get(), 1));
}

TEST_F(QuestsTest, WhatTheServerDeniesChangesNothing) {
    for (auto trouble : {"refuse LoopQuestScoreGetA ERR_LoopQuestData",
                         "refuse RecieveAchievementAwardA ERR_AchievementData"}) {
        Show<QuestUI>();
        // The whole player as text, so that a change anywhere in him is noticed, not just in the
        // quests.
        const auto before = PlayerText(player());
        if (std::string_view(trouble).find("Achievement") != std::string_view::npos) Click("Feats");
        // Each line names an answer to refuse and the error to give instead.
        server->troubles.Add(trouble);
        // The pages name their buttons differently: daily quests have BtnRecieveAward,
        // achievements BtnClaim.
        Click(Sees("BtnRecieveAward") ? "BtnRecieveAward" : "BtnClaim");
        // An empty list of troubles shows that the refusal was used up, so the wish did reach the
        // server. Without this, a click that sent nothing would pass as well.
        EXPECT_TRUE(server->troubles.IsEmpty() && Forms().InSight("DialogPromptUI")) << trouble;
        EXPECT_TRUE(PlayerText(player()) == before) << trouble;
        Forms().CloseUIForms("DialogPromptUI");
        Forms().CloseUIForms("QuestUI");
        Settle();
    }
}

TEST_F(QuestsTest, AnOpenListBeginsAnewWithTheDay) {
    Show<QuestUI>();
    EXPECT_TRUE(Sees("BtnRecieveAward"));
    // The time is captured once, before the clock is replaced, so it stands still a day ahead
    // (86400 seconds). Asking the clock inside the function would make it call itself.
    Clock::SetWallClock([to = Clock::UtcSeconds() + 86400.] { return to; });
    // The server begins its day here. The form isn't touched and has to notice the new day by
    // itself in the two seconds that follow.
    server::Chore::DoAll(there());
    engine.RunFor(2);
    EXPECT_FALSE(Sees("BtnRecieveAward"));
    ExpectTheSameAfterALogin();
}

TEST_F(QuestsTest, AchievementsPayStepByStep) {
    // With no daily progress nothing waits on the first page, so the form opens with the
    // achievements. This is done on the client alone.
    player::Change(player().quests->LootQuests).mutable_infodaily()->clear_num();
    Show<QuestUI>();
    EXPECT_TRUE(Sees("AchiementLSR")) << "it opens where something waits";
    Look("achievements");
    const auto first = player().quests->AchievementsInOrder().front();
    // Copied before the click, since the claim moves the same record on to its next step.
    const int32_t step = first->currecord(), diamonds = player().PlayerInfo->vrmb();
    Click("BtnClaim");
    EXPECT_EQ(first->currecord(), step + 1);
    EXPECT_GE(player().PlayerInfo->vrmb(), diamonds);
    while (player().quests->CheckAchievement()) Click("BtnClaim");
    engine.RunFor(4);
    Look("achievements-open");
    // Gives back the daily progress that was cleared at the start, by copying the server's, so
    // that the comparison concerns the achievements.
    player::Change(player().quests->LootQuests) = there().data.loopquestinfolist();
    ExpectTheSameAfterALogin();
}

TEST_F(QuestsTest, ThreeLegendsGiveATitle) {
    // Puts the achievement one claim away from its award on the server, and hands the client its
    // own copy of the same state. An edit to either one later doesn't touch the other.
    for (auto& achievement : *there().data.mutable_achievementlist())
        if (achievement.id() == 505) {
            achievement.set_currecord(5502);
            achievement.set_progress(3);
            player().quests->Achievements.Set(505,
                                              std::make_shared<Msg::AchievementInfo>(achievement));
        }
    Msg::RecieveAchievementAwardR wish;
    wish.set_achievementid(505);
    // Sent straight to the server, so the test doesn't depend on where the achievement stands in
    // the list.
    player::Ask<Msg::RecieveAchievementAwardA>(wish);
    Settle();
    EXPECT_TRUE(player().titles->TitleList().Has(2));
    ExpectTheSameAfterALogin();
}
