/*
 * Runs a client and its practice server in one thread and moves both on by frames. The constructor
 * points the global folders, clock and settings at a folder of the test before it creates the
 * server, whose settings file the client then reads; the destructor resets the singletons and
 * deletes the folder. Waiting, running and logging in come down to Step, which runs a frame and
 * then polls the server. What the server hears is gathered in a list that Step and the failure
 * messages read.
 */
#include "tests/boot/support/LoginTest.h"

#include <unistd.h>

#include "battle/FightManager.h"
#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "config/LuaFunc.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/FightState.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "resources/Asset.h"
#include "tests/Places.h"
#include "tests/ui/support/PlayerText.h"
#include "tests/ui/support/WithoutLessons.h"

using namespace engine;
using framework::UIManager;
using net::MainClient;

namespace {

constexpr double KFrame = 1 / 30.0;

}  // namespace

// Of another name each time: the player's settings are read anew when the folder changes.
std::string LoginTest::FreshFolder() {
    static int count = 0;
    // The process number keeps simultaneous runs apart, the count keeps the tests of one process
    // apart.
    auto folder = testing::TempDir() + "login_test." + std::to_string(::getpid()) + "." +
                  std::to_string(++count);
    Files::Remove(folder);
    return folder;
}

LoginTest::LoginTest() : LoginTest(FreshFolder()) {}

LoginTest::LoginTest(const std::string& folder, const std::string& newcomer,
                     const std::string& channel) {
    Folders::builtIn = Places::assets;
    Folders::writable = folder + "/data";
    Folders::cache = folder + "/cache";
    config::LuaFunc::instance().Reload();
    Assets::AddSource(FolderSource(Places::assets));

    // What the server does by itself comes at the game's pace, too, and no day ends in the middle.
    constexpr double KMorning = 1'798'862'400;
    // Ten seconds of frames move this clock by ten seconds, however long they really take.
    Clock::SetWallClock(
        [start = KMorning - Clock::RealTime()] { return start + Clock::RealTime(); });

    config::XPlayerPrefs::instance().IsStoryWatched = true;  // or each login waits for its reader

    server = std::make_unique<server::PracticeServer>(
        server::PracticeServer::Options{folder + "/server", Places::practice, newcomer});
    server->onHeard = [this](const std::string& name) {
        // A heartbeat at the end of the list would hide a download from Step, which looks at the
        // last name.
        if (name != "Ping" && name != "DyncLanguageR") heard.push_back(name);
    };
    server->onSend = [this](google::protobuf::Message& message) {
        // Asked at each message, so a derived constructor can still set it after this one has run.
        if (!hasLessons) WithoutLessons(message);
        return true;
    };
    const auto settings = folder + "/client.settings";
    Files::Write(settings, server->ClientSettings());
    std::vector<std::string> more;
    if (!channel.empty())
        more = {"Channel " + channel, "IsLoginBySDK true",
                "PracticePlatform " + server->WebAddress()};
    client = std::make_unique<boot::Client>(settings, more);
}

LoginTest::~LoginTest() {
    Clock::SetWallClock(nullptr);
    player::PlayerData::ClearInstance();
    config::GameConfigManager::instance() = {};
    config::LanguageManager::ClearInstance();  // which may be writing texts into the folder
    Assets::ClearSources();
    // The writable folder is folder/data, so its parent takes the cache, the server's data and the
    // client's settings along.
    Files::Remove(Folders::writable + "/..");
}

void LoginTest::EnterLoginScene() {
    engine.Root().AddChild("Asset")->Add<resources::Asset>();
    Scenes::Load("LoginScene");
}

void LoginTest::LogIn() {
    EnterLoginScene();
    WaitUntil("the main screen", [&] { return IsPlaying(); });
}

