/*
 * Fills the player's profile and passes on what he changes there. Three drawing methods,
 * registered in OnCreate, read the player's record, his experience and the stored preferences. The
 * control toggle only sends a notification, while the camera toggle stores its mode and moves the
 * battle camera at once. The build's channel decides which group of settings is visible and which
 * form the replace button opens.
 */
#include "ui/settings/PlayerInfoUI_New.h"

#include "battle/FightManager.h"
#include "battle/camera/Views.h"
#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/ui/Toggle.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/Titles.h"
#include "proto/Player.pb.h"
#include "sdk/SdkBase.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using engine::Toggle;
using framework::Fill;
using framework::GetString;
using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(PlayerInfoUI_New) {}

namespace {

// Indexed by LanguageType, so the order must follow its values: 0 is the entry for none, 1 is
// English. A language put in the middle would shift the names after it.
constexpr framework::NameTable KLanguages{
    {"无", "English", "简体中文", "繁體中文", "日本語", "한국어"}};

bool IsMakers() {
    return config::GameConfigManager::instance().IsChannelTarn();
}

}  // namespace

void PlayerInfoUI_New::OnCreate() {
    BaseUIForm::OnCreate();
    Need<ItemRolePortrait>("PortraitPos")->OnItemClicked = {this, [] { OpenUIForm("PortraitUI"); }};
    OnClick("BtnChangeName", [] { OpenUIForm("ChangeNameUI"); });
    // Where IsMakers holds, the name form opens directly; elsewhere ChangePlayerInfoUI does.
    OnClick("BtnReplace", [] { OpenUIForm(IsMakers() ? "ChangeNameUI" : "ChangePlayerInfoUI"); });
    OnClick("AccountCenter/Button", [] { sdk::SdkBase::instances().AccountCenter(); });
    Need<Toggle>("Right")->changed.Add(this, &PlayerInfoUI_New::OnToggleControlMode);
    Need<Toggle>("CameraFollow")->changed.Add(this, &PlayerInfoUI_New::OnToggleCameraMode);
    Draw(&PlayerInfoUI_New::ShowPlayer);
    Draw(&PlayerInfoUI_New::ShowExperience);
    Draw(&PlayerInfoUI_New::ShowSettings);
}

void PlayerInfoUI_New::OnOpen() {
    BaseUIForm::OnOpen();
    // Each opening starts at the first tab, whichever was chosen before.
    Need<TabBar>("Tabs")->Choose(0);
}

void PlayerInfoUI_New::ShowPlayer() {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    const auto head = Need<ItemRolePortrait>("PortraitPos");
    head->SetData(info.portrait(), info.level(), info.showportrait(), info.showframe());
    // One dot stands for both kinds: a hit among the portraits or among the frames is enough.
    head->SetPortraitRP(player.titles->CheckPortraiRP() || player.titles->CheckFrameRP());
    // D3 pads the server's number to three digits, so server 7 reads 007.
    Fill(this)
        .Text("TextPlayerName", player.Name())
        .Text("TextPlayerID", config::Format("ID: {0:D}", info.id()))
        .Text("TextPlayerServer",
              config::Format("{0}: {1:D3}", GetString("UI_Server"), info.serverid()))
        .Text("Language/Button/Label",
              KLanguages[config::LanguageManager::instance().LanguageType]);
}

// At the last level there is nothing to reach: a full bar.
void PlayerInfoUI_New::ShowExperience() {
    auto& info = *PlayerData::instance().PlayerInfo;
    // A value of zero or less counts as the last level, which also keeps the division below from
    // having a zero divisor.
    const int64_t whole = player::StaticData::ExpOfLevel(info.level());
    const auto has = std::to_string(info.exp());
    // With 30 of 120 the bar stands at 0.25 and the text reads 30/120; at the last level the text
    // is just 30. The cast to float matters, since whole numbers would divide to 0 until the level
    // is full.
    Fill(this)
        .Bar("SliderExp", whole > 0 ? static_cast<float>(info.exp()) / whole : 1)
        .Text("SliderExp/Text", whole > 0 ? has + "/" + std::to_string(whole) : has);
}

void PlayerInfoUI_New::ShowSettings() {
    auto& settings = config::XPlayerPrefs::instance();
    // Both pairs are set silently: otherwise a mere redraw could run OnToggleCameraMode and throw
    // the battle camera back to its entry position.
    Need<Toggle>(settings.GetControlMethod() == 0 ? "Left" : "Right")->SetOnSilently(true);
    Need<Toggle>(settings.GetIdleCameraMode() == 0 ? "CameraFixed" : "CameraFollow")
        ->SetOnSilently(true);
    Fill(this)
        .Shown("Publisher", !IsMakers())
        .Shown("Maker", IsMakers())
        .Shown("AccountCenter", config::GameConfigManager::instance().IsLoginBySDK);
}

// The main screen keeps it.
void PlayerInfoUI_New::OnToggleControlMode(bool isRight) {
    framework::UINotificationCenter::Instance().PostNotification(
        NotificationMsg::ControlMethodChange, nullptr, framework::EventOneBool(isRight));
}

void PlayerInfoUI_New::OnToggleCameraMode(bool follows) {
    // Stored before ViewOfWaves is asked, so that a view that depends on the mode is already the
    // new one. The camera behind cc has to exist by now, as it is dereferenced without a check.
    config::XPlayerPrefs::instance().SetIdleCameraMode(follows);
    auto& camera = *battle::FightManager::instance().cc;
    camera.SetView(battle::ViewOfWaves());
    camera.PlaceCameraOnFirstEntry();  // in the middle of a fight, too
}

}  // namespace ui
