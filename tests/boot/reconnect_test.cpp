/*
 * Takes the connection away at chosen moments and checks what the player sees, keeps and is asked
 * on his way back. A test arranges the trouble through the server's list of troubles, a direct
 * Disconnect or a changed setting, and AnswerUntilPlaying then answers dialogs until the game runs
 * again. The evidence is what the fixture gathers meanwhile: the dialogs answered, the requests
 * heard and the log. Tests clear the requests or dialogs just before the part they judge, and put
 * a changed port back before they expect a login to succeed.
 */
#include <gmock/gmock.h>
#include <google/protobuf/text_format.h>

#include "battle/FightManager.h"
#include "boot/LoadingManager.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/map.pb.h"
#include "engine/core/Error.h"
#include "engine/core/Scenes.h"
#include "engine/device/Device.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Chat.h"
#include "player/parts/Friends.h"
#include "player/parts/Guild.h"
#include "player/parts/Mail.h"
#include "player/parts/Pets.h"
#include "player/parts/Titles.h"
#include "player/parts/Unlocks.h"
#include "proto/Chat.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Role.pb.h"
#include "proto/Summons.pb.h"
#include "server/Chores.h"
#include "server/Orders.h"
#include "tests/boot/support/LoginTest.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/hub/HubScenery.h"
#include "ui/widgets/ItemCommonObject.h"

using namespace engine;
using battle::FightManager;
using config::GameConfigManager;
using framework::UIManager;
using player::FightState;
using player::PlayerData;
using testing::ElementsAre;

namespace {

// Reads a message from protobuf's text format. A text that doesn't parse fails the test and is
// printed, but the test goes on with whatever was filled in.
template <class Message>
Message Make(const std::string& text) {
    Message message;
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &message)) << text;
    return message;
}

struct ReconnectTest : LoginTest {
    using LoginTest::LoginTest;
    // The player with this id must be on the server, as the result of Find is dereferenced at
    // once.
    server::Player& There() { return *server->players.Find(100001); }
    Msg::PlayerInfo& OnServer() { return There().info; }
    // Returns only when the client has noticed the loss. Otherwise a following AnswerUntilPlaying
    // could take the old game for the new one. Logging in again is left to the caller.
    void Lose() {
        server->troubles.Add("cut Ping");
        WaitUntil("the loss", [&] { return !IsPlaying(); });
    }
    // The form must be in sight already, so callers wait for IsOpen first. Several questions share
    // DialogPromptUI, and only this text tells them apart.
    std::string TextOf(const char* form) {
        return UIManager::instance().InSight(form)->Host().Find("Content")->Get<Text>()->GetText();
    }
};

struct VeteranTest : ReconnectTest {
    VeteranTest() : ReconnectTest(FreshFolder(), "veteran") {}
};

}  // namespace

TEST_F(ReconnectTest, LeavesThePlayerWhereHeIsAndRenewsWhatHeHas) {
    LogIn();
    // This handle turns false once its scene is gone, so it tells a kept scene from one of the
    // same name that was loaded anew.
    auto place = Scenes::Active();
    // Changed on the server's side alone: the client can show 777 only if it takes over the
    // server's state when it comes back.
    OnServer().set_money(777);
    Lose();
    AnswerUntilPlaying();
    EXPECT_TRUE(place) << "the scene was loaded anew";
    EXPECT_EQ(PlayerData::instance().PlayerInfo->money(), 777);
    auto screen = UIManager::instance().InSight("MainUIForm_New");
    EXPECT_EQ(screen->Need<Text>("Gold/Text")->GetText(), "777");
}

