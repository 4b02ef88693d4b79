#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/ChannelReports.h"
#include "player/Reports.h"
#include "sdk/SdkBase.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using config::GameConfigManager;

namespace {

using Notes = std::vector<std::string>;

// With answersAtOnce the result comes from inside Login(); otherwise the client hangs in the login
// until a test calls Answer(). The count in asked tells a test that a further request has come.
struct Accounts : sdk::SdkBase {
    std::string GetUid() const override { return "uid-7"; }
    std::string GetName() const override { return "Tester"; }
    void Login() override {
        ++asked;
        if (answersAtOnce) Answer(true);
    }
    void Answer(bool success) { LoginResult(success); }
    int asked = 0;
    bool answersAtOnce = false;
};

// What both kinds of service hear, in one row.
struct Services : player::ChannelReports, player::Reports {
    void Login(const std::string& account) override { notes.push_back("login " + account); }
    void Logout() override { notes.push_back("logout"); }
    void AdservingRegister(int32_t id) override { notes.push_back(Number("register", id)); }
    void AdservingLogin(int32_t id) override { notes.push_back(Number("ad login", id)); }
    void OnRangersRegister() override { notes.push_back("rangers register"); }
    void OnRangersLogin() override { notes.push_back("rangers login"); }
    // Funnel steps are kept apart from the other notes, so a test can compare each row by itself.
    void SendEvent(const player::FunnelStep& step) override { steps.emplace_back(step.value); }
    void LoginReport() override { notes.push_back("report"); }
    // Keeps the name and drops the values; a test that cares about values would have to store them
    // here.
    void SendEvent(std::string_view name, const std::vector<Value>&) override {
        notes.emplace_back(name);
    }
    // The leading "=" tells a property from an event in the same row.
    void SendUserSet(std::string_view property, const Value&) override {
        notes.push_back("=" + std::string(property));
    }
    static std::string Number(const std::string& name, int32_t id) {
        return name + " " + std::to_string(id);
    }
    // Joins the notes with blanks and empties them, so a call returns what came since the last
    // one: "logout" and "=device_id" become "logout =device_id".
    std::string Take() {
        std::string row;
        for (auto& note : std::exchange(notes, {})) row += (row.empty() ? "" : " ") + note;
        return row;
    }
    Notes notes;
    Notes steps;
};

struct ChannelTest : LoginTest {
    ChannelTest() {
        sdk::SdkBase::SetCurrent(&accounts);
        player::ChannelReports::SetCurrent(&services);
        player::Reports::SetCurrent(&services);
        build.IsLoginBySDK = true;
    }
    // Returns while the request is still open, unless answersAtOnce is set, so a test can answer,
    // refuse or let time pass.
    void AskChannel() {
        EnterLoginScene();
        WaitUntil("the channel's login", [&] { return accounts.asked == 1; });
    }
    void Play() {
        WaitUntil("the main screen", [&] { return IsPlaying(); });
    }
    // The maker's players agree to the terms first.
    void Agree() {
        auto& loading = *framework::UIManager::instance().ui_Loading;
        WaitUntil("the terms", [&] { return loading.userAgreementNode->IsActive(); });
        loading.userAgreementToggle->SetOn(true);
        loading.StartGameBtn->Click();
        Play();
    }
    // Searches the names of the messages heard so far, wherever in the row they stand.
    bool HasAsked(const char* message) {
        return std::find(heard.begin(), heard.end(), message) != heard.end();
    }
    GameConfigManager& build = GameConfigManager::instance();
    Accounts accounts;
    Services services;
};

}  // namespace

TEST_F(ChannelTest, AnAccountLogsIn) {
    AskChannel();
    accounts.Answer(true);
    accounts.Answer(false);  // the first answer counts
    Play();
    EXPECT_TRUE(HasAsked("AccountLoginNewR"));
    EXPECT_FALSE(HasAsked("DeviceLoginNewR"));
}

TEST_F(ChannelTest, ThePublishersGuestsPlayByDevice) {
    AskChannel();
    accounts.Answer(false);
    Play();
    EXPECT_TRUE(HasAsked("DeviceLoginNewR"));

    // From now on he isn't asked again.
    server->troubles.Add("cut Ping");
    // The client goes on playing until it notices the cut. Without this wait the next line could
    // be satisfied by the old connection.
    WaitUntil("the loss", [&] { return !IsPlaying(); });
    AnswerUntilPlaying();
    // Still 1: the way back went by device, without the SDK.
    EXPECT_EQ(accounts.asked, 1);
}

TEST_F(ChannelTest, TheMakersPlayersTryAgain) {
    build.Channel = GameConfigManager::Tarn;
    AskChannel();
    accounts.Answer(false);
    // The maker's channel has no guests: a refusal leads to a question, and confirming it starts
    // the SDK's login anew.
    WaitUntil("the question", [&] { return IsOpen("DialogPromptUI"); });
    Run(1);
    Finger().Click("DialogPromptUI/ObjectBg/BtnConfirm");
    WaitUntil("another login", [&] { return accounts.asked == 2; });
    accounts.Answer(true);
    Agree();
    EXPECT_TRUE(HasAsked("AccountLoginNewR"));
}

