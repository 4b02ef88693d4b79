// What the server tells of summoning.
#include "player/Change.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "proto/Player.pb.h"
#include "proto/Summons.pb.h"

namespace player {

PUSH(NotifySummonActivityReset) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_lastactivitysummonat(msg.lastactivitysummonat());
    info.set_summonscore(0);
    info.set_isactivitysummon10(false);
    info.set_isactivitysummonscore(false);
    Post(NotificationMsg::RefreshSummonInfo);
}

}  // namespace player