// The server has granted each wish, or never heard of it, as the connection ends.
TEST_F(VeteranTest, AfterALossHeHasWhatANewStartShows) {
    struct Wish {
        const char* lost;
        std::function<void()> make;
    };
    LogIn();
    auto& player = PlayerData::instance();  // the login has made another one
    // Where an answer is cut (names ending in A), the server has already acted: hero 10, mail 2
    // and pet 1 must be gone and friend 300010 must be there. Where a Sync message is cut, the
    // wish itself is lost: friend 300001 stays, nobody is blocked and the title remains 0. The
    // battle speed is the exception, as the client sends it again.
    const Wish wishes[] = {
        {"SummonHeroA",
         [] {
             player::Ask<Msg::SummonHeroA>(
                 Make<Msg::SummonHeroR>("summonType: ESummonType_Heroic isOneOrTen: true "
                                        "consumeType: ESummonConsumeType_Scroll"));
         }},
        {"HeroDecomposeA",
         [] { player::Ask<Msg::HeroDecomposeA>(Make<Msg::HeroDecomposeR>("heroIDList: 10")); }},
        {"DeleteMailA", [] { player::Ask<Msg::DeleteMailA>(Make<Msg::DeleteMailR>("mailID: 2")); }},
        {"PetResetA", [] { player::Ask<Msg::PetResetA>(Make<Msg::PetResetR>("petID: 1")); }},
        {"AcceptFriendRequestA",
         [] {
             player::Ask<Msg::AcceptFriendRequestA>(
                 Make<Msg::AcceptFriendRequestR>("playerID: 300010"));
         }},
        {"SyncDeleteFriend", [&] { player.friends->Unfriend(300001); }},
        {"SyncAddBlockChatList", [&] { player.chat->Block(300001); }},
        {"SyncChangeShowTitle", [&] { player.titles->WearTitle(1); }},
        {"SyncBattleSpeed", [&] { player.unlocks->SetBattleSpeed(1); }},
    };
    for (auto& wish : wishes) {
        server->troubles.Add(std::string("cut ") + wish.lost);
        wish.make();
        WaitUntil("the loss", [&] { return !IsPlaying(); });
        // An empty list proves that this wish really met its cut. A trouble left over would strike
        // during a later wish and blur which one failed.
        EXPECT_TRUE(server->troubles.IsEmpty()) << wish.lost;
        AnswerUntilPlaying();
    }
    EXPECT_EQ(player.HeroesList().Size(), 12u) << "one came, one left";
    EXPECT_FALSE(player.HeroesList().Has(10));
    EXPECT_FALSE(player.mail->MailList.Has(2));
    EXPECT_FALSE(player.pets->Owned().Has(1));
    EXPECT_TRUE(player.friends->FriendList.Has(300010) && player.friends->FriendList.Has(300001));
    EXPECT_TRUE(player.chat->ChatBlockList.empty());
    EXPECT_EQ(player.PlayerInfo->showtitle(), 0);
    EXPECT_EQ(OnServer().battlespeed(), 1) << "told once more";
    ExpectTheSameAfterALogin();
}

// He pays in a shop outside the game while the client logs in again.
TEST_F(VeteranTest, WhatIsPaidForDuringAReconnectionIsThere) {
    LogIn();
    // The fixture's own handler is kept, called first by the new one and put back before
    // ExpectTheSameAfterALogin, so that the chores aren't run by that login too.
    const auto heardBefore = server->onHeard;
    const int32_t diamonds = PlayerData::instance().PlayerInfo->vrmb();
    // The order is taken while he is still connected and paid after the loss, so the payment
    // reaches the server while the client is away.
    const auto order = server::TakeOrder(There(), "com.windmoth.mir.tier1");
    Lose();
    server::TakePayment(*server, order);
    server->onHeard = [&](const std::string& name) {
        heardBefore(name);
        // The request for the mail serves as a mark in the midst of the login: the server does its
        // chores for him while the client is still collecting his data.
        if (name == "GetMailListR") server::Chore::DoAll(There());
    };
    AnswerUntilPlaying();
    server->onHeard = heardBefore;
    EXPECT_GT(PlayerData::instance().PlayerInfo->vrmb(), diamonds);
    ExpectTheSameAfterALogin();
}

// What only this client knows.
TEST_F(VeteranTest, ALossChangesNeitherAutoNorWhatWasRead) {
    LogIn();
    auto& player = PlayerData::instance();
    player.chat->SetRead(Msg::EChatChannelType_World);
    const auto read = player.chat->ChatTimestamp;
    // Makes sure that reading one channel has left a trace. If all timestamps were equal, finding
    // them unchanged later would prove little.
    EXPECT_NE(read.Get(Msg::EChatChannelType_World), read.Get(Msg::EChatChannelType_Guild));
    // Both values are tried, so that a default set by the new login can't pass for the kept one.
    for (bool isAuto : {false, true}) {
        player.unlocks->SetAutoSkill(isAuto);
        Lose();
        AnswerUntilPlaying();
        EXPECT_EQ(player.PlayerInfo->isautoskill(), isAuto);
        EXPECT_EQ(player.chat->ChatTimestamp, read);
    }
}

