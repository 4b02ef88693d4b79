/*
 * Lists the servers and asks the player before it moves him to the one he taps. Drawing builds
 * _servers afresh and sets the list's count; filling a row and answering a tap then look into the
 * same vector by index. Index 0 has a fixed meaning in both, the server he is on, so FindServers
 * must keep that one first.
 */
#include "boot/SelectServerUI.h"

#include "boot/LoadingManager.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace boot {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(SelectServerUI) {}

void SelectServerUI::OnCreate() {
    BaseUIForm::OnCreate();
    _list = Need<RecyclingList>("GridServers");
    _list->filled.Add(this, &SelectServerUI::FillRow);
    for (auto button : {"", "PortraitPos"})
        OnRowClick("GridServers", button, &SelectServerUI::AskToChange);
    Draw(&SelectServerUI::ShowServers);
}

void SelectServerUI::ShowServers() {
    // Before the count is set, since FillRow reads _servers by index.
    _servers = FindServers();
    _list->SetCount(_servers.size());
}

void SelectServerUI::FillRow(Ref<Node> row, int index) {
    auto& [id, player] = _servers[index];
    Fill(row)
        .Text("TextSeverID", config::Format("S{0:D3}", id))
        .Shown("Bg", index == 0)
        .Shown("PortraitPos", player != nullptr);
    if (player)
        row->Need<ui::ItemRolePortrait>("PortraitPos")
            ->SetData(player->portrait(), player->level(), player->showportrait(),
                      player->showframe());
}

void SelectServerUI::AskToChange(int index) {
    if (index == 0) return;  // there he is
    auto& manager = LoadingManager::instance();
    // Copied now, so that the answer still means this server if _servers is built anew while the
    // question is open.
    const int32_t server = _servers[index].id;
    TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_ChangeServer_Prompt", server),
                              false, {&manager, [&manager, server](bool confirmed) {
                                          if (confirmed) manager.ChangeServer(server);
                                      }});
}

// With his own server 3, a highest number of 5 and another of his players on 2, the order is 3, 2,
// 5, 4, 1.
std::vector<SelectServerUI::Server> SelectServerUI::FindServers() {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    std::vector<Server> servers = {{info.serverid(), player.RefreshBrief()}};
    // His present player already stands first, so his entry is passed over.
    for (auto& [serverID, brief] : PlayerData::PBIMap)
        if (brief->playerid() != info.id()) servers.push_back({serverID, brief});
    for (int32_t serverID = player.GameConf->maxserverid(); serverID > 0; --serverID)
        if (serverID != info.serverid() && !PlayerData::PBIMap.Has(serverID))
            servers.push_back({serverID, nullptr});
    return servers;
}

}  // namespace boot
