/*
 * Runs one login as a chain of routines: Begin starts Go, which awaits Steps, and Steps awaits the
 * stages in turn until the attempt destroys its own node. A stage that can't go on awaits a
 * routine that doesn't return, so the stages behind it need no check of their own. Lock, download
 * and story are kept in members, so that OnDestroy can release them wherever the chain has
 * stopped.
 */
#include "boot/LoginAttempt.h"

#include "boot/DialogLoginErrUI.h"
#include "boot/DialogNetDisconnectUI.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "scenes/LockScreen.h"

namespace boot {

using scenes::LockScreen;
using namespace engine;
using framework::UIManager;
using net::MainClient;

COMPONENT(LoginAttempt) {}

void LoginAttempt::Begin(Kind kind) {
    // Set first, because HoldScreen and Steps both choose by it.
    _kind = kind;
    HoldScreen(true);
    Run(Go());
}

void LoginAttempt::OnDestroy() {
    if (_download) _download->Cancel();
    if (_story) _story->Destroy();
    HoldScreen(false);
}

void LoginAttempt::HoldScreen(bool held) {
    // The old lock is given back before a new one is taken, so holding twice in a row leaves one
    // lock, not two.
    if (_lock) std::exchange(_lock, nullptr)->UnLock();
    if (!held || !IsReconnect()) return;
    _lock = &LockScreen::instance();
    _lock->Lock(false);
}

// An error on the way leaves things half applied: a new login repairs them.
Routine LoginAttempt::Go() {
    std::string error;
    try {
        co_await Steps();
    } catch (const std::exception& thrown) {
        error = thrown.what();
    }
    if (!error.empty()) MainClient::instance().Break(error);
}

Routine LoginAttempt::Steps() {
    if (_kind == Kind::OtherServer) {
        // UpdateFiles leaves the bar's limit at 49 as well, so both ways reach LogInPlayer with
        // the same limit.
        AllowLoading(49);
    } else {
        co_await Connect();
        co_await CheckVersion();
        if (!IsReconnect()) co_await WaitForArchive();
        co_await LogIn();
        co_await UpdateFiles();
        co_await AskForAgreement();
    }
    co_await LogInPlayer();
    co_await GetFirstData();
    if (!IsReconnect()) co_await EnterGame();
    // The node goes last, whatever the kind; OnDestroy then frees the screen that a reconnect
    // held.
    Host().Destroy();
}

void LoginAttempt::BeginWaiting(double seconds) {
    _patience = AfterReal(
        seconds, [] { DialogNetDisconnectUI::ShowAbove(UIManager::instance().trans_Cavans); });
}

void LoginAttempt::EndWaiting() {
    // A timer that no longer runs has fired, so its dialog may be open. This has to be asked
    // before Stop, after which the two cases look alike.
    if (!_patience.IsRunning()) UIManager::instance().CloseUIForms("DialogNetDisconnectUI");
    _patience.Stop();
}

// ---------------------------------------------------------------- ways to end

Routine LoginAttempt::ReturnToLoginScene() {
    MainClient::instance().Disconnect(true);
    co_await StandStill();
}

// Whoever was refused would play on and never know: whatever closes the dialog, it comes back.
Routine LoginAttempt::StopWithLoginError(Msg::TErrorCode err) {
    HoldScreen(false);
    _standsStill = true;
    auto& forms = UIManager::instance();
    while (true) {
        if (!forms.InSight<DialogLoginErrUI>()) {
            auto dialog = forms.Show<DialogLoginErrUI>();
            dialog->Host().SetParent(forms.trans_Loading);
            dialog->SetErr(err);
        }
        co_await NextFrame();
    }
}

Routine LoginAttempt::StandStill() {
    _standsStill = true;
    // The condition is never met: only the end of the attempt ends this wait.
    co_await Until([] { return false; });
}

// ---------------------------------------------------------------- what the player sees

Ref<framework::DialogPromptUI> LoginAttempt::Prompt(const std::string& title,
                                                    const std::string& content,
                                                    std::function<void(bool)> answered) {
    auto dialog =
        framework::TipsMgr::ShowDialogPrompt(title, content, false, {this, std::move(answered)});
    dialog->Host().SetParent(UIManager::instance().trans_Loading);
    dialog->SetHasToChoose();
    return dialog;
}

void LoginAttempt::ShowTask(const std::string& text) {
    UIManager::instance().ui_Loading->currentTaskText->SetText(text);
}

void LoginAttempt::AllowLoading(int percent) {
    UIManager::instance().ui_Loading->LoadingMax = static_cast<float>(percent);
}

}  // namespace boot
