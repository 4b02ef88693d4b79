// Tables, formula script and patch are compared with the server's and fetched where they differ.
#include "boot/LoadingManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/Tables.h"
#include "engine/core/Log.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "resources/Asset.h"

namespace boot {

using namespace engine;
using config::CfgMgr;
using config::LuaFunc;
using framework::GetString;
using net::MainClient;
using resources::Asset;

namespace {

// Tells what the client has: a version for each table, and one MD5 each for script and patch. The
// answer then names what differs.
Msg::TableCheckR TableCheck() {
    Msg::TableCheckR check;
    for (auto& name : config::TableNames()) {
        auto& version = *check.add_tableversionlist();
        version.set_key(name);
        version.set_value(CfgMgr::GetTableVersion(name));
    }
    check.set_luamd5(LuaFunc::instance().KLuaMD5);
    check.set_ifixmd5(Asset::Ins->KIFixMD5);
    return check;
}

// Tables come first, then the script, then the patch. Two outdated tables and a new script give
// three names, and the progress text counts to 3.
std::vector<std::string> FetchList(const Msg::TableCheckA& answer) {
    std::vector<std::string> names(answer.needupdatetablelist().begin(),
                                   answer.needupdatetablelist().end());
    if (answer.isluaneedupdate()) names.push_back(LuaFunc::KLuaCFileName);
    if (answer.isifixneedupdate()) names.push_back(Asset::KIFixFileName);
    return names;
}

// Script and patch are known by their fixed names; whatever else the server lists is a table.
bool IsTable(const std::string& name) {
    return name != LuaFunc::KLuaCFileName && name != Asset::KIFixFileName;
}

void Store(const std::string& name, const WebAnswer& answer) {
    auto signature = answer.headers.find("x-signature");
    auto signedBy = signature == answer.headers.end() ? "" : signature->second;
    if (IsTable(name))
        CfgMgr::SaveTable(name, answer.body);
    else if (name == LuaFunc::KLuaCFileName)
        LuaFunc::instance().SaveAndReloadLua(answer.body, signedBy);
    else
        Asset::Ins->SaveIFix(answer.body, signedBy);
}

}  // namespace

Routine LoginAttempt::UpdateFiles() {
    ShowTask(GetString("UI_CheckData"));
    auto answer = co_await Ask<Msg::TableCheckA>(TableCheck());
    if (answer.isifixneeddelete()) Asset::Ins->DeleteIFix();
    auto names = FetchList(answer);
    // Behind this line a reconnect has an empty list: with a single name in it, ReturnIfOutdated
    // doesn't return.
    if (IsReconnect()) co_await ReturnIfOutdated(!names.empty());

    size_t done = 0;
    if (!names.empty()) ShowTask(GetString("UI_UpdateData", done, names.size()));
    for (auto& name : names) {
        // A table named T is asked for as T.bytes below the server's address, script and patch
        // under their bare names.
        auto address = answer.updatedataurl() + "/" + name + (IsTable(name) ? ".bytes" : "");
        // One failed file ends the update, since StopWithFailedUpdate doesn't return; the files
        // stored before it remain.
        if (!co_await Fetch(address, name)) co_await StopWithFailedUpdate();
        ShowTask(GetString("UI_UpdateData", ++done, names.size()));
        co_await NextFrame();
    }
    // Comes after the loop, so that a patch just stored or deleted is already taken into account.
    // It runs with an empty list, too.
    Asset::Ins->LoadIFix();
    AllowLoading(49);
    co_await NextFrame();
}

// Nothing is fetched while the player is in the game: the login scene does that.
Routine LoginAttempt::ReturnIfOutdated(bool hasFiles) {
    // The archive is checked only when no file differs, as one difference is enough.
    if (hasFiles || co_await Asset::Ins->UpdateCheckNewCheck()) co_await ReturnToLoginScene();
}

RoutineOf<bool> LoginAttempt::Fetch(std::string address, std::string name) {
    // Kept in a member so that OnDestroy can cancel it, and so that the request outlives the
    // awaits below.
    _download = Web::Get(address);
    auto& answer = co_await *_download;
    bool isStored = false;
    if (!answer.IsOk())
        Log::Error("{}: {}", name, answer.error);
    else
        isStored = Guard("download " + name, [&] { Store(name, answer); });
    co_await NextFrame();
    co_return isStored;
}

// The new login hangs on the dialog's callback. Meanwhile the attempt stands still, so callers
// need no return of their own.
Routine LoginAttempt::StopWithFailedUpdate() {
    auto dialog = framework::TipsMgr::ShowErrDialog(Msg::ERR_UpdateDataFailed);
    dialog->Host().SetParent(framework::UIManager::instance().trans_Loading);
    dialog->CallBack = {this, [] { LoadingManager::instance().BeginAnew(); }};
    co_await StandStill();
}

}  // namespace boot
