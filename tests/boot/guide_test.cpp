// A newcomer's first hour with the guide.
#include "player/parts/Guide.h"

#include <gmock/gmock.h>

#include "battle/FightManager.h"
#include "boot/LoadingManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Scenes.h"
#include "framework/UIManager.h"
#include "player/Change.h"
#include "player/ChannelReports.h"
#include "player/PlayerData.h"
#include "tests/boot/support/GuideJourneyTest.h"
#include "tests/boot/support/Onlooker.h"
#include "ui/guide/Tutor.h"

using namespace engine;
using player::PlayerData;
using testing::ElementsAre;

namespace {

// What the publisher is told of a newcomer's way.
struct Funnel : player::ChannelReports {
    // Makes itself the current receiver, so only steps sent after its construction are counted.
    Funnel() { SetCurrent(this); }
    // Counts instead of just remembering, so a step that is told twice fails the test as well as
    // one that is missing.
    void SendEvent(const player::FunnelStep& step) override { ++steps[std::string(step.value)]; }
    std::map<std::string, int> steps;
};

struct VeteranWithGuideTest : GuideJourneyTest {
    VeteranWithGuideTest() : GuideJourneyTest("veteran") {}
    void ReadTheNews() {
        WaitUntil("the news", [this] { return IsOpen("NoticeBoardUI"); });
        framework::UIManager::instance().CloseUIForms("NoticeBoardUI");
    }
    // Expects that the news are due but not yet closed: the tutor has to stay hidden for three
    // seconds, with the news in front, and be there within three seconds of their closing.
    void ExpectTheNewsFirst() {
        const auto& tutor = player::GuideManager::Current();
        Run(3);
        EXPECT_FALSE(tutor.IsShown());
        ReadTheNews();
        Run(3);
        EXPECT_TRUE(tutor.IsShown());
    }
};

struct CollectorWithGuideTest : GuideJourneyTest {
    CollectorWithGuideTest() : GuideJourneyTest("collector") {}
};

}  // namespace

TEST_F(VeteranWithGuideTest, TheNewsOfTheDayComeBeforeTheLoginsLesson) {
    LogIn();
    WaitUntil("the news", [this] { return IsOpen("NoticeBoardUI"); });
    // A true status means learned, so it is cleared first to let this veteran be taught again.
    PlayerData::instance().guide->GuideStatus.Set(Msg::EGuideStep_HeroTierUp, false);
    PlayerData::instance().guide->Begin(Msg::EGuideStep_HeroTierUp);
    ExpectTheNewsFirst();
}

TEST_F(VeteranWithGuideTest, TheNewsOfTheDayComeBeforeTheLessonOfTheStage) {
    EnterLoginScene();
    WaitUntil("the main screen", [this] { return IsOpen("MainUIForm_New"); });
    const auto& player = PlayerData::instance();
    // These changes fall between the main screen and the start of play. The lesson thus has to
    // come from the stage itself; nothing here calls Begin, as the test above does.
    player::Change(player.PlayerInfo).mutable_copy()->set_copyid(108);
    player::Change(player.PlayerInfo).set_ischangename(false);
    player.guide->GuideStatus.Set(Msg::EGuideStep_ChangeName, false);
    WaitUntil("the squad", [this] { return IsPlaying(); });
    ExpectTheNewsFirst();
}

TEST_F(CollectorWithGuideTest, NobodyGreetsHimInAFight) {
    LogIn();
    const auto& tutor = player::GuideManager::Current();
    // Popups are closed at each poll so that none keeps the greeting back. It has to be seen once,
    // or its absence later would prove nothing.
    WaitUntil("the stage's greeting", [&] {
        framework::UIManager::instance().CloseAllPopUpClearReverseUIStack();
        return tutor.IsShown();
    });
    auto& fight = battle::FightManager::instance();
    fight.Assume({Msg::EBattleType_HuntingBoss, player::FightPhase::Fighting});
    Run(0.5);
    EXPECT_FALSE(tutor.IsShown());
    // The check before shows that the fight hides the greeting, this one that a late trigger does
    // not bring it back.
    player::GuideManager::Current().TryGuideWhenTransfer();  // his squad has arrived there
    Run(0.5);
    EXPECT_FALSE(tutor.IsShown());
}