TEST_F(ReconnectTest, WhoIsOfflineIsAskedWhateverLiesOverTheQuestion) {
    const std::function<void()> disturbances[] = {
        [] { UIManager::instance().ShowUIForms("MailUI"); },
        [] { UIManager::instance().CloseAllPopUpClearReverseUIStack(); },
        [this] {
            // This prompt uses the same form as the question about the connection and takes its
            // place for a while. Cancelling it must bring the question back, not leave the player
            // with nothing.
            framework::TipsMgr::ShowDialogPrompt("", "Save?");
            Run(1);
            Finger().Click("DialogPromptUI/ObjectBg/BtnCancel");
        },
    };
    LogIn();
    Lose();
    const auto question = framework::GetString("UI_NetDisconnect");
    for (auto& disturb : disturbances) {
        Run(1);
        // The text is compared before each disturbance, so from the second round on it also shows
        // that the question came through the one before.
        EXPECT_EQ(TextOf("DialogPromptUI"), std::string(question));
        disturb();
        Run(2);
        // The difference of the two addresses is the index of the disturbance, 0 to 2, since the
        // lambdas have no names to print.
        ASSERT_TRUE(IsOpen("DialogPromptUI")) << &disturb - disturbances;
    }
    AnswerUntilPlaying();
    EXPECT_THAT(dialogs, ElementsAre("DialogPromptUI")) << "asked though he is back";
}

TEST_F(ReconnectTest, GuildsAreAskedForOnceThePlayerIsBack) {
    LogIn();
    Lose();
    // Cleared after the loss, or the requests of the first login would count in the order checked
    // below.
    heard.clear();
    auto& guilds = *PlayerData::instance().guild;
    guilds.FetchGuildInfo(7, &engine.Root(), [] {});
    // Waits for the connection only, not for the game, so that guild 8 can be asked for before the
    // player is logged in. Guild 7 was asked for with no connection at all.
    WaitUntil("the way back", [&] {
        AnswerDialogs();
        return net::MainClient::instance().Connected();
    });
    guilds.FetchGuildInfo(8, &engine.Root(), [] {});
    AnswerUntilPlaying();
    Run(1);
    auto all = Heard();
    // A missing GuildAllR would pass this comparison, because npos is greater than any position.
    // The next check rules that out.
    EXPECT_GT(all.find(" GuildAllR"), all.find(" PlayerLoginR")) << all;
    EXPECT_NE(all.find(" GuildAllR"), all.npos) << all;
}

TEST_F(ReconnectTest, ReturnsToTheLoginSceneForAnotherStage) {
    LogIn();
    auto place = Scenes::Active();
    // The server now has him in another stage than the client's scene shows, so the old scene
    // can't be kept and its handle must turn false.
    OnServer().mutable_copy()->set_copyid(102);
    Lose();
    AnswerUntilPlaying();
    EXPECT_FALSE(place);
    EXPECT_EQ(PlayerData::instance().PlayerInfo->copy().copyid(), 102);
}

TEST_F(ReconnectTest, ALongPauseEndsTheConnection) {
    LogIn();
    // A reference into the settings, so each round changes the limit the client itself reads. With
    // a limit of 30 seconds, 29 away keep the connection and 31 end it; a limit of 0 switches the
    // check off, and even 300 do no harm. The case that ends the connection comes last because no
    // round logs in again.
    auto& patience = config::LuaFunc::instance().KHeartbeatTimeoutSeconds;
    for (auto [limit, away, stays] : {std::tuple(30, 29, true), {0, 300, true}, {30, 31, false}}) {
        patience = limit;
        engine.Pause(true);
        Run(away);  // heartbeats go on, behind other windows
        engine.Pause(false);
        // The pause is judged once the game runs again, and a single step has to be enough for
        // that.
        Step();
        EXPECT_EQ(net::MainClient::instance().Connected(), stays) << away << " of " << limit;
    }
}

TEST_F(ReconnectTest, ALossInAFightReturnsToTheLoginSceneWithoutAQuestion) {
    LogIn();
    // Only the state is set; no fight is played. It is what makes this loss differ from one in
    // peace, where the player is asked first.
    FightManager::instance().Assume(FightState::CampaignFightingBoss);
    Lose();
    AnswerUntilPlaying();
    EXPECT_TRUE(dialogs.empty());
}

