/*
 * Runs the login through one LoginAttempt at a time, which lives on a child of its host and is
 * replaced for each new login, change of server or reconnect. A change of server is asked for
 * first; the answer leaves the fight and loads the login scene. The host survives scene changes,
 * and the attempt and the count of silent losses with it.
 */
#include "boot/LoadingManager.h"

#include "battle/FightManager.h"
#include "battle/MainScene.h"
#include "boot/LoginReports.h"
#include "config/XPlayerPrefs.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"
#include "scenes/SceneChanges.h"
#include "sdk/SdkBase.h"
#include "sdk/SdkMediater.h"

namespace boot {

using battle::FightManager;
using namespace engine;
using net::MainClient;

COMPONENT(LoadingManager) {}

void LoadingManager::OnCreate() {
    Host().SurviveSceneChanges();
    battle::MainScene::FirstArrival().Add(this, &LoginReports::FirstInScene);
}

void LoadingManager::OnQuit() {
    LoginReports::LoggedOut();
}

// ---------------------------------------------------------------- the login

void LoadingManager::Begin(LoginAttempt::Kind kind) {
    // The old attempt goes first, so that two are never held at once.
    EndAttempt();
    _attempt = Host().AddChild("LoginAttempt")->Add<LoginAttempt>();
    _attempt->Begin(kind);
}

void LoadingManager::EndAttempt() {
    // The member is emptied before the host is destroyed, so anything called meanwhile finds no
    // attempt. With none there, nothing happens.
    if (auto attempt = std::exchange(_attempt, nullptr)) attempt->Host().Destroy();
}

// After a change of server the connection is open, and the account is known. What is lost begins
// anew by itself, but not for ever: two devices with one account throw each other out.
void LoadingManager::BeginLogin() {
    constexpr int KMostSilentLosses = 3;
    // At three losses the count starts again from zero and the failure is reported in place of
    // another try; the call after that may try again.
    if (_silentLosses >= KMostSilentLosses) {
        _silentLosses = 0;
        return OnConnectFailed();
    }
    bool isKnown = MainClient::instance().Connected();
    Begin(isKnown ? LoginAttempt::Kind::OtherServer : LoginAttempt::Kind::First);
}

void LoadingManager::ReconnectInGame() {
    Begin(LoginAttempt::Kind::Reconnect);
}

void LoadingManager::EnterGame() {
    // Without an attempt this does nothing.
    if (_attempt) _attempt->OnStoryOver();
}

// ---------------------------------------------------------------- another server

void LoadingManager::ChangeServer(int32_t serverID) {
    Msg::ChangeServerR wish;
    wish.set_deviceid(sdk::SdkMediater::GetUUID());
    wish.set_serverid(serverID);
    // Just this login type adds the account's id; the device's id goes along with every wish.
    if (config::XPlayerPrefs::instance().LoginType == Msg::ELoginType_GPOrGC)
        wish.set_accountid(sdk::SdkBase::instances().GetUid());
    player::Ask<Msg::ChangeServerA>(wish, this, &LoadingManager::OnServerChanged);
}

void LoadingManager::OnServerChanged() {
    LoginReports::ChangedServer();
    auto& fight = FightManager::instance();
    fight.Leave();
    framework::UIManager::instance().ui_Loading->currentTaskText->SetText(
        framework::GetString("UI_InitPlayerInfo"));
    // The resources of the journeys are released by the scene change, after the fight has been
    // left. The reference to the fight stays good after this method returns, since it names the
    // manager's instance and no local object.
    scenes::SceneChanges::ChangeSceneLogin(
        {.scene_name = "LoginScene",
         .do_before_change = {this, [&] { fight.journeys.ReleaseResources(); }}});
}

}  // namespace boot
