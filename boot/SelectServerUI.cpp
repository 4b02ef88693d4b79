#include "boot/SelectServerUI.h"

#include "engine/ui/RecyclingList.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace boot {

using namespace engine;
using player::PlayerData;

COMPONENT(SelectServerUI) {}

void SelectServerUI::OnOpen() {
    BaseUIForm::OnOpen();
    RefreshData();
    auto list = Need<RecyclingList>("GridServers");
    list->SetCount(static_cast<int>(_rows.size()));
    list->Refill();
}

void SelectServerUI::RefreshData() {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    auto own = std::make_shared<Msg::PlayerBriefInfo>();
    own->set_playerid(info.id());
    own->set_serverid(info.serverid());
    own->set_level(info.level());
    own->set_portrait(info.portrait());
    own->set_showportrait(info.showportrait());
    own->set_showframe(info.showframe());
    _rows = {{info.serverid(), own, true}};

    for (auto& [serverID, brief] : PlayerData::PBIMap) {
        if (brief->playerid() != info.id()) {
            _rows.push_back({serverID, brief, false});
            continue;
        }
        brief->set_level(info.level());
        brief->set_portrait(info.portrait());
    }
    for (int32_t serverID = player.GameConf->maxserverid(); serverID > 0; --serverID)
        if (serverID != info.serverid() && !PlayerData::PBIMap.Has(serverID))
            _rows.push_back({serverID, nullptr, false});
}

}  // namespace boot