TEST_F(ChannelTest, PlayersMayTakeTheirTimeInAReconnectToo) {
    build.Channel = GameConfigManager::Tarn;
    accounts.answersAtOnce = true;
    EnterLoginScene();
    Agree();
    // The first login went through at once; from here on the SDK keeps the client waiting, as a
    // player would who takes his time.
    accounts.answersAtOnce = false;
    auto answer = [&](const char* dialog) {
        WaitUntil(dialog, [&] { return IsOpen(dialog); });
        Run(1);
        Finger().Click(std::string(dialog) + "/ObjectBg/BtnConfirm");
    };
    server->troubles.Add("cut Ping");
    answer("DialogPromptUI");
    WaitUntil("the channel's login", [&] { return accounts.asked == 2; });
    // A minute inside the SDK's login must not count as a lost connection.
    Run(60);
    EXPECT_EQ(OpenDialog(), nullptr) << "the lock has ended the connection";
    accounts.Answer(false);
    answer("DialogPromptUI");
    WaitUntil("another login", [&] { return accounts.asked == 3; });
    accounts.Answer(true);
    // Play() and not Agree(): a reconnect reaches the main screen without showing the terms again.
    Play();
}

TEST_F(ChannelTest, ALossAtTheTermsTakesThemAwayUntilTheyAreAskedAgain) {
    build.Channel = GameConfigManager::Tarn;
    accounts.answersAtOnce = true;
    EnterLoginScene();
    auto& loading = *framework::UIManager::instance().ui_Loading;
    WaitUntil("the terms", [&] { return loading.userAgreementNode->IsActive(); });
    // Cuts the connection while the terms are on the screen. They have to go and make room for the
    // progress text, until the new login brings them back for Agree().
    net::MainClient::instance().Disconnect(false);
    WaitUntil("a new login", [&] { return !loading.userAgreementNode->IsActive(); });
    EXPECT_TRUE(loading.currentTaskText->Host().IsActive());
    Agree();
}

TEST_F(ChannelTest, ALateAnswerStillCounts) {
    AskChannel();
    // Nothing shows after 119 seconds, and the dialog is there after 122, so the limit lies
    // between the two.
    Run(119);
    EXPECT_EQ(OpenDialog(), nullptr);
    Run(3);
    EXPECT_TRUE(IsOpen("DialogNetDisconnectUI"));
    // The answer comes while the dialog is still open and leads into the game all the same.
    accounts.Answer(true);
    Play();
}

TEST_F(ChannelTest, ThePublisherCountsTheStepsOfTheFirstStart) {
    accounts.answersAtOnce = true;
    client->Start();
    Play();
    // Compares the whole row, so a missing, repeated or misplaced step fails.
    EXPECT_EQ(services.steps,
              (Notes{"ExGameBoot", "ExConnectServer", "ExVersionCheck", "ExSDKLogin",
                     "ExAccountLogin", "ExResourceUpdate", "ExPlayerLogin", "ExGetHeroList",
                     "ExGetPlayerData", "ExLoadScene", "ExEnterGame"}));
    EXPECT_EQ(services.notes, Notes{"report"});
    EXPECT_EQ(Scenes::ActiveName(), "LanternWood");
}

TEST_F(ChannelTest, TheMakerHearsOfNewPlayersTheirLossesAndTheirReturn) {
    // The figures sent both on entering and on a loss.
    const std::string figures =
        "=role_id =account =fighting_capacity =friends_amount =coins_amount =diamond_amount "
        "=items_list_cur =hero_list_cur";
    // The end that a first login and a return have in common; what comes before it in the rows
    // below tells them apart.
    const std::string entry = figures + " =last_login_time ad login 10 rangers login";
    build.Channel = GameConfigManager::Tarn;
    accounts.answersAtOnce = true;
    EnterLoginScene();
    Agree();
    // A new player is registered and his role created, with the properties that are set once. The
    // return further down has none of these.
    EXPECT_EQ(services.Take(),
              "login 100001 app_login register 10 rangers register create_account create_role "
              "=role_create_time =account_create_time =is_old_player =platform_id =region_id "
              "=channel_id =server_id =device_id " +
                  entry);

    server->troubles.Add("cut Ping");
    WaitUntil("the loss", [&] { return !IsPlaying(); });
    // The row was emptied by the check before, so this holds the loss alone.
    EXPECT_EQ(services.Take(), "logout =device_id " + figures);
    AnswerUntilPlaying();
    EXPECT_EQ(services.Take(), "login 100001 app_login =device_id " + entry);
    EXPECT_TRUE(services.steps.empty());
}
