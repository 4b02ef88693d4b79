// Finds, gifts and tasks that come up in the hub, one at a time of each kind.
#include "player/BattleSource.h"
#include "player/Change.h"
#include "player/Pushes.h"
#include "proto/Campaign.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace player {

// A hero has a form of his own.
PUSH(NotifyRandomLoot) {
    if (msg.lootobj().objtype() != Msg::EObject_Hero)
        BattleSource::Current().ShowRandomLoot(msg.lootobj());
}

PUSH(NotifyRandomAward) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    *info.mutable_randomaward() = msg.awardobj();
    info.mutable_randomaward()->clear_extent();
    info.set_lastrandomawardrefreshat(msg.timestamp());
}

PUSH(NotifyRandomAwardExpire) {
    Change(PlayerData::instance().PlayerInfo).clear_randomaward();
}

PUSH(NotifyLimitTask) {
    *Change(PlayerData::instance().PlayerInfo).mutable_limittask() = msg.taskinfo();
}

PUSH(NotifyLimitTaskExpire) {
    Change(PlayerData::instance().PlayerInfo).clear_limittask();
}

}  // namespace player
