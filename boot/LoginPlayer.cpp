// The player's own login, and the agreement that the maker's builds ask for before it.
#include "boot/DeviceInfo.h"
#include "boot/LoginAttempt.h"
#include "boot/LoginReports.h"
#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "engine/core/Log.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/dialogs/FuncDescUI.h"

namespace boot {

using ui::FuncDescUI;
using namespace engine;
using config::GameConfigManager;
using framework::GetString;
using framework::UIManager;
using player::PlayerData;

namespace {

void ShowDescription(const char* title, const char* text) {
    auto& forms = UIManager::instance();
    auto form = forms.Show<FuncDescUI>();
    // Without a form there is nothing to fill, and the question simply stays as it was.
    if (!form) return;
    form->Host().SetParent(forms.trans_Loading);
    form->SetData(title, text);
}

// Another player, or another stage of the campaign, than the one in play.
bool IsOther(const Msg::PlayerInfo& now, const Msg::PlayerInfo& inPlay) {
    return now.id() != inPlay.id() || now.copy().copyid() != inPlay.copy().copyid();
}

}  // namespace

Routine LoginAttempt::AskForAgreement() {
    // Reported before the early return, since the files are done in a reconnect and in the other
    // builds, too.
    LoginReports::Reached(player::KTypeResourceUpdate);
    if (!GameConfigManager::instance().IsChannelTarn() || IsReconnect()) co_return;

    auto& loading = *UIManager::instance().ui_Loading;
    auto showQuestion = [&](bool shown) {
        loading.userAgreementNode->SetActive(shown);
        loading.loadingSlider->Host().SetActive(!shown);
        loading.currentTaskText->Host().SetActive(!shown);
    };
    showQuestion(true);
    // Who agreed before finds the toggle set and has only to press start.
    loading.userAgreementToggle->SetOn(_isPrivate);
    loading.userAgreementTitleText->SetText(GetString("DATA_Allow"));
    loading.StartText->SetText(GetString("DATA_StartGame"));

    bool agrees = false;
    loading.ProtocolBtn->clicked.Add(
        this, [] { ShowDescription("DATA_ProtocolTitle", "DATA_ProtocolContent"); });
    loading.PrivacyBtn->clicked.Add(
        this, [] { ShowDescription("DATA_PrivacylTitle", "DATA_PrivacylContent"); });
    // Only this button sets agrees, not the toggle. Pressed with the toggle off, it gives a tip
    // and the wait goes on.
    loading.StartGameBtn->clicked.Add(this, [&] {
        agrees = loading.userAgreementToggle->IsOn();
        if (!agrees) framework::TipsMgr::ShowTips(GetString("DATA_TipsMsg"));
    });
    co_await Until([&] { return agrees; });
    // The handlers refer to locals of this routine, so they have to go before it returns.
    for (auto& button : {loading.ProtocolBtn, loading.PrivacyBtn, loading.StartGameBtn})
        button->clicked.Remove(this);
    showQuestion(false);
}

Routine LoginAttempt::LogInPlayer() {
    ShowTask(GetString("UI_InitPlayerInfo"));
    DeviceInfo device;
    Msg::PlayerLoginR question;
    // In a full login the account's answer has brought the id by now. For another server that step
    // is skipped, so the id must be set before the attempt begins.
    question.set_playerid(PlayerData::LoginPlayerID);
    question.set_channel(LoginReports::ChannelNumber());
    question.set_osver(device.SystemNumber);
    question.set_termininfo(device.IsTruePhone + ": " + device.ModelType);
    question.set_mac(DeviceInfo::GetAndroidId());
    question.set_clientversion(device.Version);
    question.set_language(config::LanguageManager::instance().LanguageType);

    auto answer = co_await Ask<Msg::PlayerLoginA>(question);
    // Doesn't return on an error, so the player below is read only from a good answer.
    if (answer.err()) co_await StopWithLoginError(answer.err());
    AllowLoading(50);
    LoginReports::LoggedIn(answer.playerinfo().id());
    // Compared before TakePlayer renews the player in play. With stage 12 in play and 13 in the
    // answer, the open scene no longer fits, and the login scene begins anew.
    if (IsReconnect() && IsOther(answer.playerinfo(), *PlayerData::instance().PlayerInfo))
        co_await ReturnToLoginScene();
    TakePlayer(answer);
}

void LoginAttempt::TakePlayer(const Msg::PlayerLoginA& answer) {
    auto& info = answer.playerinfo();
    // Has to come first: Registered reads id, region and server from the player state, not from
    // the answer.
    PlayerData::instance().InitPlayerData(answer);
    if (info.isfirstlogin() && !IsReconnect()) LoginReports::Registered();
    PlayerData::instance().RefreshBrief();
    LoginReports::Applied();
    Log::Info("OnRecvPlayerLogin");
}

}  // namespace boot
