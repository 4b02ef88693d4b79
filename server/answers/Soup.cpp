// Sunday soup, of which the notices tell: a small gift for whoever looks in.
#include <google/protobuf/wrappers.pb.h>

#include "engine/core/Clock.h"
#include "server/Chores.h"
#include "server/Purse.h"
#include "server/Weeks.h"
#include "server/answers/Mail.h"

namespace server {
namespace {

const Kept<google::protobuf::Int64Value> lastSoup("soup");  // its week

}  // namespace

CHORE(ServeSoup) {
    const int64_t now = engine::Clock::UtcSeconds(), week = WeekOf(now);
    const bool isSunday = WeekOf(now + KDay) > week;
    if (!isSunday || lastSoup(player).value() == week) return false;
    lastSoup(player).set_value(week);
    SendLetter(player, "DYNC_Soup",
               {Thing(Msg::EObject_VRmb, 30), Thing(Msg::EObject_HeroicSummonScroll, 1)});
    return true;
}

}  // namespace server
