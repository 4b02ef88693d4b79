#include "player/PlayerData.h"
#include "player/Reports.h"
#include "proto/Player.pb.h"

namespace player {

static Reports::Role RoleOf(const Msg::PlayerInfo& info) {
    auto server = std::to_string(info.serverid());
    return {.ServerName = "S" + server,
            .ServerID = server,
            .gameRoleName = info.name(),
            .gameRoleID = std::to_string(info.id()),
            .gameRoleBalance = std::to_string(info.vrmb()),
            .VipLevel = std::to_string(info.viplevel()),
            .gameRoleLevel = std::to_string(info.level()),
            .partyName = "",
            .roleCreateTime = std::to_string(info.createtime()),
            .gameRoleGender = "男",
            .gameRolePower = "38",
            .partyId = "0",
            .professionId = "0",
            .profession = "0",
            .partyRoleId = "0",
            .partyRoleName = "0",
            .friendlist = "无"};
}

void PlayerData::TarnQuickSdkCreateRole() const {
    Reports::Current().DoCreatRole(RoleOf(*PlayerInfo));
}

void PlayerData::TarnQuickSdkEnterGame() const {
    Reports::Current().DoEnterGame(RoleOf(*PlayerInfo));
}

void PlayerData::TarnQuickSdkUpdateRole() const {
    Reports::Current().DoUpdateRoleInfo(RoleOf(*PlayerInfo));
}

}  // namespace player
