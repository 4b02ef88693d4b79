/*
 * Looks at the login from the server's side. The first test compares the requests in their order
 * and follows the loading bar up to the main scene. The second replaces the server with a bare
 * socket to read the first bytes that the client sends. The third pushes a message in the middle
 * of the login and expects the player's data to have it at the end.
 */
#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

#include "config/GameConfigManager.h"
#include "engine/core/Scenes.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using framework::UIManager;
using net::MainClient;
using player::PlayerData;

TEST_F(LoginTest, AsksForEverythingInItsOrderAndEntersTheMainScene) {
    std::vector<int> targets;
    EnterLoginScene();
    WaitUntil("the main screen", [&] {
        const int target = static_cast<int>(UIManager::instance().ui_Loading->LoadingMax);
        // Notes a target only when it changes, as seen at each poll.
        if (targets.empty() || targets.back() != target) targets.push_back(target);
        return IsPlaying();
    });
    EXPECT_EQ(Heard(),
              "ResourceUpdateZipCheckR VersionCheckR DeviceLoginNewR TableCheckR PlayerLoginR "
              "GetHeroListR GetPlayerDataR GetPVPBattleInfoR GetFriendListR GetMailListR "
              "GetCacheChatListR GetTrailInfoR GetActivityInfoR");
    EXPECT_THAT(targets, testing::IsSupersetOf({10, 20, 25, 30, 49, 50, 51, 52, 53, 54, 55, 56, 58,
                                                71, 72, 73, 100}));
    // Checks the order only up to the first 73.
    EXPECT_TRUE(std::is_sorted(targets.begin(), std::find(targets.begin(), targets.end(), 73)));
    EXPECT_EQ(Scenes::ActiveName(), "LanternWood");
    EXPECT_EQ(PlayerData::instance().PlayerInfo->id(), 100001);
}

// Seen by a server that answers nothing: both questions in one frame of the game, 564 before 38.
TEST_F(LoginTest, TheFirstTwoQuestionsGoOutTogether) {
    auto& build = config::GameConfigManager::instance();
    build.MainVersion = 1, build.MinorVersion = 2, build.BuildVersion = 300;
    const int listening = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
    socklen_t size = sizeof address;
    ASSERT_EQ(::bind(listening, reinterpret_cast<sockaddr*>(&address), size), 0);
    ::listen(listening, 1);
    ::getsockname(listening, reinterpret_cast<sockaddr*>(&address), &size);
    // Binding to port 0 lets the system choose a free one, which is read back and must be set
    // before the login begins.
    build.Port = ntohs(address.sin_port);

    EnterLoginScene();
    WaitUntil("the connection", [] { return MainClient::instance().Connected(); });
    const int peer = ::accept(listening, nullptr, nullptr);
    std::string heard(100, 0);
    ssize_t count = -1;
    while (count < 0) {
        Step();
        // Must not block: the client runs in this same thread and sends only while it is stepped.
        // The first read that brings anything is compared whole, so both questions have to be in
        // it.
        count = ::recv(peer, heard.data(), heard.size(), MSG_DONTWAIT);
    }
    heard.resize(count);
    // The length is given because the text contains zero bytes, at which it would otherwise end.
    EXPECT_EQ(heard, std::string("\x02\x00\x34\x02"
                                 "\x0E\x00\x26\x00"
                                 "\x08\x01\x10\x02\x18\xAC\x02\x22\x03vex",
                                 20));
    ::close(peer);
    ::close(listening);
}

TEST_F(LoginTest, HearsOfTheGuildFromThePlayersLoginOn) {
    // The former listener is kept and still called, so its work goes on.
    auto note = server->onHeard;
    server->onHeard = [&](const std::string& name) {
        note(name);
        Msg::GuildApplyNum push;
        push.set_apply_num(3);
        // This request follows directly on the player's login, so the guild has to take messages
        // long before the last answers are in.
        if (name == "GetHeroListR") server->Push(push);
    };
    LogIn();
    EXPECT_EQ(PlayerData::instance().guild->guildApplyNum, 3);
}
