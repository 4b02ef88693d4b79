// The part of Welfare that takes the gifts for coming back.
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"

namespace player {

// Applies the server's answers for the daily, accumulated and rookie check-ins: each puts the
// award into the bag, brings the check-in state in PlayerInfo or Welfare up to date and sends a
// report event.
ACCEPTED(RecieveLoginAwardA) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.mutable_loginaward()->set_awardcanrecieve(msg.canrecieve());
    info.mutable_loginaward()->set_awardrecieved(msg.recieved());
    // The answer carries no total, so the client counts one more day for each accepted answer.
    info.set_accumulatedcheckintimes(info.accumulatedcheckintimes() + 1);
    player.bag->GainObject(msg.award(), Msg::EObjectSourceType_LoginAward, true);
    Reports::Current().SendEvent("daily_checkin", {});
}

ACCEPTED(GetAccumulatedCheckInAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_CheckInAccumulation);
    // The whole status map is replaced by the server's, so no entry has to be marked here.
    player.welfare->AccumulatedCheckInStatus = proto::ToMap(msg.accumulatedcheckinstatus());
    Reports::Current().SendEvent("accumulated_checkin", {});
}

ACCEPTED(ReceiveRookieCheckInA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_RookieAward);
    // A set, so the same award id arriving twice is still kept once.
    player.welfare->RookieCheckInReceived.insert(msg.awardid());
    Reports::Current().SendEvent("rookie_checkin", {msg.awardid()});
}

}  // namespace player
