#include "player/parts/Quests.h"

#include <gmock/gmock.h>

#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "player/Ask.h"
#include "player/parts/Unlocks.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "tests/ui/support/GameTest.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/quests/GoTo.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

struct QuestsTest : GameTest {
    QuestsTest() : GameTest("veteran") {}
};

}  // namespace

TEST_F(QuestsTest, ALevelOfTheBattlePassPaysEverybodyFirstAndBuyersTheRest) {
    Msg::LoopQuestAwardGetR wish;
    wish.set_id(301);
    wish.set_type(3);
    const auto claim = [&] {
        const auto before = player().PlayerInfo->vrmb();
        player::Ask<Msg::LoopQuestAwardGetA>(wish);
        Settle();
        return player().PlayerInfo->vrmb() - before;
    };
    auto& pass = *there().data.mutable_loopquestinfolist();
    EXPECT_EQ(claim(), 0) << "too few medals";
    pass.set_loopquestmoney(40);
    EXPECT_EQ(claim(), 0) << "soul stones for everybody";
    EXPECT_EQ(proto::ValueOf(player().quests->LootQuests->loopquestmoneyget(), 301), 1);
    pass.set_loopquestisbattlepass(1);
    EXPECT_EQ(claim(), 30);
    EXPECT_EQ(claim(), 0) << "once";
    player::Change(player().quests->LootQuests).set_loopquestmoney(40);
    player::Change(player().quests->LootQuests).set_loopquestisbattlepass(1);
    ExpectTheSameAfterALogin();
}

TEST_F(QuestsTest, GoLeadsToWhereAQuestIsDone) {
    Show<MainUIForm_New>();
    const auto go = [&]<class Quest>(Quest quest, int32_t type) {
        quest.set_quest_type(type);
        GoTo(quest);
        Settle();
    };
    const auto loop = Config::quest_loop_Record();
    const auto rookie = Config::rookie_quest_Record();
    struct Case {
        int32_t quest, rookieQuest;
        const char* form;
    };
    for (auto [quest, rookieQuest, form] : std::initializer_list<Case>{
             {Msg::ELoopQuestType_HeroStarLevelUp, 0, "HeroStarUpNewUI"},
             {Msg::ELoopQuestType_FriendSummon, Msg::ERookieQuestType_GainHero, "NewSummonUI"},
             {Msg::ELoopQuestType_TrailWin, Msg::ERookieQuestType_Trail, "TrialMainUI"},
             {Msg::ELoopQuestType_HeroLevelUp, 0, "TeamUI"},
             {Msg::ELoopQuestType_ChallengeBattle, 0, "ChallengeCopyUI"},
             {0, Msg::ERookieQuestType_HuntingBossHurt, "ElderDragonUI"},
             {0, Msg::ERookieQuestType_MythicalCopyStar, "MythicalCopyUI"}}) {
        if (quest) {
            go(loop, quest);
            EXPECT_TRUE(Forms().GetUIForm(form)) << form;
            Forms().CloseUIForms(form);
            Settle();
        }
        if (rookieQuest) {
            go(rookie, rookieQuest);
            EXPECT_TRUE(Forms().GetUIForm(form)) << form;
            Forms().CloseUIForms(form);
            Settle();
        }
    }
    go(loop, Msg::ELoopQuestType_BossBattle);
    go(rookie, Msg::ERookieQuestType_PassChallenge);
    EXPECT_EQ(Forms().ShowCurrentStackUIFormsCount(), 0u);

    Know([](auto& info) { info.mutable_copy()->set_copyid(102); });
    go(rookie, Msg::ERookieQuestType_HeroSummon);
    EXPECT_FALSE(Forms().GetUIForm("NewSummonUI"));
    EXPECT_THAT(Tip(), testing::HasSubstr("1-5")) << "whoever isn't far enough hears it";
}
