#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstring>

#include "engine/core/Engine.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "net/Connecting.h"
#include "net/MainClient.h"
#include "proto/Login.pb.h"
#include "proto/Notices.pb.h"
#include "server/PracticeServer.h"

using namespace engine;
using net::MainClient;
using server::PracticeServer;
using testing::HasSubstr;

namespace {

struct ServerTest : testing::Test {
    ServerTest() {
        Log::SetSilent(true);
        Folders::builtIn = ASSETS;
        Folders::writable = home;
        Files::Remove(home);
        Begin();
    }
    ~ServerTest() override {
        Log::SetSilent(false);
        Files::Remove(home);
    }
    void Begin(const std::string& newcomer = "newcomer") {
        server.reset();  // writes its players
        server =
            std::make_unique<PracticeServer>(PracticeServer::Options{home, PRACTICE, newcomer});
        Routines::Start(&engine.Root(),
                        MainClient::instance().Connect("127.0.0.1", server->Port()));
        WaitUntil([] { return MainClient::instance().Connected(); });
    }
    void WaitUntil(const std::function<bool()>& isSo) {
        for (int i = 0; i < 5000 && !isSo(); ++i) {
            engine.Frame(0.001);
            server->Poll();
            ::usleep(100);
        }
        ASSERT_TRUE(isSo());
    }
    template <class Answer>
    Answer Ask(const google::protobuf::Message& question) {
        Answer answer;
        auto request = MainClient::instance().RequestMessage<Answer>(
            question, &engine.Root(), [&](const Answer& came) { answer = came; });
        WaitUntil([&] { return request.IsAnswered(); });
        return answer;
    }
    Msg::PlayerLoginA LogIn(const std::string& device, int64_t player = 0) {
        Msg::DeviceLoginNewR who;
        who.set_deviceid(device);
        auto account = Ask<Msg::DeviceLoginNewA>(who);
        Msg::PlayerLoginR login;
        login.set_playerid(player ? player : account.loginplayerid());
        return Ask<Msg::PlayerLoginA>(login);
    }

    // As a browser or curl would.
    std::string Order(const std::string& path, const std::string& words) {
        return SendToWebPort("POST /" + path + " HTTP/1.1\r\nContent-Length: " +
                             std::to_string(words.size()) + "\r\n\r\n" + words);
    }
    // The answer; none when the server ends the connection.
    std::string SendToWebPort(const std::string& request) {
        const auto port = std::stoi(server->WebAddress().substr(std::strlen("http://127.0.0.1:")));
        const int socket = net::ConnectTo("127.0.0.1", port);
        EXPECT_GT(::send(socket, request.data(), request.size(), 0), 0);
        char answer[1000];
        ssize_t size = -1;
        WaitUntil([&] {
            if (size < 0) size = ::recv(socket, answer, sizeof answer, MSG_DONTWAIT);
            return size >= 0;
        });
        ::close(socket);
        return {answer, static_cast<size_t>(size)};
    }

    const std::string home = testing::TempDir() + "server_test." + std::to_string(::getpid());
    Engine engine;
    std::unique_ptr<PracticeServer> server;
};

}  // namespace

TEST_F(ServerTest, KeepsWhatAPlayerDoesAndLetsNobodyElseIn) {
    auto first = LogIn("my phone").playerinfo();
    Msg::SyncBattleSpeed speed;
    speed.set_battlespeed(2);
    MainClient::instance().WriteMsg(speed);
    LogIn("my phone");  // the notice has arrived

    Begin("veteran");
    auto again = LogIn("my phone").playerinfo();
    EXPECT_EQ(again.id(), first.id());
    EXPECT_EQ(again.battlespeed(), 2);
    EXPECT_EQ(LogIn("another phone", first.id()).err(), Msg::ERR_PlayerData);
    EXPECT_EQ(LogIn("another phone").playerinfo().level(), 42);
}

TEST_F(ServerTest, TakesOrdersWhileItRuns) {
    LogIn("my phone");
    std::string text;
    MainClient::instance().RegisterOpFunc<Msg::NotifyNewNotice>(
        &engine.Root(),
        [&](const Msg::NotifyNewNotice& push) { text = push.noticemap(0).value(); });
    EXPECT_NE(Order("push/NotifyNewNotice", R"(noticeMap { key: "a" value: "b" })").find("200"),
              std::string::npos);
    WaitUntil([&] { return text == "b"; });
    EXPECT_NE(Order("push/NoSuchMessage", "").find("400"), std::string::npos);
}

TEST_F(ServerTest, GoesOnAfterWebRequestsThatMakeNoSense) {
    for (auto request : {"x\r\n\r\n", "\r\n\r\n", "GET\r\n\r\n", "GET ? HTTP/1.1\r\n\r\n"})
        EXPECT_EQ(SendToWebPort(request), "") << request;
    EXPECT_NE(Order("trouble", "cut Ping").find("200"), std::string::npos);
}

// In place of a player whom it leaves out, a newcomer would get his number and his file.
TEST_F(ServerTest, DoesntStartWithoutAPlayerThatItHas) {
    LogIn("my phone");
    server.reset();
    const auto file = home + "/players/100001.txt";
    const auto sound = Files::Read(file).value();
    auto replaced = [&](const std::string& part, const std::string& other) {
        return std::string(sound).replace(sound.find(part), part.size(), other);
    };
    for (auto& [damaged, fault] : std::map<std::string, std::string>{
             {"", "line 1: names no device"},
             {replaced("device", "divice"), "line 1: belongs to no part"},
             {replaced("[info]", "[inof]"), "line 3: a player has no such part"},
             {replaced("[info]", "info]"), "line 3: belongs to no part"},
             {replaced("id: 100001", "id: 100010"), "holds player 100010"},
             {replaced("id: 100001", "id 100001"), "PlayerInfo, line 4"},
             {replaced("copyID: 101", "copyId: 101"), "PlayerInfo, line"}}) {
        Files::Write(file, damaged);
        try {
            Begin();
            ADD_FAILURE() << "started, in spite of " << fault;
        } catch (const Error& error) {
            EXPECT_THAT(error.what(), HasSubstr(file));
            EXPECT_THAT(error.what(), HasSubstr(fault));
        }
        EXPECT_EQ(Files::Read(file), damaged);
    }
    Files::Write(file, sound);
    Begin();
    EXPECT_EQ(LogIn("my phone").playerinfo().id(), 100001);
}
