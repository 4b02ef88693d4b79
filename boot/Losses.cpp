// What follows when the connection to the server ends.
#include "battle/FightManager.h"
#include "boot/CustomerService.h"
#include "boot/DialogNetDisconnectUI.h"
#include "boot/LoadingManager.h"
#include "boot/LoginReports.h"
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/FightState.h"
#include "scenes/SceneChanges.h"

namespace boot {

using battle::FightManager;
using namespace engine;
using framework::GetString;
using framework::UIManager;
using player::FightState;

namespace {

constexpr double KBeforeNextAttempt = 1;  // real seconds
constexpr double KSoon = 60;              // after the loss before

bool IsInLoginScene() {
    return Scenes::ActiveName() == "LoginScene";
}

// The campaign goes on by itself or is paused, and no tutorial leads the player: he may stay.
bool MayReconnectInPlace() {
    auto& guide = UIManager::instance().ui_guide;
    if (guide && guide->IsActive()) return false;
    return player::IsIdling(FightManager::instance().fs);
}

}  // namespace

// What a login has told stays until the player answers, also when the server hangs up after it.
void LoadingManager::OnDisconnectedDo() {
    if (_attempt && _attempt->StandsStill()) return;
    const bool mayStay = !IsInLoginScene() && MayReconnectInPlace();
    _silentLosses = mayStay || IsToldOrWished() ? 0 : _silentLosses + 1;
    _lostAt = Clock::RealTime();
    EndAttempt();
    UIManager::instance().CloseUIForms("DialogNetDisconnectUI");  // what it asked is answered
    LoginReports::LoggedOut();
    if (mayStay)
        AskToReconnect();
    else
        ReturnToLoginScene();
}

// Whether the player knows why he has to log in again. What comes once in a while he needn't know.
bool LoadingManager::IsToldOrWished() const {
    if (IsInLoginScene()) return false;
    return FightManager::instance().fs == FightState::None || Clock::RealTime() > _lostAt + KSoon;
}

void LoadingManager::ReturnToLoginScene() {
    _keepsAsking.Stop();
    auto& fight = FightManager::instance();
    if (!IsInLoginScene()) {
        Log::Info("Disconnect and goto loginScene");
        fight.freeze.ClearSkillFreezeData();
        fight.Leave();
    }
    scenes::SceneChanges::ChangeSceneLogin(
        {.scene_name = "LoginScene",
         .do_before_change = {this, [&] { fight.journeys.ReleaseResources(); }},
         .useFastLoading = true});
}

// Offline without a question he would never know: whatever closes it, it comes back.
Routine LoadingManager::KeepAsking(Question ask) {
    while (true) {
        co_await RealSeconds(1);
        if (!UIManager::instance().InSight<framework::DialogPromptUI>()) (this->*ask)();
    }
}

// This question takes the place of what the lost attempt has told, and lies above all panels.
void LoadingManager::AskToReconnect() {
    if (!_keepsAsking.IsRunning()) _keepsAsking = Run(KeepAsking(&LoadingManager::AskToReconnect));
    UIManager::instance().CloseUIForms("DialogLoginErrUI");
    auto dialog =
        framework::TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_NetDisconnect"),
                                             false, {this, [this](bool confirmed) {
                                                         _keepsAsking.Stop();
                                                         if (confirmed) return ReconnectInGame();
                                                         LoginReports::QuitAfterLoss();
                                                         Engine::Current().Quit();
                                                     }});
    dialog->TextBtnCancel->SetText(GetString("UI_QuitGame"));
    dialog->SetHasToChoose();
    dialog->Host().SetParent(UIManager::instance().trans_Label);
}

void LoadingManager::BeginAnew() {
    _silentLosses = 0;
    EndAttempt();
    auto& client = net::MainClient::instance();
    if (client.HasTransport()) return client.Disconnect(true);
    FightManager::instance().Leave();
    OnDisconnectedDo();
}

// Who was refused may sign in with another account. Other questions go on without a connection.
void LoadingManager::OnReloading() {
    const bool isLost = !net::MainClient::instance().HasTransport();
    const bool wasRefused = _attempt && _attempt->StandsStill();
    if (isLost && !wasRefused) return;
    if (wasRefused) EndAttempt();
    FightManager::instance().Leave();
    if (isLost) OnDisconnectedDo();
}

void LoadingManager::OnBroken() {
    EndAttempt();
    DialogNetDisconnectUI::ShowAbove(UIManager::instance().trans_Cavans);
}

// The server gives up who is away for too long. The clock sees the pause in the next frame.
void LoadingManager::OnPause(bool paused) {
    Log::Info(paused ? "Application Pause!" : "Application Resume!");
    if (paused) {
        _appPauseTimestamp = Clock::RealTime();
        return;
    }
    AfterReal(0, [since = _appPauseTimestamp] {
        const int patience = config::LuaFunc::instance().KHeartbeatTimeoutSeconds;
        if (patience > 0 && Clock::RealTime() - since > patience)
            net::MainClient::instance().Disconnect(false);
    });
}

// The next attempt is the player's.
void LoadingManager::OnConnectFailed() {
    EndAttempt();
    if (!_keepsAsking.IsRunning()) _keepsAsking = Run(KeepAsking(&LoadingManager::OnConnectFailed));
    auto& forms = UIManager::instance();
    forms.ui_Loading->currentTaskText->SetText(GetString("UI_ConnectFailed"));
    auto dialog = framework::TipsMgr::ShowDialogPrompt(
        GetString("UI_GuildTips"), GetString("UI_NetDisconnect"), false,
        {this, [this](bool confirmed) {
             if (!confirmed) {
                 CustomerService::Open();
                 return OnConnectFailed();  // the question stays
             }
             _keepsAsking.Stop();
             AfterReal(KBeforeNextAttempt, [this] { ReturnToLoginScene(); });
         }});
    dialog->TextBtnCancel->SetText(CustomerService::ButtonText());
    dialog->SetHasToChoose();
    dialog->Host().SetParent(forms.trans_Loading);
}

}  // namespace boot
