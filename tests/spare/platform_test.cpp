/*
 * Tests the wrappers around services of the phone: linked accounts, the game service, screen
 * recording and rewarded films. The platform's side is played by local classes that register
 * themselves as current in their constructors, so they must exist before the wrapper is used. They
 * answer through callbacks, either at once or when the test says so, which lets it check repeated
 * and failed requests.
 */
#include <gmock/gmock.h>

#include "spare/AdMobScript.h"
#include "spare/GameCenterPlugin.h"
#include "spare/KestovaSdkIos.h"
#include "spare/ReplayKitManager.h"
#include "spare/ShareSdkMediater.h"
#include "tests/framework/support/FormTest.h"

using namespace spare;
using testing::ElementsAre;

struct PlatformTest : FormTest {};

TEST_F(PlatformTest, ALinkedAccountStaysUntilItIsTakenAway) {
    ShareSdkMediater social;
    // Without the test flag Login links nothing; with it a fixed test name appears.
    social.Login();
    EXPECT_FALSE(social.IsLogin());
    social.is_fb_test = true;
    social.Login();
    EXPECT_TRUE(social.IsLogin());
    EXPECT_EQ(social.GetFBLoginName(), "facebooknameaaa");
    social.LogOut();
    EXPECT_FALSE(social.IsLogin());
    EXPECT_EQ(social.GetFBLoginName(), "");
}

TEST_F(PlatformTest, TheGameServiceIsAskedOnceAtATimeAndWantsNameAndId) {
    struct Service : SocialPlatform {
        Service() { SetCurrent(this); }
        bool IsAuthenticated() const override { return isIn; }
        std::string UserName() const override { return name; }
        std::string UserId() const override { return "7"; }
        // Keeps the callback and doesn't call it, so the first request stays open while the second
        // LoginIn comes.
        void Authenticate(engine::Callback<bool> ended) override {
            ++asked;
            answer = ended;
        }
        bool isIn = false;
        int asked = 0;
        std::string name;
        engine::Callback<bool> answer;
    } service;
    GameCenterPlugin plugin;
    std::vector<bool> results;
    plugin.GCLoginResult = {&plugin, [&](bool success) { results.push_back(success); }};
    plugin.LoginIn();
    plugin.LoginIn();
    EXPECT_EQ(service.asked, 1);
    // The service reports success, but it isn't authenticated and has no name, so the login still
    // counts as failed.
    service.answer(true);
    EXPECT_THAT(results, ElementsAre(false)) << "nobody without a name";
    service.isIn = true;
    service.name = "Ash";
    // Now the user is already signed in, so true arrives without the test giving another answer.
    plugin.LoginIn();
    EXPECT_THAT(results, ElementsAre(false, true));
    EXPECT_EQ(plugin.GetUid(), "7");
}

TEST_F(PlatformTest, ARecordingTellsItsStartExceptTheFirstAfterAnError) {
    struct Recorder : ReplayKitBridge {
        Recorder() { SetCurrent(this); }
        // Sets the flag before the callback, so whoever is told already sees the new state. The
        // callback runs inside the call, so the manager gets its answer before StartRecording
        // returns.
        void StartRecording() override { isRecording = true, onStartRecordingCallback(""); }
        void StopRecording() override { isRecording = false, onStopRecordingCallback(); }
        // The assignment is meant: it notes the call and returns true.
        bool PresentPreviewView() override { return isPreviewed = true; }
        bool IsScreenRecorderAvailable() const override { return true; }
        bool IsRecording() const override { return isRecording; }
        bool isRecording = false, isPreviewed = false;
    } recorder;
    struct Ear : engine::Tracked {
        void Start() { heard.push_back("start"); }
        void Stop() { heard.push_back("stop"); }
        void Fail() { heard.push_back("error"); }
        std::vector<std::string> heard;
    } ear;
    auto& bus = framework::UINotificationCenter::Instance();
    bus.AddEventHandler(framework::NotificationMsg::ReplaykitStart, &ear, &Ear::Start);
    bus.AddEventHandler(framework::NotificationMsg::ReplaykitStop, &ear, &Ear::Stop);
    bus.AddEventHandler(framework::NotificationMsg::ReplaykitLiveError, &ear, &Ear::Fail);

    auto& manager = ReplayKitManager::instance();
    // A stop with nothing running and a second start during a recording must tell nothing, so four
    // presses give one start and one stop.
    manager.OnPressStopRecordingButton();
    manager.OnPressStartRecordingButton();
    manager.OnPressStartRecordingButton();
    manager.OnPressStopRecordingButton();
    EXPECT_TRUE(recorder.isPreviewed);
    // The exchange empties the list, so the second half is checked on its own.
    EXPECT_THAT(std::exchange(ear.heard, {}), ElementsAre("start", "stop"));
    recorder.onStopRecordingWithErrorCallback("full");
    // The first start after an error is silent, though its stop is told; the start after that is
    // told again.
    manager.OnPressStartRecordingButton();
    manager.OnPressStopRecordingButton();
    manager.OnPressStartRecordingButton();
    EXPECT_THAT(ear.heard, ElementsAre("error", "stop", "start"));
}

TEST_F(PlatformTest, AFilmOfAFurtherNetworkPaysOnceForAReward) {
    AdMobScript films;
    int gifts = 0;
    films.CompleteCallback = [&] { ++gifts; };
    // A film closed before the reward pays nothing. With the flag set, the first close pays and
    // uses it up, so the second adds nothing.
    films.HandleRewardBasedVideoClosed();
    EXPECT_EQ(gifts, 0);
    films.IsReWard = true;
    films.HandleRewardBasedVideoClosed();
    films.HandleRewardBasedVideoClosed();
    EXPECT_EQ(gifts, 1);
}
