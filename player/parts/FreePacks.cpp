// The part of Purchases that takes the free packs of day, week and month.
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"

namespace player {
namespace {

// The three answers have the same shape but different types, flags and report names, hence a
// template with the flag's setter as a member pointer. The awards are in the bag before the flag
// marks the pack as taken.
template <class Answer>
void Take(const Answer& msg, void (Msg::PlayerInfo::*setTaken)(bool), const char* report) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_IapPackage);
    (Change(player.PlayerInfo).*setTaken)(true);
    Reports::Current().SendEvent(report, {"free_award", std::string()});
}

}  // namespace

// The setters share one type, so passing the wrong one would compile and mark another pack as
// taken.
ACCEPTED(GetDayFreeA) {
    Take(msg, &Msg::PlayerInfo::set_isgetdayfree, "daily_pack");
}
ACCEPTED(GetWeekFreeA) {
    Take(msg, &Msg::PlayerInfo::set_isgetweekfree, "weekly_pack");
}
ACCEPTED(GetMonthFreeA) {
    Take(msg, &Msg::PlayerInfo::set_isgetmonthfree, "monthly_pack");
}

}  // namespace player
