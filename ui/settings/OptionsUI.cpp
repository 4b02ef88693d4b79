/*
 * Moves settings between the controls, the stored preferences and the engine, and links the SDK
 * account to the player. OnStart copies the stored values into the controls, while the change
 * handlers go the other way, storing a value and applying it at once. The account buttons turn on
 * LoginType in the preferences: binding sets it to GPOrGC, logging out sets it back to Device, and
 * RefreshAccountStatus picks the visible button and text by it.
 */
#include "ui/settings/OptionsUI.h"

#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/device/Device.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"
#include "scenes/RenderQualityMgr.h"
#include "sdk/SdkBase.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::XPlayerPrefs;
using player::Answer;
using player::PlayerData;
using player::Refusal;

COMPONENT(OptionsUI) {}

void OptionsUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<Slider>("Music")->changed.Add(this, &OptionsUI::OnMusicChange);
    Need<Slider>("Sound")->changed.Add(this, &OptionsUI::OnSoundChange);
    // Only High is listened to, as its bool covers both cases: true for high quality, false for
    // low.
    Need<Toggle>("High")->changed.Add(this, &OptionsUI::PictureQualityButton);
    OnClick("BtnLanguage", &OptionsUI::OnBtnLanguage);
    OnClick("BtnLogin", &OptionsUI::OnBtnLogin);
    OnClick("BtnLogout", &OptionsUI::OnBtnLogout);
    OnClick("BtnDiscord", &OptionsUI::OnBtnDiscord);
    // The account id that the drawing reads is part of PlayerInfo, hence the tie to that
    // notification.
    Draw(&OptionsUI::RefreshAccountStatus, {NotificationMsg::PlayerInfoChange});
}

// Set silently, so that filling the controls doesn't run the handlers above and apply the same
// values again. Any PictureQuality other than 1 selects Low.
void OptionsUI::OnStart() {
    auto& settings = XPlayerPrefs::instance();
    Need<Slider>("Music")->SetValueSilently(settings.MusicVolume);
    Need<Slider>("Sound")->SetValueSilently(settings.SoundVolume);
    Need<Toggle>(settings.PictureQuality == 1 ? "High" : "Low")->SetOnSilently(true);
}

void OptionsUI::OnMusicChange(float volume) {
    XPlayerPrefs::instance().MusicVolume = volume;
    Audio::SetCategoryVolume(XConsts::AudioController_Category_Music, volume);
}

void OptionsUI::OnSoundChange(float volume) {
    XPlayerPrefs::instance().SoundVolume = volume;
    // One slider rules three categories; one left out here would keep its former volume.
    for (auto category :
         {XConsts::AudioController_Category_Noisy, XConsts::AudioController_Category_UI,
          XConsts::AudioController_Category_Skill})
        Audio::SetCategoryVolume(category, volume);
}

void OptionsUI::PictureQualityButton(bool high) {
    scenes::RenderQualityMgr::EnableHighQulity(high);
    XPlayerPrefs::instance().PictureQuality = high ? 1 : 0;
}

// The maker's build starts in Chinese, whatever was chosen.
void OptionsUI::OnBtnLanguage() {
    if (config::GameConfigManager::instance().IsChannelTarn())
        return TipsMgr::ShowErrTips(Msg::ERR_FunctionNotOpen);
    OpenUIForm("LanguageUI");
}

// ---------------------------------------------------------------- the account

void OptionsUI::RefreshAccountStatus() {
    const bool isLoggedIn = XPlayerPrefs::instance().LoginType == Msg::ELoginType_GPOrGC;
    const bool isUnbound = PlayerData::instance().PlayerInfo->accountid().empty();
    Fill(this)
        .Shown("BtnLogout", isLoggedIn)
        .Shown("BtnLogin", !isLoggedIn)
        .Shown("RPAccount", !isLoggedIn && isUnbound)
        .Text("Account", isLoggedIn
                             ? GetString("UI_GPAccountLogin", sdk::SdkBase::instances().GetName())
                             : GetString("UI_GPAccountNotLogin"));
}

void OptionsUI::OnBtnLogin() {
    auto& channel = sdk::SdkBase::instances();
    if (channel.GetUid().empty()) channel.Login({this, &OptionsUI::OnLoginResult});
}

Routine OptionsUI::OnLoginResult(bool success) {
    if (!success) co_return TipsMgr::ShowTips(GetString("UI_GoogleFailed"));
    Msg::AccountBindR wish;
    wish.set_accountid(sdk::SdkBase::instances().GetUid());
    // Refusals are told here rather than by Answer, because two of them aren't failures for this
    // routine: they lead on to a new login.
    auto end = co_await Answer<Msg::AccountBindA>(wish, Refusal::ToldByCaller);
    const bool isTaken = end.Err() == Msg::ERR_AccountBindOtherPlayer ||
                         end.Err() == Msg::ERR_PlayerBindOtherAccount;
    // Three ways from here: an error other than those two gets a dialog, a missing answer without
    // an error ends quietly, and success or a taken account goes on.
    if (!end && !isTaken) {
        if (end.Err()) TipsMgr::ShowErrDialog(end.Err());
        co_return;
    }
    // Stored before the disconnect, so that the login that follows already finds the new type.
    XPlayerPrefs::instance().LoginType = Msg::ELoginType_GPOrGC;
    if (isTaken) {  // the account has a player of its own: the login begins anew, with that one
        net::MainClient::instance().Disconnect(true);
        co_return;
    }
}

void OptionsUI::OnBtnLogout() {
    XPlayerPrefs::instance().LoginType = Msg::ELoginType_Device;
    net::MainClient::instance().Disconnect(true);
    sdk::SdkBase::instances().Logout();
}

void OptionsUI::OnBtnDiscord() {
    // With no address in the game configuration the button does nothing.
    const std::string address = PlayerData::instance().GameConf->discordurl();
    if (!address.empty()) Device::OpenAddress(address);
}

}  // namespace ui