TEST_F(ReconnectTest, AServerThatIsntThereIsAskedAgainWhenThePlayerWants) {
    // Nothing answers on this port, so the attempt is refused, as the log line at the end shows.
    GameConfigManager::instance().Port = 1;
    EnterLoginScene();
    WaitUntil("the dialog", [&] { return IsOpen("DialogPromptUI"); });
    // A minute without an answer must bring no further attempt. The single refusal in the log
    // confirms it: a second try would have left a second line.
    Run(60);
    EXPECT_EQ(Heard(), "");
    GameConfigManager::instance().Port = server->Port();
    AnswerUntilPlaying();
    EXPECT_EQ(dialogs, std::vector<std::string>{"DialogPromptUI"});
    EXPECT_THAT(log.Take(), ElementsAre("127.0.0.1: Connection refused"));
}

TEST_F(ReconnectTest, ALoginThatIsLostAgainAndAgainIsTold) {
    // Five losses in a row: the third brings the dialog, and the two that remain after the answer
    // are too few for another. The empty list of troubles shows that all five were met.
    for (int i = 0; i < 5; ++i) server->troubles.Add("cut TableCheckR");
    EnterLoginScene();
    AnswerUntilPlaying();
    EXPECT_TRUE(server->troubles.IsEmpty());
    EXPECT_EQ(dialogs, std::vector<std::string>{"DialogPromptUI"}) << "after the third";
}

// Two devices with one account throw each other out, and both log in again by themselves.
TEST_F(ReconnectTest, WhoIsThrownOutAgainAndAgainIsTold) {
    LogIn();
    // Stops at the first dialog, ten losses at most. The fight state is set anew each time because
    // a loss in a fight asks nothing by itself, so a dialog here can only come from the
    // repetition.
    for (int i = 0; i < 10 && dialogs.empty(); ++i) {
        FightManager::instance().Assume(FightState::CampaignFightingBoss);
        Lose();
        AnswerUntilPlaying();
    }
    EXPECT_THAT(dialogs, ElementsAre("DialogPromptUI"));
}

// All that is asked during a login lies above its picture. A fight that was just over when the
// connection was lost may go on behind it.
TEST_F(ReconnectTest, TheBackKeyHidesNoQuestionOfTheLogin) {
    // The refused version check brings a question before any login is complete, which is the one
    // that must survive the back key.
    server->troubles.Add("refuse VersionCheckA ERR_ClientVersion");
    EnterLoginScene();
    WaitUntil("the question", [&] { return IsOpen("DialogPromptUI"); });
    Run(1);
    FightManager::instance().Assume(FightState::CampaignFightingMobs);
    // Both questions use the same form, so the text has to tell which is on top. The back key lays
    // another over this one, cancelling that one uncovers it again, and confirming it then quits
    // the game.
    const auto said = TextOf("DialogPromptUI");
    Input::Get().back.Post();
    Run(1);
    EXPECT_NE(TextOf("DialogPromptUI"), said);
    Finger().Click("DialogPromptUI/ObjectBg/BtnCancel");
    Run(1);
    EXPECT_EQ(TextOf("DialogPromptUI"), said);
    Finger().Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_TRUE(engine.IsQuitting());
}

