// Somebody taps anywhere for hours, over a connection that fails, and always finds home.
// tests/README.md tells how to let him wander longer.
#include <gmock/gmock.h>

#include <cstdlib>

#include "boot/Follower.h"
#include "config/LanguageManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Text.h"
#include "engine/window/Window.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Wanderer.h"
#include "ui/hub/MainUIForm_New.h"

using namespace engine;

namespace {

int Setting(const char* name, int usual) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : usual;
}

struct Player {
    const char *situation, *channel;  // without one nobody sells anything or shows films
};

// From the start of the game until the player leaves it.
class Walk : public LoginTest {
 public:
    Walk(const Player& player, Wanderer& wanderer);
    int Go(int steps);  // how many he took

 private:
    void TestBody() override {}
    void Befall();
    void Disturb(const std::string& request);
    void GoHome();
    void CheckBeam();
    void CheckLog();
    void TakePicture();

    Wanderer& wanderer;
    double _asleep = 0;  // seconds
    bool _isDisturbed = false;
};

Walk::Walk(const Player& player, Wanderer& wanderer)
    : LoginTest(FreshFolder(), player.situation, player.channel), wanderer(wanderer) {
    Clock::SetWallClock([this, start = Clock::UtcNow() - Clock::RealTime()] {
        return start + Clock::RealTime() + _asleep;
    });
    server->onHeard = [this, usual = server->onHeard](const std::string& name) {
        usual(name);
        if (_isDisturbed) Disturb(name);
    };
}

int Walk::Go(int steps) {
    constexpr int KBetweenVisitsHome = 100;
    wanderer.Note("the game begins");
    client->Start();
    GoHome();
    for (int step = 1; step <= steps; ++step) {
        Befall();
        wanderer.DoSomething();
        Run(wanderer.dice.Between(0, 1));
        TakePicture();
        if (step % KBetweenVisitsHome == 0 || step == steps) GoHome();
        CheckLog();
        if (HasFailure() || engine.IsQuitting()) return step;
    }
    return steps;
}

void Walk::Befall() {
    switch (wanderer.dice.Below(400)) {
        case 0:
        case 1:
            wanderer.Note("  the connection is lost");
            return net::MainClient::instance().Disconnect(false);
        case 2:
            wanderer.Note("  hours pass");
            _asleep += 3600 * wanderer.dice.Between(1, 30);
            return;
        case 3:
            wanderer.Note("  something else is on the phone");
            engine.Pause(true);
            Run(wanderer.dice.Between(0, 60));
            return engine.Pause(false);
    }
}

// Some wishes are refused, some answers never come, some end the connection.
void Walk::Disturb(const std::string& request) {
    const int roll = wanderer.dice.Below(300);
    if (roll > 7 || !request.ends_with("R")) return;
    const auto answer = request.substr(0, request.size() - 1) + "A";
    const std::string trouble = roll == 7 ? "cut " : roll == 6 ? "withhold " : "refuse ";
    try {
        server->troubles.Add(trouble + answer + " ERR_LogicErr");
        wanderer.Note("  " + trouble + answer);
    } catch (const engine::Error&) {  // nothing that can be refused
    }
}

void Walk::GoHome() {
    _isDisturbed = false;
    server->troubles.Clear();
    bool isHome = false;
    double next = 0;
    boot::Follower newcomer;  // the guide lets nobody pass who does otherwise
    WaitUntil(
        "the way home",
        [&] {
            const bool isTaught = newcomer.Follow();
            if (isHome || isTaught || Clock::RealTime() < next) return isHome;
            next = Clock::RealTime() + 1;
            return isHome = engine.IsQuitting() || (wanderer.GoHome() && IsPlaying());
        },
        600);
    CheckBeam();
    _isDisturbed = true;
}

// The main screen tells what he has, unless something covers it by now.
void Walk::CheckBeam() {
    constexpr double KUntilLootHasLanded = 8;
    if (!engine.IsQuitting()) Run(KUntilLootHasLanded);
    const auto hub = framework::UIManager::instance().Get<ui::MainUIForm_New>();
    if (engine.IsQuitting() || !IsPlaying() || !hub || Scenes::Find("_UIMaskPanel")) return;
    const auto& info = *player::PlayerData::instance().PlayerInfo;
    EXPECT_EQ(hub->Need<Text>("Gold/Text")->GetText(), framework::Number(info.money()));
    EXPECT_EQ(hub->Need<Text>("Diamonds/Text")->GetText(), std::to_string(info.vrmb()));
}

// The phone's own sheets may be answered at any time, also on the way back to the server, and what
// begins a moment after a tap may meet that, too.
void Walk::CheckLog() {
    const auto isUsual = [](const std::string& line) {
        return line.find("doesn't answer") != line.npos ||
               line.ends_with("R before the login: not sent");
    };
    for (auto& line : log.Take())
        if (!isUsual(line)) ADD_FAILURE() << "log: " << line;
}

// Of each screen that is new to him.
void Walk::TakePicture() {
    const auto before = wanderer.seen;
    wanderer.LookAround();
    const char* folder = std::getenv("PICTURES");
    if (!folder || before.size() == wanderer.seen.size()) return;
    using config::LanguageManager;
    if (const int language = Setting("LANGUAGE", 0)) {
        LanguageManager::instance().LanguageType = LanguageManager::TLanguageType(language);
        framework::UIManager::instance().RefreshLanguage();
    }
    Run(1.2);
    std::string name;
    for (auto& form : wanderer.seen)
        if (!before.contains(form)) name += (name.empty() ? "" : "+") + form;
    Window window({"Test", Setting("WIDTH", 1080), Setting("HEIGHT", 1920), true});
    window.Frame(0);
    Run(0.2);  // forms follow its shape
    window.Frame(0);
    window.SavePicture(folder + ("/" + name) + ".png");
}

struct RandomTapsTest : testing::TestWithParam<Player> {};

}  // namespace

TEST_P(RandomTapsTest, LeadNowhereWithoutAWayHome) {
    const int seed = Setting("SEED", 1), steps = Setting("STEPS", 400);
    Random::Seed(static_cast<uint64_t>(seed));
    Wanderer wanderer(static_cast<uint64_t>(seed));
    for (int step = 0; step < steps && !HasFailure();)
        step += Walk(GetParam(), wanderer).Go(steps - step);
    if (HasFailure()) std::printf("His last steps:%s\n", wanderer.LastSteps().c_str());
    if (!std::getenv("STEPS")) return;
    std::printf("%zu forms:", wanderer.seen.size());
    for (auto& form : wanderer.seen) std::printf(" %s", form.c_str());
    std::printf("\n");
}

INSTANTIATE_TEST_SUITE_P(Of, RandomTapsTest,
                         testing::Values(Player{"newcomer", ""}, Player{"veteran", "KesTova"},
                                         Player{"collector", "Tarn"}),
                         [](auto& info) { return std::string(info.param.situation); });