TEST_F(GuideJourneyTest, WhoTapsOnlyWhereTheGuidePointsMeetsEachLessonOfTheFirstStages) {
    constexpr int32_t KEnd = 302, KSoonAlone = 107, KStageOfTenScrolls = 213;
    // Else now and then no camp has enough heroes for the lesson of its skill.
    Random::Seed(1);
    battle::FightManager::instance().dice = Dice(1);
    LogIn();
    Funnel funnel;
    Onlooker between;
    int32_t stage = 0;
    double resumes = 0;  // when he does something by himself
    // Two and a half hours of the game's clock. A lesson that gets stuck ends the loop here, and
    // the check of the stage then fails instead of the test running forever.
    const double end = Clock::RealTime() + 9000;
    while (Stage() < KEnd && Clock::RealTime() < end) {
        Step();
        between.leavesPlaces = Stage() < KSoonAlone;
        // Awards are left through stage 106, together with the places, and again at 213 alone.
        // Both flags are set anew on each round because the stage moves on within the loop.
        between.leavesAwards = between.leavesPlaces || Stage() == KStageOfTenScrolls;
        const double now = Clock::RealTime();
        // The exchange returns the stage of the round before and stores the present one. The
        // initial 0 equals no stage, so the first round also starts a pause of 45 seconds.
        if (std::exchange(stage, Stage()) != Stage()) resumes = now + 45;
        // The later time wins: after a new stage at second 100 he waits until 145; a tap at 110
        // changes nothing, one at 140 moves it to 152.
        if (newcomer.Follow()) resumes = std::max(resumes, now + 12);
        if (now < resumes) continue;
        // Reached only when the guide has been silent long enough. Acting earlier could do by
        // himself what a lesson was about to show.
        GoHome();
        between.Look();
        between.Train();
    }
    EXPECT_GE(Stage(), KEnd);
    // Order and number both count, so a lesson that is skipped, repeated or early fails here.
    EXPECT_THAT(
        newcomer.taught,
        ElementsAre(Msg::EGuideStep_UserSkill, Msg::EGuideStep_GameStart,
                    Msg::EGuideStep_BossBattle1, Msg::EGuideStep_ChangeFormation,
                    Msg::EGuideStep_BossBattle2, Msg::EGuideStep_OfflineAward,
                    Msg::EGuideStep_ChangeFormation2, Msg::EGuideStep_HeroLevelUp,
                    Msg::EGuideStep_HeroEquip, Msg::EGuideStep_CopyExtraAward,
                    Msg::EGuideStep_FreeSummon, Msg::EGuideStep_ChangeName,
                    Msg::EGuideStep_EventCopy, Msg::EGuideStep_Challenge, Msg::EGuideStep_Arena,
                    Msg::EGuideStep_CampSkill, Msg::EGuideStep_HeroMission, Msg::EGuideStep_Guild,
                    Msg::EGuideStep_HeroBook, Msg::EGuideStep_ArmorLevelUp,
                    Msg::EGuideStep_ChangeArmor, Msg::EGuideStep_CopyExtraAward3,
                    Msg::EGuideStep_SummonTen, Msg::EGuideStep_HeroAdvance, Msg::EguideStep_Trail));
    for (auto step :
         {"First Dialogue", "First Click GodSkill", "Second time Dialogue", "Click Hero Head",
          "Change Foramtion1", "Change Formation1 Save", "Idle Box", "Change Formation2 Save",
          "Hero ContinuousLvUp", "Hero Equip", "Receive CopyBox", "Hero Summon",
          "Change Formation3 Save", "Change Player Name"})
        EXPECT_EQ(funnel.steps[step], 1) << step;
    const auto id = PlayerData::instance().PlayerInfo->id();
    // Looks at the server's record, not the client's, since that is what the next login starts
    // from.
    for (auto& lesson : server->players.Find(id)->data.guidestatus())
        EXPECT_TRUE(lesson.value()) << "the next login would teach " << lesson.key() << " again";
}

