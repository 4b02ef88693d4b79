#pragma once

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "boot/Client.h"
#include "engine/core/Engine.h"
#include "server/PracticeServer.h"
#include "tests/framework/support/TestLog.h"

namespace battle {
class Side;
}

// The client against the practice server over real sockets, both in this thread and without a
// display. The engine's clock runs as fast as the frames come.
class LoginTest : public testing::Test {
 protected:
    LoginTest();
    static std::string FreshFolder();
    // With what lies there: data and cache of the client, the server's folder; and with another
    // player than a newcomer, one of content/practice/players.
    // With a channel, KesTova or Tarn, its services are played too.
    explicit LoginTest(const std::string& folder, const std::string& newcomer = "newcomer",
                       const std::string& channel = "");
    ~LoginTest() override;

    // As the boot scene leaves it, without its waits.
    void EnterLoginScene();
    // The login scene up to the main screen, on a sound server.
    void LogIn();
    // Frames until it is so; a failure after so many seconds of the engine's clock.
    void WaitUntil(std::string_view what, const std::function<bool()>& isSo, double seconds = 120);
    void Run(double seconds);
    // What he has is what the next start of the game shows. Only his campaign and the others' talk
    // go on.
    void ExpectTheSameAfterALogin();
    // Until he plays, with a player who answers each dialog by its main button.
    void AnswerUntilPlaying();
    void AnswerDialogs();  // once, in this frame
    bool IsPlaying();      // the squad fights, connected, and nothing under way
    bool IsOpen(const char* form);
    const char* OpenDialog();  // its name, or null
    // All units of a side, as the step ends.
    static void Fell(battle::Side& side);
    // Messages and downloads that the client asked for, without heartbeats.
    std::string Heard() const;

    void Step();

    TestLog log;  // from the first to the last line
    std::unique_ptr<server::PracticeServer> server;
    engine::Engine engine;
    std::unique_ptr<boot::Client> client;
    // The guide's lessons are over, unless a test wants them. Counts from the next login on.
    bool hasLessons = false;
    std::vector<std::string> heard;
    std::vector<std::string> dialogs;  // that the player answered
};
