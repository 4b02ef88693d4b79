/*
 * Drives the whole client against a server in the same process and checks how the campaign moves
 * between waves, boss fights, results and stages. The fixture logs in, waits for the waves and
 * offers helpers that bring about a state or step the client until one is reached. Progress is
 * held twice, in the client's player data and in the server's record, so a stage or progress set
 * by hand has to be written to both. A typical test makes the boss ready, calls it, lets one side
 * fall, waits for the waves and then compares the stage.
 */
#include <gmock/gmock.h>

#include "battle/camera/Standing.h"
#include "battle/director/CopyManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "player/Ask.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "proto/Activities.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

using namespace engine;
using battle::CopyManager;
using player::Change;
using player::FightState;
using player::PlayerData;

namespace {

// The whole client, with a player who looks at results and closes them.
struct CampaignTest : LoginTest, Tracked {
    CampaignTest() {
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
        WaitForWaves();
        player.emplace();
    }

    static battle::Campaign& Campaign() { return CopyManager::instance().campaign; }
    static battle::FightManager& Battle() { return CopyManager::instance().battle; }
    static const Msg::CopyInfo& Copy() { return PlayerData::instance().PlayerInfo->copy(); }
    // Gives the server's own record of the player, while Copy() reads the client's. A write here
    // reaches the server at once and tells the client nothing.
    Msg::CopyInfo& CopyThere() { return *server->players.Find(100001)->info.mutable_copy(); }

    static auto StageOf(int32_t copy) { return config::CfgMgr::NeedRecordById<Config::copy>(copy); }

    // The condition closes results while it polls, so a fight that ends on the way goes on to the
    // next state instead of resting at its result.
    void WaitFor(FightState state) {
        WaitUntil("state " + std::to_string(static_cast<int>(state.phase)), [&] {
            Onlooker::CloseResult();
            return Battle().fs == state;
        });
    }
    void WaitForWaves() { WaitFor(FightState::CampaignFightingMobs); }
    // Skips the waves by setting the progress to MaxWaves() on both sides. With the client's alone
    // the server would still count the old waves; the "refused" way below uses such a difference.
    void MakeBossReady() {
        CopyThere().set_progress(Campaign().MaxWaves());
        PlayerData::instance().copies->SyncCopyProgress(Copy().copyid(), Campaign().MaxWaves());
        Run(0.1);
    }
    void CallBoss() {
        Campaign().CallBoss();
        WaitFor(FightState::CampaignFightingBoss);
    }
    // Holds once the last death is younger than this call. Begun at 100 and asked at 130, a death
    // 20 seconds ago happened at 110 and counts; one 45 seconds ago happened at 85 and doesn't.
    void WaitForNextVictim() {
        const double begin = Clock::RealTime();
        WaitUntil("the next victim",
                  [&] { return player->SecondsSinceDeath() < Clock::RealTime() - begin; });
    }

    // Optional because it is made in the constructor's body, after the main screen and the waves
    // are there.
    std::optional<Onlooker> player;
};

}  // namespace

TEST_F(CampaignTest, AfterItsBossTheNextStageBegins) {
    // Here the waves fill the progress by themselves instead of MakeBossReady(), hence a limit of
    // its own.
    WaitUntil(
        "the boss", [&] { return Campaign().IsBossReady(); }, 600);
    const int32_t first = Copy().copyid();
    CallBoss();
    // One of the squad dies before the victory, so the way to the next stage begins with a hero
    // missing.
    const auto fallen = Battle().left.Units().back();
    fallen->health.Die(false);
    Fell(Battle().right);
    WaitFor(FightState::TeleportingWithinCampaign);
    EXPECT_FALSE(fallen->body.IsShown()) << "he comes with the others";
    // Divided by the screen's width, the x of the fight's middle becomes a share of it: 0.5 is the
    // centre, and 0.4 to 0.6 will do.
    const auto place = Battle().cc->ToScreen(*battle::MiddleOf(Battle())) / Screen::Size().x;
    EXPECT_NEAR(place.x, 0.5f, 0.1f);
    WaitForWaves();
    EXPECT_GT(Copy().copyid(), first);
    // Client, server and the campaign's own stage have to agree after the change.
    EXPECT_EQ(CopyThere().copyid(), Copy().copyid());
    EXPECT_EQ(Campaign().RecordCurCopy()->id(), Copy().copyid());
    EXPECT_EQ(Campaign().wavesPassed(), 0);
}