TEST_F(GuideJourneyTest, AnotherPlayerLearnsWhatTheLastOneDidWhateverBeatHim) {
    const auto& tutor = player::GuideManager::Current();
    const auto learn = [&] {
        // Starts with an empty record for each player. The list is returned as a copy, so the
        // first player's lessons survive the reset for the second.
        newcomer = {};
        WaitUntil(
            "the first boss",
            [&] {
                newcomer.Follow();
                return tutor.IsGuideDoing(Msg::EGuideStep_BossBattle1);
            },
            600);
        return newcomer.taught;
    };
    LogIn();
    const auto lessons = learn();
    // Ends the first player's lesson in the middle, the state that must not reach the next player.
    player::GuideManager::Current().TryGuideWhenBattleLose();
    EXPECT_FALSE(tutor.IsGuideDoing(Msg::EGuideStep_BossBattle1));
    battle::FightManager::instance().journeys.LastLeaveIdleSceneAt = 0.1;  // long ago
    boot::LoadingManager::instance().ChangeServer(3);
    WaitUntil("the other server", [&] { return Scenes::ActiveName() == "LoginScene"; });
    AnswerUntilPlaying();
    // No progress shows that somebody new is playing, not the first player logged in again.
    EXPECT_EQ(PlayerData::instance().PlayerInfo->copy().progress(), 0);
    EXPECT_EQ(learn(), lessons);
}

TEST_F(VeteranWithGuideTest, WhoCannotPayForALevelIsNotAskedForMore) {
    LogIn();
    ReadTheNews();
    auto& player = PlayerData::instance();
    // With neither gold nor points no level can be paid for, so the lesson has to end without one.
    player::Change(player.PlayerInfo).set_money(0);
    player::Change(player.PlayerInfo).set_heroupgradeexp(0);
    player.guide->GuideStatus.Set(Msg::EGuideStep_HeroLevelUp, false);
    player.guide->Begin(Msg::EGuideStep_HeroLevelUp);
    const auto& tutor = static_cast<const ui::Tutor&>(player::GuideManager::Current());
    std::set<int32_t> said;
    WaitUntil(
        "the lesson's end",
        [&] {
            // Noted before the tap below, which may already move the lesson on. The row can be
            // null, and a speech of 0 is not noted.
            if (tutor.IsShown() && tutor.Row() && tutor.Row()->speech)
                said.insert(tutor.Row()->speech);
            newcomer.Follow();
            // Waiting for the status proves that the lesson is finished and not merely hidden or
            // stuck.
            return player.guide->GuideStatus.Get(Msg::EGuideStep_HeroLevelUp, false);
        },
        60);
    // Only the one line may be heard; a set holds it once however many polls have seen it.
    EXPECT_THAT(said, ElementsAre(601));
}

TEST_F(VeteranWithGuideTest, ARefusedNameIsNotLearned) {
    LogIn();
    ReadTheNews();
    auto& guide = *PlayerData::instance().guide;
    const auto isLearned = [&] { return guide.GuideStatus.Get(Msg::EGuideStep_ChangeName, false); };
    guide.GuideStatus.Set(Msg::EGuideStep_ChangeName, false);
    guide.Begin(Msg::EGuideStep_ChangeName);
    // The server turns the change of name down, so the client gets an answer, but not the one that
    // completes the lesson.
    server->troubles.Add("refuse ChangePlayerInfoA ERR_LogicErr");
    WaitUntil("the refusal", [&] {
        newcomer.Follow();
        return OpenDialog();
    });
    // Checked with the refusal still open and again after it is answered, since either moment
    // could mark the lesson as learned.
    Run(5);
    EXPECT_FALSE(isLearned());
    AnswerDialogs();
    Run(1);
    EXPECT_TRUE(IsOpen("ChangeNameUI")) << "he can try another one";
    EXPECT_FALSE(isLearned());
}
