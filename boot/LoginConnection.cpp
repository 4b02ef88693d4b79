// The login's first steps: the connection, whether this client may play, the resource archive.
#include "boot/LoadingManager.h"
#include "boot/LoginReports.h"
#include "config/GameConfigManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/device/Device.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/DesignReports.h"
#include "resources/Asset.h"

namespace boot {

using namespace engine;
using config::GameConfigManager;
using framework::GetString;
using framework::UIManager;
using net::MainClient;
using resources::Asset;

constexpr double KProgressSeconds = 0.1;

Routine LoginAttempt::Connect() {
    auto& build = GameConfigManager::instance();
    auto& loading = *UIManager::instance().ui_Loading;
    // A login that was lost at the agreement leaves its question behind.
    loading.userAgreementNode->SetActive(false);
    // AskForAgreement hides text and slider while it asks, so both are shown again here.
    loading.currentTaskText->Host().SetActive(true);
    loading.loadingSlider->Host().SetActive(true);
    loading.slogan->SetActive(build.IsChannelTarn() && !IsReconnect());
    AllowLoading(10);
    co_await EndOfFrame();
    // A login that begins with the connection still open uses it again.
    if (!MainClient::instance().Connected()) {
        ShowTask(GetString("UI_ConnectServer"));
        co_await MainClient::instance().Connect(build.IP, build.Port);
    }
    AllowLoading(15);
    LoginReports::Reached(player::KTypeConnectServer);
}

// The archive's question goes out first, and both are answered as they come.
Routine LoginAttempt::CheckVersion() {
    // This runs on Asset while the version is being asked; WaitForArchive later reads the outcome
    // from UpdateDataRet and UpdateDataFailed. A reconnect skips both, and ReturnIfOutdated checks
    // the archive instead.
    if (!IsReconnect()) Asset::Ins->Run(Asset::Ins->UpdateCheckNew());

    auto& build = GameConfigManager::instance();
    Msg::VersionCheckR question;
    question.set_main(build.MainVersion);
    question.set_minor(build.MinorVersion);
    question.set_build(build.BuildVersion);
    question.set_channel(build.IsChannelTarn() ? "qz" : "vex");
    AllowLoading(20);
    auto answer = co_await Ask<Msg::VersionCheckA>(question);
    AllowLoading(25);
    // StopForVersion ends in a standstill, so the report below is reached only by a client that
    // may play.
    if (answer.err() != Msg::ERR_OK) co_await StopForVersion(answer);
    LoginReports::Reached(player::KTypeVersionCheck);
    if (!IsReconnect()) player::DesignReports::Current().Init();
}

Routine LoginAttempt::StopForVersion(const Msg::VersionCheckA& answer) {
    // ReturnToLoginScene closes the connection and doesn't return, so no dialog opens in a
    // reconnect.
    if (IsReconnect()) co_await ReturnToLoginScene();  // the same check tells the player there
    if (answer.err() == Msg::ERR_ClientChannel) {
        TellOfChannel();
    } else if (answer.err() == Msg::ERR_Maintenance) {
        TellOfMaintenance(answer.ver_desc());
    } else {
        // Whatever error is left is taken for an outdated client.
        TellOfNewClient(answer.url());
    }
    co_await StandStill();
}

// Nothing follows, but a connection that is lost begins anew.
void LoginAttempt::TellOfChannel() {
    auto dialog = framework::TipsMgr::ShowErrDialog(Msg::ERR_ClientChannel);
    dialog->Host().SetParent(UIManager::instance().trans_Loading);
    dialog->CallBack = {this, [this] {
                            // StandsStill answers no from now on, though the routine itself still
                            // waits. If the connection has already gone, the new login is begun
                            // here; while it is open, the attempt just stays.
                            _standsStill = false;
                            if (!MainClient::instance().Connected())
                                LoadingManager::instance().BeginAnew();
                        }};
}

void LoginAttempt::TellOfMaintenance(const std::string& openTime) {
    auto dialog =
        Prompt(GetString("UI_Notice"), GetString("ERR_Maintenance", openTime), [](bool confirmed) {
            if (confirmed)
                LoadingManager::instance().BeginAnew();
            else
                Engine::Current().Quit();
        });
    dialog->TextBtnCancel->SetText(GetString("UI_QuitGame"));
}

// On the maker's channel its services know the address, and may tell it later.
void LoginAttempt::TellOfNewClient(const std::string& url) {
    // The address lives in the manager, so both callbacks may hold a reference to it after this
    // function has returned. It is read when the player answers: a link that came by then is
    // opened, and with none the client just quits.
    auto& address = LoadingManager::instance().UpdateUrl;
    address = GameConfigManager::instance().IsChannelTarn() ? "" : url;
    LoginReports::AskForPackageAddress(
        {&LoadingManager::instance(), [&address](const std::string& link) { address = link; }});
    auto dialog = Prompt(GetString("UI_Error"), GetString("ERR_ClientVersion"), [&address](bool) {
        if (!address.empty()) Device::OpenAddress(address);
        Engine::Current().Quit();
    });
    dialog->SetOnlyConfirm();
}

Routine LoginAttempt::WaitForArchive() {
    // The archive's state is looked at every tenth of a second. StopWithFailedUpdate doesn't
    // return, so a failed check can't fall through to the progress text.
    while (!Asset::Ins->UpdateDataRet) {
        if (Asset::Ins->UpdateDataFailed) co_await StopWithFailedUpdate();
        ShowTask(Asset::Ins->UpdateDataStr);
        co_await Seconds(KProgressSeconds);
    }
    // The loading form may still have this child from an earlier login; a second one is not made.
    if (!UIManager::instance().trans_Loading->Find("preload"))
        Assets::Create("UIForm/preload", UIManager::instance().trans_Loading);
}

}  // namespace boot