// Whoever ends the fight, the squad stands up again and the waves go on.
TEST_F(CampaignTest, EachWayOutOfABossFightLeadsBackToTheWaves) {
    struct Way {
        const char* name;
        std::function<void()> take;
    };
    const Way ways[] = {
        {"lost", [&] { Fell(Battle().left); }},
        {"quit", [] { CopyManager::instance().QuitFight(); }},
        {"time up",
         [&] {
             WaitUntil("their contact", [] { return Battle().battleStarted(); });
             // With 1e9 health on both sides nobody falls in time, which leaves the clock to end
             // the fight.
             for (auto side : {&Battle().left, &Battle().right})
                 for (auto hero : side->Units()) hero->health.SetCurrentHp(1e9f);
         }},
        {"refused",
         [&] {
             // The client still believes in full progress while the server is back at 0, so the
             // victory isn't granted and the stage stays 101.
             CopyThere().set_progress(0);
             Fell(Battle().right);
         }},
    };
    // The ways run one after the other in the same client, so each also shows that the one before
    // left nothing behind.
    for (auto& way : ways) {
        MakeBossReady();
        CallBoss();
        way.take();
        WaitForWaves();
        AnswerDialogs();
        EXPECT_EQ(Copy().copyid(), 101) << way.name;
        EXPECT_FALSE(CopyManager::instance().fight()) << way.name;
        EXPECT_FALSE(Battle().left.HasFallen()) << way.name;
        WaitForNextVictim();
    }
}

// The squad falls half a second after the boss, before the waves are back. Stage 102 shows that
// the first fall decides.
TEST_F(CampaignTest, ASquadThatBleedsToDeathAfterItsVictoryHasWon) {
    MakeBossReady();
    CallBoss();
    Fell(Battle().right);
    Run(0.5);
    Fell(Battle().left);
    WaitForWaves();
    EXPECT_EQ(Copy().copyid(), 102);
}

TEST_F(CampaignTest, AVictoryWithoutAwardsLeadsStraightOn) {
    // No boss is beaten here, so both records are moved to 102 by hand; the two calls below then
    // act as after a victory that brought no awards.
    for (auto copy : {&CopyThere(), Change(PlayerData::instance().PlayerInfo).mutable_copy()}) {
        copy->set_copyid(102);
        copy->set_idlecopyid(102);
    }
    Battle().CampaignBossBeaten();
    CopyManager::instance().ShowResult(
        {.mode = Msg::EBattleType_Normal, .outcome = battle::Outcome::Won});
    EXPECT_FALSE(IsOpen("BattleSettlementNewUI"));
    EXPECT_THAT(log.Take(), testing::ElementsAre("过关了不能没奖励吧？"));
    WaitUntil("the stage", [] { return Campaign().RecordCurCopy()->id() == 102; });
}

TEST_F(CampaignTest, TheLastBossOfARegionOpensTheNextOne) {
    // Follows next_id while the hundreds stay the same, and so ends at the stage whose successor
    // lies in another region: 1xx / 100 is 1, 2xx / 100 is 2.
    int32_t last = 101;
    while (StageOf(last)->next_id() / 100 == last / 100) last = StageOf(last)->next_id();
    for (auto copy : {&CopyThere(), Change(PlayerData::instance().PlayerInfo).mutable_copy()}) {
        copy->set_copyid(last);
        copy->set_idlecopyid(last);
    }
    Campaign().ChangeIdleCopy();
    WaitUntil("the stage", [&] { return Campaign().RecordCurCopy()->id() == last; });
    WaitForWaves();
    // Taken before the boss, since the next region is expected to bring another scene.
    const auto scene = Scenes::ActiveName();
    MakeBossReady();
    CallBoss();
    Fell(Battle().right);
    WaitForWaves();
    EXPECT_EQ(Copy().copyid(), StageOf(last)->next_id());
    EXPECT_NE(Scenes::ActiveName(), scene);
}

TEST_F(CampaignTest, TheSquadFollowsItsFormationAtOnce) {
    auto& player = PlayerData::instance();
    const auto unit = player.HeroesList().begin()->first;
    Msg::FormationInfo formation;
    formation.set_index(player.CurrentFormationIndex());
    // Reuses one message: the old places are cleared first, or they would be sent again beside the
    // new ones. Key 0 is the squad's main role, as the checks of GetRoleHero() show.
    const auto stand = [&](std::map<int64_t, int32_t> places) {
        formation.clear_formation();
        for (auto [id, place] : places) {
            auto& one = *formation.add_formation();
            one.set_key(id);
            one.set_value(place);
        }
        player.formations->ChangeFormation(formation, formation.index(), formation.index(), 0);
        Run(0.1);
    };
    // First the hero is left out and has to vanish, then he returns at place 5; the role stays
    // through both.
    stand({{0, 2}});
    EXPECT_FALSE(Battle().left.Unit(unit));
    EXPECT_EQ(Battle().left.GetRoleHero()->CurLocation, 2);
    stand({{0, 2}, {unit, 5}});
    ASSERT_TRUE(Battle().left.Unit(unit));
    EXPECT_EQ(Battle().left.Unit(unit)->CurLocation, 5);
    EXPECT_TRUE(Battle().left.GetRoleHero());
}

