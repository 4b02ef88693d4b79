/*
 * Binds the player to the SDK's account, or lets go of it. LogIn starts the SDK's login, whose
 * result comes to OnLoginResult; that asks the server to bind the account and stores the login
 * type. LogOut stores the device type, drops the connection and logs out of the SDK.
 */
#include "ui/settings/AccountRow.h"

#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"
#include "sdk/SdkBase.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::XPlayerPrefs;
using player::Answer;
using player::PlayerData;
using player::Refusal;

COMPONENT(AccountRow) {}

void AccountRow::OnCreate() {
    Host().SetActive(config::GameConfigManager::instance().IsLoginBySDK);
    OnClick("BtnLogin", &AccountRow::LogIn);
    OnClick("BtnLogout", &AccountRow::LogOut);
    Draw(&AccountRow::ShowAccount);
}

void AccountRow::ShowAccount() {
    const bool isLoggedIn = XPlayerPrefs::instance().LoginType == Msg::ELoginType_GPOrGC;
    // The hint RPAccount shows only to a player who is logged out and has no account bound yet.
    const bool isUnbound = PlayerData::instance().PlayerInfo->accountid().empty();
    Fill(this)
        .Shown("BtnLogout", isLoggedIn)
        .Shown("BtnLogin", !isLoggedIn)
        .Shown("RPAccount", !isLoggedIn && isUnbound)
        .Text("TextAccount",
              isLoggedIn ? GetString("UI_GPAccountLogin", sdk::SdkBase::instances().GetName())
                         : GetString("UI_GPAccountNotLogin"));
}

void AccountRow::LogIn() {
    sdk::SdkBase::instances().Login({this, &AccountRow::OnLoginResult});
}

Routine AccountRow::OnLoginResult(bool success) {
    if (!success) co_return TipsMgr::ShowTips(GetString("UI_GoogleFailed"));
    Msg::AccountBindR wish;
    wish.set_accountid(sdk::SdkBase::instances().GetUid());
    // ToldByCaller leaves the telling of refusals to the lines below.
    auto end = co_await Answer<Msg::AccountBindA>(wish, Refusal::ToldByCaller);
    // Either side may be bound elsewhere already; neither case counts as a failure here, and the
    // login type is stored as after a good answer.
    const bool isTaken = end.Err() == Msg::ERR_AccountBindOtherPlayer ||
                         end.Err() == Msg::ERR_PlayerBindOtherAccount;
    if (!end && !isTaken) {
        if (end.Err()) TipsMgr::ShowErrDialog(end.Err());
        co_return;
    }
    XPlayerPrefs::instance().LoginType = Msg::ELoginType_GPOrGC;
    // The account has a player of its own: the login begins anew, with that one.
    if (isTaken) net::MainClient::instance().Disconnect(true);
}

void AccountRow::LogOut() {
    // Stored before the disconnect, so that it is in place when the next login begins.
    XPlayerPrefs::instance().LoginType = Msg::ELoginType_Device;
    net::MainClient::instance().Disconnect(true);
    sdk::SdkBase::instances().Logout();
}

}  // namespace ui
