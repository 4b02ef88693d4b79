/*
 * Hands the role's data to the channel's reporter when a role is created, enters the game or is
 * updated. The three methods differ only in the call they make. Each builds the data afresh from
 * PlayerInfo, which must be set by then.
 */
#include "player/ChannelReports.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace player {

// Numbers go out as text: server 12 gives the name S12 and the id 12. Party, profession, gender,
// power and friends are fixed fillers, the same for each role.
static ChannelReports::Role RoleOf(const Msg::PlayerInfo& info) {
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
    ChannelReports::Current().DoCreatRole(RoleOf(*PlayerInfo));
}

void PlayerData::TarnQuickSdkEnterGame() const {
    ChannelReports::Current().DoEnterGame(RoleOf(*PlayerInfo));
}

void PlayerData::TarnQuickSdkUpdateRole() const {
    ChannelReports::Current().DoUpdateRoleInfo(RoleOf(*PlayerInfo));
}

}  // namespace player