// The campaign doesn't wait for its form.
TEST_F(CampaignTest, ALevelUpDuringABossFightIsPaidAfterItsResult) {
    MakeBossReady();
    CallBoss();
    const int32_t before = PlayerData::instance().PlayerInfo->vrmb();
    Msg::NotifyLevelUpAward award;
    award.set_vrmb(7);
    server->players.Find(100001)->Push(award);
    Run(1);
    // The award has had a second to arrive, yet the amount must not move while the fight lasts.
    EXPECT_EQ(PlayerData::instance().PlayerInfo->vrmb(), before);
    Fell(Battle().right);
    WaitForWaves();
    EXPECT_EQ(Copy().copyid(), 102);
    // At least 7 more and not exactly 7, as the victory may pay in the same currency.
    EXPECT_GE(PlayerData::instance().PlayerInfo->vrmb(), before + 7);
}

TEST_F(CampaignTest, AWaveLostWhileThePlayerLooksAwayIsBegunAnew) {
    Fell(Battle().left);
    Run(0.5);
    // The pause comes half a second after the fall, in the middle of the loss, and lasts 3
    // seconds; the new beginning has to survive it.
    Battle().PauseIdleMobFight();
    Run(3);
    Battle().ResumeIdleMobFight();
    WaitUntil("the squad on its feet", [&] {
        Onlooker::CloseResult();
        return !Battle().left.HasFallen();
    });
    WaitForNextVictim();
}

TEST_F(CampaignTest, AResultThatIsClosedLateLeavesTheBossAlone) {
    MakeBossReady();
    Fell(Battle().left);
    Run(0.5);
    // The boss is called while the lost wave is still being settled. The close that follows 3
    // seconds later belongs to that wave and mustn't take the squad away from the boss.
    Campaign().CallBoss();
    Run(3);
    Campaign().OnResultClosed();
    WaitFor(FightState::CampaignFightingBoss);
    Fell(Battle().right);
    WaitForWaves();
    EXPECT_EQ(Copy().copyid(), 102);
}

TEST_F(CampaignTest, AnEarlierStageIsChosenAndLeftAgain) {
    MakeBossReady();
    CallBoss();
    Fell(Battle().right);
    WaitForWaves();
    // 102 is the furthest stage by now. Playing 101 again changes RecordCurCopy() but not copyid,
    // which keeps the furthest one on both sides.
    for (int32_t stage : {101, 102}) {
        Msg::ChangeIdleCopyR wish;
        wish.set_copyid(stage);
        // The campaign moves when the server's answer arrives, not with the wish.
        player::Ask<Msg::ChangeIdleCopyA>(wish, this, [] { Campaign().ChangeIdleCopy(); });
        WaitUntil("the stage", [&] { return Campaign().RecordCurCopy()->id() == stage; });
        WaitForWaves();
        Fell(Battle().left);  // a lost wave changes nothing about the furthest stage
        WaitUntil("the squad", [&] {
            Onlooker::CloseResult();
            return !Battle().left.HasFallen();
        });
        EXPECT_EQ(Copy().copyid(), 102);
        EXPECT_EQ(CopyThere().copyid(), 102);
        EXPECT_FALSE(Campaign().IsBossReady());
    }
}

// A player who calls each boss: whatever comes, somebody falls every few minutes.
TEST_F(CampaignTest, TheWavesNeverStandStill) {
    const double end = Clock::RealTime() + 3600;
    size_t mostUnits = 0;
    while (Clock::RealTime() < end) {
        Step();
        player->Look();
        // Keeps the largest number of units seen in any frame, which shows whether the right side
        // piles up over the hour.
        mostUnits = std::max(mostUnits, Battle().right.All().size());
        // Asked after each frame, so a standstill ends the test after two minutes and names the
        // state and stage it happened in.
        ASSERT_LT(player->SecondsSinceDeath(), 120)
            << "state " << static_cast<int>(Battle().fs.phase) << ", stage " << Copy().copyid();
    }
    EXPECT_GT(Copy().copyid(), 101);
    EXPECT_LT(mostUnits, 60u);
}
