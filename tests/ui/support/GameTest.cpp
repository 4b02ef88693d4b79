/*
 * Builds the running game around a test: a practice server, a connection to it and a player who is
 * logged in. The server is polled in the input stage of each frame, so answers arrive only while
 * frames run. Its two hooks note what it hears and let a test change or hold back what it sends.
 * At the end a second login rebuilds the player from the server, and both states are compared as
 * text.
 */
#include "tests/ui/support/GameTest.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Guild.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pvp.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Login.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Trail.pb.h"
#include "server/Chores.h"
#include "server/Purse.h"
#include "tests/Places.h"
#include "tests/server/support/Evening.h"
#include "tests/ui/support/PlayerText.h"
#include "tests/ui/support/WithoutLessons.h"

using namespace engine;
using net::MainClient;
using player::PlayerData;

GameTest::GameTest(const std::string& situation) {
    BeginTheEvening();
    config::CfgMgr::Unload();
    config::LuaFunc::instance().Reload();
    server = std::make_unique<server::PracticeServer>(server::PracticeServer::Options{
        Folders::writable + "/server", Places::practice, situation});
    server->sellsAtOnce = true;
    server->onHeard = [this](const std::string& name) {
        if (name != "Ping" && name != "DyncLanguageR") heard.push_back(name);
    };
    server->onSend = [this](google::protobuf::Message& message) { return IsSent(message); };
    // The check is needed because the destructor drops the server while the engine is still there.
    engine.At(Stage::Input, &engine.Root(), [this] {
        if (server) server->Poll();
    });
    engine.Use<player::Pushes>();
    MainClient::instance().talked.Add(&engine.Root(), [] {
        EXPECT_FALSE(framework::FormPart::IsDrawing()) << "a drawing has sent something";
    });
    player::Screens::SetCurrent(&_gains);
    Connect();
}

// Clock and player are shared by the whole process, so they are reset here for the next test.
GameTest::~GameTest() {
    Clock::SetWallClock(nullptr);
    server.reset();
    player::PlayerData::ClearInstance();
    player::PlayerData::LoginPlayerID = 0;
}

void GameTest::Connect() {
    auto& connection = MainClient::instance();
    Routines::Start(&connection, connection.Connect("127.0.0.1", server->Port()));
    while (!connection.Connected()) {
        ::usleep(100);  // it happens on a thread of its own
        engine.Frame(0.001);
    }
    LogIn();
}

template <class Answer, class Request>
Answer GameTest::Ask(const Request& request) {
    Answer answer;
    bool isThere = false;
    auto& connection = MainClient::instance();
    connection.RequestMessage<Answer>(request, &connection, [&](const Answer& received) {
        answer = received;
        isThere = true;
    });
    // Waits for at most 1000 frames of a millisecond. Without an answer the test fails but goes on
    // with an empty one.
    for (int frame = 0; frame < 1000 && !isThere; ++frame) engine.Frame(0.001);
    EXPECT_TRUE(isThere) << Request::descriptor()->name() << " got no answer";
    return answer;
}

void GameTest::ExpectTheSameAfterALogin() {
    // What the server does by itself at a login has been told before it.
    server::Chore::DoAll(there());
    // The answer to the ping comes behind what was sent before it, so the client has heard all of
    // that when its state is taken.
    Ask<Msg::Pong>(Msg::Ping());
    const auto before = PlayerText(player());
    // These must be read before ClearInstance, which takes away what the client knew.
    const bool ladder = !player().pvp->LadderRankTop3.IsEmpty();
    const bool dragon = player().huntingBoss->HuntingInfo != nullptr;
    const bool mill = PlayerData::instance().guild->guildMillA != nullptr;
    Forms().trans_Cavans->SetActive(false);  // nobody is there to be shown
    player::PlayerData::ClearInstance();
    LogIn();
    AskAgain(ladder, dragon, mill);
    Forms().trans_Cavans->SetActive(true);
    EXPECT_THAT(Differences(before, PlayerText(player())), testing::IsEmpty());
}

