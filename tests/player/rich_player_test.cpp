/*
 * Logs a client in to a practice server within the same process and checks that a large account
 * arrives whole. The test fills the server's record first, then connects over loopback and passes
 * each answer to the player before it asks the next question. Run drives both sides in turn, so
 * the exchange moves on only while a test waits through it.
 */
#include "config/tables/heroes.pb.h"
#include "engine/core/Files.h"
#include "net/MainClient.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "server/PracticeServer.h"
#include "tests/Places.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct RichPlayerTest : PlayerFixture {
    RichPlayerTest() {
        UseTheGamesTables();
        // What an earlier run left in this directory must go before the server opens it.
        engine::Files::Remove(testing::TempDir() + "rich");
        server = std::make_unique<server::PracticeServer>(server::PracticeServer::Options{
            .home = testing::TempDir() + "rich", .content = Places::practice});
    }
    // Gives up after 5000 rounds, 50 seconds of engine time, so a lost answer fails the test
    // instead of hanging it.
    void Run(const std::function<bool()>& isDone) {
        for (int i = 0; i < 5000 && !isDone(); ++i) {
            engine.Frame(0.01);
            server->Poll(1);
        }
        ASSERT_TRUE(isDone());
    }
    template <class Answer>
    Answer Ask(const google::protobuf::Message& question) {
        Answer answer;
        auto request = net::MainClient::instance().RequestMessage<Answer>(
            question, &engine.Root(), [&answer](const Answer& received) { answer = received; });
        Run([&] { return !request.IsWaiting(); });
        return answer;
    }

    std::unique_ptr<server::PracticeServer> server;
};

}  // namespace

TEST_F(RichPlayerTest, GivesBackWhatTheServerHas) {
    // The login below uses the same device id and so must find this very record.
    auto& rich = server->players.FindOrMake({"a device"}, 1);
    auto rows = config::CfgMgr::GetTable<Config::heroes>();
    rich.heroes.clear_herolist();
    for (int i = 1; i <= 300; ++i) {
        auto& hero = *rich.heroes.add_herolist();
        hero.set_id(i);
        // The modulo wraps around the table, so each static id exists there. Levels run from 1 to
        // 200: i = 199 gives 200, i = 200 gives 1.
        hero.set_staticid(rows->records(i % rows->records_size()).id());
        hero.set_level(i % 200 + 1);
        hero.set_tier(i % 3);
    }
    for (int i = 1; i <= 2000; ++i) {
        auto item = rich.data.add_usableitemlist();
        item->set_key(i);
        item->set_value(i * 7);
    }

    auto& client = net::MainClient::instance();
    engine::Routines::Start(&engine.Root(), client.Connect("127.0.0.1", server->Port()));
    Run([&] { return client.Connected(); });
    Msg::DeviceLoginNewR device;
    device.set_deviceid("a device");
    Msg::PlayerLoginR login;
    login.set_playerid(Ask<Msg::DeviceLoginNewA>(device).loginplayerid());
    player.InitPlayerData(Ask<Msg::PlayerLoginA>(login));
    player.InitHeroList(Ask<Msg::GetHeroListA>(Msg::GetHeroListR()));
    player.InitPlayerBag(Ask<Msg::GetPlayerDataA>(Msg::GetPlayerDataR()));

    EXPECT_EQ(info.id(), rich.info.id());
    // The loop below dereferences each hero it looks up, so a wrong count ends the test here.
    ASSERT_EQ(player.heroes->SortedHeroList().size(), 300u);
    for (auto& hero : rich.heroes.herolist()) {
        auto owned = player.GetHeroByID(hero.id());
        EXPECT_EQ(owned->StaticID(), hero.staticid());
        EXPECT_EQ(owned->Level(), hero.level());
        EXPECT_EQ(owned->Tier(), hero.tier());
    }
    for (int i = 1; i <= 2000; ++i) EXPECT_EQ(player.bag->GetUsableItemNum(i), i * 7);
    EXPECT_GT(player.formations->GetTeamFighting(1), 0);
    EXPECT_EQ(player.college->HeroesTop5().size(), 5u);
}
