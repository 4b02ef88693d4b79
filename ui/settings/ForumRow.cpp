/*
 * Opens the address from discordurl outside the game; it is read once at creation, and an empty
 * one hides the row.
 */
#include "ui/settings/ForumRow.h"

#include "engine/device/Device.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace ui {

COMPONENT(ForumRow) {}

void ForumRow::OnCreate() {
    const std::string address = player::PlayerData::instance().GameConf->discordurl();
    Host().SetActive(!address.empty());
    OnClick("Button", [address] { engine::Device::OpenAddress(address); });
}

}  // namespace ui
