/*
 * Plays the campaign against the server: bosses, waves cleared, income while the player is away,
 * and what falls into the chest. Pass keeps the server's answer in a field that Given and the
 * tests read afterwards, while Clear sends a notice and waits for nothing. Time is moved by
 * replacing the wall clock, and an absence is played by ending the server and starting it again
 * later.
 */
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Activities.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Maps.h"
#include "server/LineUp.h"
#include "tests/server/support/ServerTest.h"

using testing::ElementsAre;

namespace {

struct CampaignTest : ServerTest {
    void Pass(int32_t copyID) {
        Msg::CopyBossPassR boss;
        boss.set_copyid(copyID);
        answer = Ask<Msg::CopyBossPassA>(boss);
    }
    // Tells the server how many waves are done, without waiting for an answer. A request sent
    // afterwards shows whether the notice counted.
    void Clear(int32_t copyID, int32_t waves) {
        Msg::SyncCopyProgress notice;
        notice.mutable_copy()->set_copyid(copyID);
        notice.mutable_copy()->set_progress(waves);
        MainClient::instance().WriteMsg(notice);
    }
    int32_t WavesOf(int32_t copyID) {
        return config::CfgMgr::NeedRecordById<Config::copy>(copyID)->enemy_kills();
    }
    // Adds up the amounts of one kind in the answer of the latest Pass, so it has to be called
    // before the next one.
    int32_t Given(Msg::TObjectType kind) {
        int32_t count = 0;
        for (auto& object : answer.awardlist())
            if (object.objtype() == kind) count += object.num();
        return count;
    }
    // The server ends, and with it everybody's game; he comes back so much later.
    Msg::PlayerInfo ComeBackAfter(int seconds) {
        // The server goes before the clock jumps, so it never runs through the absence. The new
        // time is worked out once, when the lambda is made, and then stands still.
        server.reset();
        Clock::SetWallClock([then = Clock::UtcNow() + seconds] { return then; });
        Begin();
        return LogIn("my phone").playerinfo();
    }

    Msg::CopyBossPassA answer;
};

}  // namespace

TEST_F(CampaignTest, TheArenaOpensWithTheTeamThatBeatTheBoss) {
    LogIn("my phone");
    Msg::ChangeFormationA told;
    MainClient::instance().RegisterOpFunc<Msg::ChangeFormationA>(
        &engine.Root(), [&](const Msg::ChangeFormationA& push) { told = push; });
    auto& player = There();
    auto& teams = *player.data.mutable_formationmap();
    auto& team = *proto::EntryOf(teams, 1)->mutable_value();
    // The team in slot 1 is changed right before the boss falls, so that the arena's team in slot
    // 0 can be compared with what it was at that moment.
    proto::EntryFor(team.mutable_formation(), server::KRoleUnit)->set_value(9);
    player.info.mutable_copy()->set_copyid(201);
    player.info.mutable_copy()->set_progress(WavesOf(201));
    Pass(201);
    EXPECT_EQ(answer.unlockedfunctionlist(0), Msg::EGameFunction_Arena);
    // The same must hold for the formation pushed to the client and for the one the server stores.
    // The push is read straight after Pass, so it has to arrive no later than the answer.
    for (auto& arena : {told.newformation(), proto::EntryOf(teams, 0)->value()}) {
        EXPECT_EQ(arena.index(), 0);
        EXPECT_EQ(proto::ToMap(arena.formation()),
                  proto::ToMap(proto::EntryOf(teams, 1)->value().formation()));
    }
}

TEST_F(CampaignTest, ABossFallsOnceItsWavesAreDoneAndBringsAHero) {
    LogIn("my phone");
    Msg::NotifyLevelUpAward levels;
    MainClient::instance().RegisterOpFunc<Msg::NotifyLevelUpAward>(
        &engine.Root(), [&](const Msg::NotifyLevelUpAward& push) { levels = push; });
    const auto before = There().ToText();
    // Two reasons to refuse: the player isn't at 102 yet, and at 101 he is, but without its waves
    // done. Neither may change his data.
    Pass(102);
    EXPECT_EQ(answer.err(), Msg::ERR_CopyData);
    Pass(101);
    EXPECT_EQ(answer.err(), Msg::ERR_CopyData);
    EXPECT_EQ(There().ToText(), before);

    // Waves reported for a copy he isn't at must not count: once 101 has fallen he stands at 102
    // with progress 0, not 99.
    Clear(102, 99);  // somewhere else
    Clear(101, 99);
    Pass(101);
    auto& player = There();
    EXPECT_EQ(player.info.copy().copyid(), 102);
    EXPECT_EQ(player.info.copy().idlecopyid(), 102);
    EXPECT_EQ(player.info.copy().progress(), 0);
    EXPECT_THAT(answer.unlockedfunctionlist(), ElementsAre(Msg::EGameFunction_BattleControl));
    ASSERT_EQ(player.heroes.herolist_size(), 2);
    EXPECT_EQ(Given(Msg::EObject_Hero), 1);
    // The hero comes last among the awards and carries the id under which he was added, so the
    // client can find him in the list.
    EXPECT_EQ(answer.awardlist().rbegin()->extent().id(), player.heroes.herolist(1).id());
    EXPECT_EQ(player.heroes.herobookinfo_size(), 2);

    EXPECT_GT(player.info.level(), 1);
    EXPECT_EQ(levels.newlevel(), player.info.level());
    EXPECT_EQ(player.info.vrmb(), 100 + levels.vrmb());
    // He stands at 102 now, so the same boss can't be beaten for a second award.
    Pass(101);
    EXPECT_EQ(answer.err(), Msg::ERR_CopyData);
}