// A login doesn't bring these three. Asking only for those known before keeps the two texts
// comparable.
void GameTest::AskAgain(bool ladder, bool dragon, bool mill) {
    if (ladder) Ask<Msg::GetLadderInfoA>(Msg::GetLadderInfoR());
    if (dragon) Ask<Msg::GetHuntingBossInfoA>(Msg::GetHuntingBossInfoR());
    if (mill) Ask<Msg::GuildMillA>(Msg::GuildMillR());
    heard.clear();
}

bool GameTest::IsSent(google::protobuf::Message& message) {
    if (!hasLessons) WithoutLessons(message);
    const auto name = message.GetDescriptor()->name();
    // Taking the entry out of the map makes a change count once. It comes before the delay, so an
    // answer that is held back has been changed already.
    if (auto change = _changes.extract(name)) change.mapped()(message);
    if (!_delayed.erase(name)) return true;
    auto& kept = _onTheirWay[name];
    // A copy is kept, since the message belongs to the sender. Returning false keeps it from being
    // sent now.
    kept.reset(message.New());
    kept->CopyFrom(message);
    return false;
}

void GameTest::Arrive(const std::string& answer) {
    auto message = _onTheirWay.extract(answer);
    // A failed ASSERT leaves only this method; the test itself goes on.
    ASSERT_TRUE(message) << answer << " isn't on its way";
    there().Push(*message.mapped());
    Settle();
}

std::string GameTest::Tip() {
    auto& canvas = *Forms().trans_Cavans;
    // The last child lies on top, so the newest tip is read. The canvas must have a child.
    auto text = canvas.Child(canvas.ChildCount() - 1)->Find("Text");
    return text ? text->Get<engine::Text>()->GetText() : "";
}

void GameTest::Have(const Msg::LootObject& thing) {
    server::Purse::Told told;
    server::Purse(there()).Give({thing}, &told);
    player().bag->GainObject(thing, Msg::EObjectSourceType_NULL, true);
}

// The change runs twice, first on the server's record and then on the client's, so it should set
// values and not rely on running once.
void GameTest::Know(const std::function<void(Msg::PlayerInfo&)>& change) {
    change(there().info);
    change(player::Change(player().PlayerInfo));
}

void GameTest::LogIn() {
    Msg::DeviceLoginNewR device;
    device.set_deviceid("test");
    Msg::PlayerLoginR login;
    // The first answer names the player, and the login proper needs his id. His data is set up
    // before his heroes.
    login.set_playerid(Ask<Msg::DeviceLoginNewA>(device).loginplayerid());
    player::PlayerData::LoginPlayerID = login.playerid();
    player().InitPlayerData(Ask<Msg::PlayerLoginA>(login));
    player().InitHeroList(Ask<Msg::GetHeroListA>(Msg::GetHeroListR()));
    Ask<Msg::GetPlayerDataA>(Msg::GetPlayerDataR());
    Ask<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR());
    Ask<Msg::GetFriendListA>(Msg::GetFriendListR());
    Ask<Msg::GetMailListA>(Msg::GetMailListR());
    Ask<Msg::GetCacheChatListA>(Msg::GetCacheChatListR());
    Ask<Msg::GetTrailInfoA>(Msg::GetTrailInfoR());
    Ask<Msg::GetActivityInfoA>(Msg::GetActivityInfoR());
    player().InitDataWhenEnterGame();
    // Guild data comes without being asked for here, so a member waits up to 1000 frames for it.
    if (player().PlayerInfo->guildid() != 0)
        for (int frame = 0; frame < 1000 && !PlayerData::instance().guild->guildAllA; ++frame)
            engine.Frame(0.001);
    // Tests then count only their own messages, not those of the login.
    heard.clear();
}
