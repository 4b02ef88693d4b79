#include "player/Change.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "proto/Player.pb.h"
#include "proto/Summons.pb.h"

namespace player {

PUSH(NotifySummonActivityReset) {
    Change(PlayerData::instance().PlayerInfo).set_lastactivitysummonat(msg.lastactivitysummonat());
    Change(PlayerData::instance().PlayerInfo).set_summonscore(0);
    Change(PlayerData::instance().PlayerInfo).set_isactivitysummon10(false);
    Change(PlayerData::instance().PlayerInfo).set_isactivitysummonscore(false);
    Post(NotificationMsg::RefreshSummonInfo);
}

}  // namespace player
