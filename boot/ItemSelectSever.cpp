/*
 * Shows one server and offers a move to it. ShowIndex copies the id and the current mark from the
 * row of SelectServerUI above it; a tap uses only these copies, asks the player and hands the id
 * to LoadingManager.
 */
#include "boot/ItemSelectSever.h"

#include "boot/LoadingManager.h"
#include "boot/SelectServerUI.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace boot {

using ui::ItemRolePortrait;
using namespace engine;
using framework::GetString;

COMPONENT(ItemSelectSever) {}

void ItemSelectSever::OnCreate() {
    Need<Button>("")->clicked.Add(this, &ItemSelectSever::OnButtonClick);
    // The portrait reports its own taps, so they lead to the same handler.
    Need<ItemRolePortrait>("PortraitPos")->OnItemClicked = {this, &ItemSelectSever::OnButtonClick};
}

void ItemSelectSever::ShowIndex(int index) {
    // One item shows different rows in turn, so what an earlier row left has to be set anew or
    // hidden, such as the portrait where there is no player.
    auto& row = Host().Above<SelectServerUI>()->Row(index);
    _serverID = row.serverID;
    _isCurrent = row.isCurrent;
    // Filled up to three digits: 7 becomes S007.
    Need<Text>("TextSeverID")->SetText(config::Format("S{0:D3}", row.serverID));
    Need<Node>("Bg")->SetActive(row.isCurrent);
    Need<Node>("PortraitPos")->SetActive(row.player != nullptr);
    if (row.player)
        Need<ItemRolePortrait>("PortraitPos")
            ->SetData(row.player->portrait(), row.player->level(), row.player->showportrait(),
                      row.player->showframe());
}

void ItemSelectSever::OnButtonClick() {
    if (_isCurrent) return;
    auto& manager = LoadingManager::instance();
    // The id is copied, and the callback bound to the manager, because this item may show another
    // server by the time the player answers.
    framework::TipsMgr::ShowDialogPrompt(GetString("UI_Notice"),
                                         GetString("UI_ChangeServer_Prompt", _serverID), false,
                                         {&manager, [&manager, server = _serverID](bool confirmed) {
                                              if (confirmed) manager.ChangeServer(server);
                                          }});
}

}  // namespace boot