TEST_F(CampaignTest, TheSquadFightsOnWhileThePlayerIsAway) {
    LogIn("my phone");
    const auto progressAfter = [&](int seconds) {
        return ComeBackAfter(seconds).copy().progress();
    };
    // One such duration is worth one wave. After a further hour the count stops at the waves of
    // 101, since the boss isn't beaten by waiting.
    EXPECT_EQ(progressAfter(config::LuaFunc::instance().KCopyProgressAutoDuration), 1);
    EXPECT_EQ(progressAfter(3600), WavesOf(101));

    // An hour's income, and at most a chest full.
    const int full = config::LuaFunc::instance().KMaxOfflineAwardTime;
    int32_t paid[2];
    // One hour, and then twice the time that the chest can hold: if it holds 12 hours, the second
    // absence is 24.
    for (int i = 0; int hours : {1, 2 * full / 3600}) {
        // Empties the chest first, so that the payment below covers the coming absence alone.
        Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR());
        const auto money = There().info.money();
        ComeBackAfter(hours * 3600);
        auto chest = Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR());
        // The answer reports the whole absence, also where the money stops at the limit.
        EXPECT_EQ(chest.offlinetime(), hours * 3600);
        paid[i++] = static_cast<int32_t>(There().info.money() - money);
        EXPECT_EQ(Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR()).err(), Msg::ERR_LogicErr);
    }
    EXPECT_GT(paid[0], 0);
    // The first payment is a whole number and may be off by up to 1. Multiplied by the hours of a
    // full chest the error grows to as many, hence the tolerance.
    EXPECT_NEAR(paid[1], paid[0] * double(full) / 3600, full / 3600);
}

TEST_F(CampaignTest, EquipmentThatWasSeenToFallLiesInTheChest) {
    LogIn("my phone");
    int seen = 0;
    MainClient::instance().RegisterOpFunc<Msg::NotifyRandomLoot>(
        &engine.Root(), [&](const Msg::NotifyRandomLoot& push) { seen += push.lootobj().num(); });
    Random::SetNext({0, 1, 1, 1, 0, 1, 1, 1, 0, 1, 1, 1});  // one thing of four in each wave
    double now = Clock::UtcNow();
    Clock::SetWallClock([&] { return now; });
    // Each wave is reported twenty times and may drop its thing once, so two waves make two things
    // and not forty.
    for (int wave : {1, 2}) {
        for (int i = 0; i < 20; ++i) Clear(101, wave);  // as nobody could at once
        Ask<Msg::Pong>(Msg::Ping());                    // they have arrived
        now += 0.5;
    }
    // Waits for at least two, so that a third would show in the exact check that follows instead
    // of in a timeout.
    WaitUntil([&] { return seen >= 2; });
    EXPECT_EQ(seen, 2);
    // With the clock a day back, a limit that compares times could hold back drops until that day
    // has passed again. Wave 3 must still bring its thing.
    now -= 86400;  // somebody sets the clock right
    Clear(101, 3);
    WaitUntil([&] { return seen == 3; });
    Random::SetNext({});
    There().info.set_lastgainofflineawardat(0);
    auto chest = Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR());
    int32_t found = 0;
    for (auto& object : chest.awardlist())
        if (object.objtype() == Msg::EObject_Equip) found += object.num();
    EXPECT_EQ(found, seen);
}

TEST_F(CampaignTest, ADefeatFillsTheChestButNobodyLivesByDefeats) {
    LogIn("my phone");
    double now = Clock::UtcNow();
    Clock::SetWallClock([&] { return now; });
    // Loses to the boss, lets a minute pass and empties the chest, so each result is what the
    // defeat added plus 60 s.
    auto timeInChest = [&] {
        MainClient::instance().WriteMsg(Msg::SyncCopyBossLose());
        now += 60;
        return Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR()).offlinetime();
    };
    Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR());
    // The first defeat adds two hours, and one a minute later nothing. After two hours of waiting
    // the chest holds that much already, so the defeat again adds nothing. The last one comes 7380
    // s after the first and fills the chest once more.
    EXPECT_EQ(timeInChest(), 7200 + 60);
    EXPECT_EQ(timeInChest(), 60);
    now += 7200;
    EXPECT_EQ(timeInChest(), 7200 + 60) << "it was full by itself";
    EXPECT_EQ(timeInChest(), 7200 + 60);
}
