// Who plays: the account of the channel, or this device.
#include "boot/DeviceInfo.h"
#include "boot/LoginAttempt.h"
#include "boot/LoginReports.h"
#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Engine.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "sdk/SdkBase.h"
#include "sdk/SdkMediater.h"

namespace boot {

using namespace engine;
using config::GameConfigManager;
using config::XPlayerPrefs;
using framework::GetString;
using player::PlayerData;
using sdk::SdkBase;

constexpr double sdkLoginTimeout = 120;  // real seconds

// Channel logins are tried until one succeeds, and LogInAccount then finishes the step. On a
// Kestova build a single failure leaves the loop and the device login takes over; on others
// AskToRetry comes between two tries and returns only once the player has confirmed.
Routine LoginAttempt::LogIn() {
    auto& build = GameConfigManager::instance();
    ShowTask(GetString("UI_RequestLogin"));
    // The type that TakeAccount stored last counts: after a login by device the channel is not
    // asked again, even in a build that logs in by it.
    bool usesChannel =
        build.IsLoginBySDK && XPlayerPrefs::instance().LoginType != Msg::ELoginType_Device;
    while (usesChannel) {
        if (co_await LogInByChannel()) co_return co_await LogInAccount();
        if (build.IsChannelKestova()) break;  // the device stands in
        co_await AskToRetry();
    }
    co_await LogInDevice();
}

// The channel may answer again later, when the player changes his account: only the first counts.
RoutineOf<bool> LoginAttempt::LogInByChannel() {
    // A result left from the try before would let the wait below pass at once.
    _channelResult.reset();
    // AskToRetry let go of the screen for its dialog, so a second try has to take it again.
    HoldScreen(true);
    SdkBase::instances().Login({this, [this](bool success) {
                                    if (!_channelResult) _channelResult = success;
                                }});
    // After 120 seconds only a dialog appears; the wait goes on, and a late answer still counts
    // and closes the dialog.
    BeginWaiting(sdkLoginTimeout);
    co_await Until([this] { return _channelResult.has_value(); });
    EndWaiting();
    LoginReports::Reached(player::KTypeSDKLogin);
    co_return *_channelResult;
}

Routine LoginAttempt::AskToRetry() {
    bool retries = false;
    // Declining leaves retries false, so this routine goes on waiting while the client quits.
    auto dialog = Prompt(GetString("UI_Notice"), GetString("UI_LoginFailed"), [&](bool confirmed) {
        retries = confirmed;
        if (!confirmed) Engine::Current().Quit();
    });
    dialog->TextBtnCancel->SetText(GetString("UI_QuitGame"));
    HoldScreen(false);
    co_await Until([&retries] { return retries; });
}

Routine LoginAttempt::LogInDevice() {
    Msg::DeviceLoginNewR question;
    question.set_deviceid(sdk::SdkMediater::GetUUID());
    question.set_region(DeviceInfo::GetCountryCode());
    co_await TakeAccount(co_await Ask<Msg::DeviceLoginNewA>(question), Msg::ELoginType_Device);
}

Routine LoginAttempt::LogInAccount() {
    Msg::AccountLoginNewR question;
    question.set_accountid(SdkBase::instances().GetUid());
    question.set_accountname(SdkBase::instances().GetName());
    question.set_deviceid(sdk::SdkMediater::GetUUID());
    question.set_region(DeviceInfo::GetCountryCode());
    question.set_mac(DeviceInfo::GetAndroidId());
    co_await TakeAccount(co_await Ask<Msg::AccountLoginNewA>(question), Msg::ELoginType_GPOrGC);
    LoginReports::Reached(player::KTypeAccountLogin);
}

template <class Answer>
Routine LoginAttempt::TakeAccount(const Answer& answer, Msg::TLoginType type) {
    // StopWithLoginError does not return, so an account is taken, and its type remembered, only
    // from an answer without error.
    if (answer.err() != Msg::ERR_OK) co_await StopWithLoginError(answer.err());
    PlayerData::TakeAccount(answer.loginplayerid(),
                            {answer.allplayerlist().begin(), answer.allplayerlist().end()});
    _isPrivate = answer.isprivate();
    XPlayerPrefs::instance().LoginType = type;
    AllowLoading(30);
}

}  // namespace boot