// Neither the back key nor a look at the help page leaves him in a game without a connection.
TEST_F(ReconnectTest, TheQuestionAfterAFailedReconnectStaysUntilItIsAnswered) {
    std::string opened;
    // Catches the address instead of opening it. The comma stores the address first and then
    // returns true, which reports success.
    Device::SetAddressOpener([&](const std::string& address) { return opened = address, true; });
    GameConfigManager::instance().HelpAddress = "https://example.com/help";
    LogIn();
    // Changed only after the login, so that the first connection succeeds and just the reconnect
    // is refused.
    GameConfigManager::instance().Port = 1;
    Lose();
    Run(1);
    Finger().Click("DialogPromptUI/ObjectBg/BtnConfirm");
    auto isAsked = [&] {
        return IsOpen("DialogPromptUI") &&
               TextOf("DialogPromptUI") == framework::GetString("UI_NetDisconnect");
    };
    // The loading form tells of the failed attempt. Pressing the back key any earlier would test
    // the question from before the attempt instead of the one that follows it.
    WaitUntil("the failure", [] {
        return UIManager::instance().ui_Loading->currentTaskText->GetText() ==
               framework::GetString("UI_ConnectFailed");
    });
    Run(1);
    Input::Get().back.Post();
    Run(1);
    EXPECT_TRUE(isAsked());
    // Here the cancel button opens the help page. That isn't an answer to the question, so it must
    // still be there afterwards.
    Finger().Click("DialogPromptUI/ObjectBg/BtnCancel");
    Run(1);
    EXPECT_EQ(opened, "https://example.com/help");
    EXPECT_TRUE(isAsked());
    UIManager::instance().CloseAllPopUpClearReverseUIStack();
    Run(2);
    EXPECT_TRUE(isAsked());
    // The opener refers to the local string above and must not outlive this test.
    Device::SetAddressOpener({});
    GameConfigManager::instance().Port = server->Port();
    AnswerUntilPlaying();
    EXPECT_THAT(log.Take(), ElementsAre("127.0.0.1: Connection refused"));
}

// The connection that broke is given up in the end; then one question is enough.
TEST_F(ReconnectTest, ABrokenConnectionThatIsGivenUpAsksOnce) {
    LogIn();
    net::MainClient::instance().Break("damaged");
    WaitUntil("the dialog", [&] { return IsOpen("DialogNetDisconnectUI"); });
    // Nobody answers for 40 seconds, so the broken connection is given up. The first dialog must
    // vanish by itself: only those that were answered are listed, and the list holds just the
    // second.
    engine.RunFor(40);
    AnswerUntilPlaying();
    EXPECT_EQ(dialogs, std::vector<std::string>{"DialogPromptUI"});
    EXPECT_THAT(log.Take(), ElementsAre("TCPClientEx Exception: damaged"));
}

// At every moment from the first connection to the first steps in the main scene.
TEST_F(ReconnectTest, ALossOnTheWayIntoTheMainSceneEndsInTheGame) {
    auto& connection = net::MainClient::instance();
    EnterLoginScene();
    // Each round lets the connection live three frames longer, from 0 to 249, which makes 84
    // moments at which it is lost.
    for (int frames = 0; frames < 250; frames += 3) {
        heard.clear();
        WaitUntil("the connection", [&] { return connection.Connected(); });
        for (int i = 0; i < frames; ++i) Step();
        connection.Disconnect(false);
        // Once false it stays false for the round, so a single uncovered moment fails it. It is
        // only judged in the login scene while an attempt to log in exists; elsewhere the form may
        // be gone.
        bool isCovered = true;  // by the loading form, as long as the player logs in
        WaitUntil("the main screen", [&] {
            AnswerDialogs();
            if (Scenes::ActiveName() == "LoginScene" && Scenes::Find("LoginAttempt"))
                isCovered = isCovered && Scenes::Find("UI_Loading");
            return IsPlaying();
        });
        EXPECT_TRUE(isCovered) << frames;
        // True stands for the player's own wish and leads to a new login, which the next round
        // waits for. The loss above passes false, as when the other side hangs up.
        connection.Disconnect(true);
    }
}

TEST_F(ReconnectTest, ARefusedLoginStopsWithTheReason) {
    EnterLoginScene();
    // The login can be refused at two points, for the device and for the player. Both must show
    // the same reason and then rest.
    for (auto step : {"DeviceLoginNewA", "PlayerLoginA"}) {
        server->troubles.Add(std::string("refuse ") + step + " ERR_AccountBan");
        WaitUntil("the dialog", [&] { return IsOpen("DialogLoginErrUI"); });
        EXPECT_EQ(TextOf("DialogLoginErrUI"), "This account is blocked.") << step;
        // From here nothing may be sent, neither while the reason is shown nor after the server
        // has hung up. Only the Disconnect(true) below may start another login.
        heard.clear();
        Run(40);
        net::MainClient::instance().Disconnect(false);  // the server hangs up
        Run(40);
        EXPECT_EQ(Heard(), "");
        EXPECT_TRUE(IsOpen("DialogLoginErrUI"));
        net::MainClient::instance().Disconnect(true);  // he has chosen another account
        WaitUntil("a new login", [&] { return !IsOpen("DialogLoginErrUI"); });
    }
    AnswerUntilPlaying();
}

