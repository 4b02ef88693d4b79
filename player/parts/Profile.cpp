// What the player is called, looks like and logs in with.
#include "player/Change.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"

namespace player {

// Without a new name there was no rename. Its portrait is the one in force.
ACCEPTED(ChangePlayerInfoA) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    if (msg.portrait()) info.set_portrait(msg.portrait());
    if (!msg.newname().empty()) {
        info.set_name(msg.newname());
        info.set_ischangename(true);
        player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_ChangePlayerName);
        Reports::Current().SendUserSet("role_name", player.Name());
    }
    Post(NotificationMsg::PlayerInfoChange);
}

// The next login is that player's.
ACCEPTED(ChangeServerA) {
    PlayerData::LoginPlayerID = msg.loginplayerid();
}

ACCEPTED(AccountBindA) {
    Change(PlayerData::instance().PlayerInfo).set_accountid(msg.accountid());
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