// Connecting and downloading happen on threads of their own, whose time isn't ours.
void LoginTest::Step() {
    auto& connection = MainClient::instance();
    const bool isConnecting = connection.HasTransport() && !connection.Connected();
    const bool isFetching = !heard.empty() && heard.back().find('.') != std::string::npos;
    // The sleep gives those threads real time. While connecting, the frame is a mere millisecond,
    // so that the engine's clock, and the deadlines measured by it, hardly move.
    if (isConnecting || isFetching) ::usleep(100);
    engine.Frame(isConnecting ? 0.001 : KFrame);
    server->Poll();
}

void LoginTest::WaitUntil(std::string_view what, const std::function<bool()>& isSo,
                          double seconds) {
    // At 30 frames a second, 120 seconds are about 3600 frames. The condition is asked once more
    // after the loop, and a failed assertion leaves this function but not its caller.
    const double end = Clock::RealTime() + seconds;
    while (!isSo() && Clock::RealTime() < end) Step();
    ASSERT_TRUE(isSo()) << what << " didn't come; heard " << Heard();
}

void LoginTest::Run(double seconds) {
    const double end = Clock::RealTime() + seconds;
    while (Clock::RealTime() < end) Step();
}

void LoginTest::AnswerUntilPlaying() {
    WaitUntil(
        "the main screen",
        [&] {
            AnswerDialogs();
            return IsPlaying();
        },
        400);
}

void LoginTest::ExpectTheSameAfterALogin() {
    const auto& known = player::PlayerData::instance();
    const bool ladder = !known.pvp->LadderRankTop3.IsEmpty();
    const bool dragon = known.huntingBoss->HuntingInfo != nullptr;
    // A text, not a reference: the data behind it changes with the login.
    const auto before = PlayerText(known);
    MainClient::instance().Disconnect(true);
    AnswerUntilPlaying();
    // Asked for again just where they were known before, so that both texts have the same to show.
    if (ladder) MainClient::instance().WriteMsg(Msg::GetLadderInfoR());
    if (dragon) MainClient::instance().WriteMsg(Msg::GetHuntingBossInfoR());
    Run(1);
    for (auto& line : Differences(before, PlayerText(player::PlayerData::instance())))
        if (line.find("PlayerInfo: copy {") == line.npos &&
            !line.starts_with("only after the login: ChatMap"))
            ADD_FAILURE() << line;
}

const char* LoginTest::OpenDialog() {
    for (auto form : {"DialogPromptUI", "DialogNetDisconnectUI", "DialogLoginErrUI"})
        if (IsOpen(form)) return form;
    return nullptr;
}

void LoginTest::AnswerDialogs() {
    auto name = OpenDialog();
    if (!name) return;
    auto dialog = UIManager::instance().InSight(name);
    // Until the dialog stands still nothing is clicked or noted; a later frame tries again.
    if (dialog->IsOpening() || dialog->IsClosing()) return;
    dialogs.push_back(name);
    Finger().Click(std::string(name) + "/ObjectBg/BtnConfirm");
}

bool LoginTest::IsPlaying() {
    // The main form alone isn't enough: a loading screen, a login attempt, a dialog or a lost
    // connection each rule it out.
    return IsOpen("MainUIForm_New") && !UIManager::instance().ui_Loading->Host().IsActive() &&
           MainClient::instance().Connected() && !Scenes::Find("LoginAttempt") && !OpenDialog() &&
           player::IsIdling(battle::FightManager::instance().fs);
}

void LoginTest::Fell(battle::Side& side) {
    // The side is held by reference until the step ends, so it must live that long.
    side.fight.steps.AtEnd([&side] {
        for (auto unit : battle::Heroes(side.Units())) unit->health.Die(false);
    });
}

bool LoginTest::IsOpen(const char* form) {
    auto found = UIManager::instance().InSight(form);
    return found && found->Host().IsShown();
}

std::string LoginTest::Heard() const {
    std::string all;
    for (auto& name : heard) all += (all.empty() ? "" : " ") + name;
    return all;
}