TEST_F(ReconnectTest, WhatIsToldStaysUntilItIsAnsweredAlsoWhenTheServerHangsUp) {
    LogIn();
    for (std::string reason : {"ERR_Maintenance", "ERR_ClientChannel"}) {
        server->troubles.Add("refuse VersionCheckA " + reason);
        // Starts a login out of the running game, so that the refusal added just before meets its
        // version check.
        boot::LoadingManager::instance().BeginAnew();
        WaitUntil("the reason", [&] { return IsOpen("DialogPromptUI"); });
        net::MainClient::instance().Disconnect(false);
        const auto said = TextOf("DialogPromptUI");
        heard.clear();
        Run(60);
        EXPECT_EQ(Heard(), "") << reason;
        EXPECT_EQ(TextOf("DialogPromptUI"), said);
        // Each round counts its own dialogs. Exactly one must be answered, so the hang-up has
        // added no question to the reason.
        dialogs.clear();
        AnswerUntilPlaying();
        EXPECT_THAT(dialogs, ElementsAre("DialogPromptUI")) << reason;
    }
}

// Behind the full loading bar nobody else would hear of them.
TEST_F(ReconnectTest, FaultsAfterTheLoginAreToldAsALostConnection) {
    // Fails at the first start only: the old value 0 throws and leaves 1, and the second call
    // finds 1, passes and leaves 2. So the way back can succeed after one fault.
    struct Faulty : battle::Director {
        void SetUpCampaign() override {
            if (starts++ == 0) throw Error("no such stage");
        }
        int starts = 0;
    } faulty;
    FightManager::instance().director = &faulty;
    auto maps = config::CfgMgr::ChangeTable<Config::map>();
    // No template has such a name, so loading the scene fails: LanternWood becomes NoLanternWood.
    // The change is made in the table the game reads and must be undone before the next attempt,
    // where substr(2) cuts off the two letters again.
    for (auto& map : *maps->mutable_records()) map.set_scene_name("No" + map.scene_name());
    EnterLoginScene();
    WaitUntil("the dialog", [&] { return IsOpen("DialogNetDisconnectUI"); });
    for (auto& map : *maps->mutable_records()) map.set_scene_name(map.scene_name().substr(2));
    AnswerUntilPlaying();
    // One dialog for each fault: first the missing scene, then the director that throws once the
    // scene can be loaded.
    EXPECT_EQ(dialogs, std::vector<std::string>(2, "DialogNetDisconnectUI"));
    EXPECT_EQ(faulty.starts, 2);
    // The director above is local to this test, so the manager must let go of it before it is
    // destroyed.
    FightManager::instance().director = &battle::Director::Nobody();
    EXPECT_THAT(log.Take(),
                ElementsAre("no template Scene/NoLanternWood", "scene NoLanternWood was not loaded",
                            "TCPClientEx Exception: no scene NoLanternWood",
                            "TCPClientEx Exception: no such stage"));
}

// The lock of the reconnect neither covers the reason nor ends the connection behind it.
TEST_F(ReconnectTest, ARefusalInPlayCanBeAnswered) {
    LogIn();
    // Leads from the game to the refusal: the loss brings the question, and confirming it starts
    // the login that is refused. It runs twice because the first refusal is left by a new login
    // and the second by quitting.
    auto loseAndBeRefused = [&] {
        server->troubles.Add("refuse PlayerLoginA ERR_AccountBan");
        Lose();
        WaitUntil("the question", [&] { return IsOpen("DialogPromptUI"); });
        Run(1);
        Finger().Click("DialogPromptUI/ObjectBg/BtnConfirm");
        WaitUntil("the refusal", [&] { return IsOpen("DialogLoginErrUI"); });
    };
    loseAndBeRefused();
    Run(40);
    UIManager::instance().ShowUIForms("GainObjectOneUI");  // it was on its way
    // Closes what was opened just before, but must leave the reason for the refusal on screen.
    UIManager::instance().CloseAllPopUpClearReverseUIStack();
    Run(1);
    EXPECT_TRUE(IsOpen("DialogLoginErrUI"));
    EXPECT_TRUE(net::MainClient::instance().Connected());
    net::MainClient::instance().Disconnect(false);
    Run(1);
    EXPECT_TRUE(IsOpen("DialogLoginErrUI"));
    boot::LoadingManager::instance().BeginAnew();
    WaitUntil("a new login", [&] { return !IsOpen("DialogLoginErrUI"); });
    AnswerUntilPlaying();

    loseAndBeRefused();
    Run(1);
    Finger().Click("DialogLoginErrUI/ObjectBg/BtnQuit");
    EXPECT_TRUE(engine.IsQuitting());
}

