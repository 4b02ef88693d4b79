/*
 * Runs a practice server and the game's own client in one thread, for tests that talk over real
 * sockets. Begin starts the server and connects; Ask sends a question and waits for its answer;
 * the web methods use a plain socket of their own. All of them wait through WaitUntil, which gives
 * engine and server a turn each, so a test that waited in another way would stop both.
 */
#pragma once

#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <cstring>

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "net/Connecting.h"
#include "net/MainClient.h"
#include "proto/Login.pb.h"
#include "server/PracticeServer.h"
#include "tests/Places.h"
#include "tests/server/support/Evening.h"

using namespace engine;
using net::MainClient;
using server::PracticeServer;

// A practice server of its own, and a bare connection to it.
struct ServerTest : testing::Test {
    ServerTest() {
        Log::SetSilent(true);
        Folders::builtIn = Places::assets;
        Folders::writable = home;
        // What an earlier run left goes before Begin, or its players would be loaded into this
        // test.
        Files::Remove(home);
        config::LuaFunc::instance().Reload();
        BeginTheEvening();
        Begin();
    }
    ~ServerTest() override {
        // The clock and the log's silence belong to the whole process and would otherwise pass to
        // the next test.
        Clock::SetWallClock(nullptr);
        Log::SetSilent(false);
        Files::Remove(home);
    }
    // Can be called again in a test to restart the server on the same home folder. The old server
    // has to be gone before the new one is made, since it saves its players as it goes.
    void Begin(const std::string& newcomer = "newcomer") {
        server.reset();  // writes its players
        server = std::make_unique<PracticeServer>(
            PracticeServer::Options{home, Places::practice, newcomer});
        // Connect is a routine: it moves on with the frames that WaitUntil runs, not in this call.
        Routines::Start(&engine.Root(),
                        MainClient::instance().Connect("127.0.0.1", server->Port()));
        WaitUntil([] { return MainClient::instance().Connected(); });
    }
    // Gives up after ten seconds. A failed ASSERT leaves just this function, so the caller goes on
    // after it.
    void WaitUntil(const std::function<bool()>& isSo) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!isSo() && std::chrono::steady_clock::now() < end) {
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
        // The callback writes to a local of this call, so the wait must come before the return.
        WaitUntil([&] { return request.IsAnswered(); });
        return answer;
    }
    Msg::PlayerLoginA LogIn(const std::string& device, int64_t player = 0) {
        Msg::DeviceLoginNewR who;
        who.set_deviceid(device);
        auto account = Ask<Msg::DeviceLoginNewA>(who);
        Msg::PlayerLoginR login;
        // With player 0 the account's own choice is taken; another number asks for that player.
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
        // -1 stands for nothing yet and 0 for a connection that was ended, which gives an empty
        // text. One successful read ends the wait, so an answer is cut at 1000 bytes.
        ssize_t size = -1;
        WaitUntil([&] {
            if (size < 0) size = ::recv(socket, answer, sizeof answer, MSG_DONTWAIT);
            return size >= 0;
        });
        ::close(socket);
        return {answer, static_cast<size_t>(size)};
    }

    // What the server knows of the only player.
    server::Player& There() { return *server->players.Find(100001); }

    // The process id keeps test programs that run side by side out of each other's folders.
    const std::string home = testing::TempDir() + "server_test." + std::to_string(::getpid());
    Engine engine;
    std::unique_ptr<PracticeServer> server;
};