TEST_F(ReconnectTest, WhoLeavesFromTheTownFindsTheFightAtTheNextLogin) {
    LogIn();
    ui::HubScenery::GoTo(ui::HubMode::City);
    // Shows that the town really hides this node. Otherwise finding it active after the login
    // would prove nothing.
    EXPECT_FALSE(UIManager::instance().trans_Hp->IsActive());
    boot::LoadingManager::instance().ChangeServer(3);
    WaitUntil("the other server", [] { return Scenes::ActiveName() == "LoginScene"; });
    AnswerUntilPlaying();
    EXPECT_TRUE(UIManager::instance().trans_Hp->IsActive());
}

TEST_F(ReconnectTest, AnotherServerKeepsTheConnectionAndBringsAnotherPlayer) {
    LogIn();
    Run(2);
    UIManager::instance().CloseUIForms("NoticeBoardUI");
    Finger().Click("btnPackage");
    Msg::LootObject loot;
    loot.set_objtype(Msg::EObject_SoulStone);
    // Leaves an item in flight as the server is changed, to see that it is cleared away and
    // doesn't go on into the other player's game.
    ui::FlyObjectControl::instance().SpawnFlyingItem(loot);  // under the page
    heard.clear();
    boot::LoadingManager::instance().ChangeServer(3);
    WaitUntil("the other server", [&] { return Scenes::ActiveName() == "LoginScene"; });
    WaitUntil(
        "the bar", [] { return UIManager::instance().ui_Loading->LoadingMax == 49; }, 1);
    EXPECT_FALSE(UIManager::instance().trans_Hp->Below<ui::ItemCommonObject>()) << "it flies on";
    AnswerUntilPlaying();
    // Position 0 means that the change is the very first request and the login follows it
    // directly, with no version or table check between them as after a new connection.
    EXPECT_EQ(Heard().find("ChangeServerR PlayerLoginR GetHeroListR"), 0u) << Heard();
    EXPECT_EQ(PlayerData::instance().PlayerInfo->serverid(), 3);
    EXPECT_EQ(PlayerData::PBIMap.Size(), 2u);
    // Taken again, as the change has brought another scene. The loss that follows must keep this
    // one, which shows that the client comes back as the player of server 3.
    auto place = Scenes::Active();
    Lose();
    AnswerUntilPlaying();
    EXPECT_TRUE(place) << "another player came back";

    // This server is refused. The player must be told and stay in the scene he was in.
    boot::LoadingManager::instance().ChangeServer(99);
    WaitUntil("the refusal", [&] { return IsOpen("DialogPromptUI"); });
    EXPECT_EQ(Scenes::ActiveName(), "LanternWood");
}

TEST_F(ReconnectTest, TheMakersBuildAsksForAgreementAtEachLoginButNotInAReconnect) {
    // Set before the login scene is entered, since the agreement is asked for there.
    GameConfigManager::instance().Channel = GameConfigManager::Tarn;
    EnterLoginScene();
    auto& loading = *UIManager::instance().ui_Loading;
    WaitUntil("the agreement", [&] { return loading.userAgreementNode->IsActive(); });
    // Pressed without the toggle, so no login may be sent. Only the second press, with the toggle
    // on, lets it go ahead.
    Finger().Click("Agreement/BtnStart");
    Run(2);
    EXPECT_EQ(Heard().find("PlayerLoginR"), std::string::npos);
    Finger().Click("Agreement/Toggle");
    Finger().Click("Agreement/BtnStart");
    AnswerUntilPlaying();
    heard.clear();
    Lose();
    AnswerUntilPlaying();
    // The three requests must follow one another with nothing heard between them, so the reconnect
    // runs from the table check straight to the player's login.
    EXPECT_NE(Heard().find("TableCheckR ResourceUpdateZipCheckR PlayerLoginR"), std::string::npos)
        << Heard();
}
