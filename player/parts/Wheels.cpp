// The two wheels, a further part of Welfare.
#include "config/Wheels.h"

#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Bag.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

// The reference reaches into welfare itself, so what callers change through it is the player's own
// list.
auto& ListOf(bool isAdvanced) {
    auto& welfare = *PlayerData::instance().welfare;
    return isAdvanced ? welfare.AdvancedWheelList : welfare.NormalWheelList;
}

// Notes the last refresh of one wheel; the time of the last free one is kept apart and set in
// RefreshWheelA.
void SetDrawn(bool isAdvanced, int32_t at) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    if (isAdvanced)
        info.set_advancedwheelrefreshtime(at);
    else
        info.set_normalwheelrefreshtime(at);
}

// Ten spins of the normal wheel note two deeds of 10: WheelTurned with grade 0, and
// NormalWheelTurned. The advanced wheel notes the first alone, with grade 1.
void CountSpins(bool isAdvanced, int32_t spins) {
    Did(Deed::WheelTurned, {.grade = isAdvanced, .count = spins});
    if (!isAdvanced) Did(Deed::NormalWheelTurned, {.count = spins});
}

}  // namespace

PUSH(NotifyWheelAutoRefresh) {
    Refill(ListOf(msg.isadvanced()), msg.wheelobjlist(), &Msg::WheelObjectInfo::location);
    // The time is read from the server's clock here, where RefreshWheelA takes it from the answer.
    SetDrawn(msg.isadvanced(), PlayerData::instance().serverTime->GetCurrentTimestamp());
}

ACCEPTED(DoWheelA) {
    auto& player = PlayerData::instance();
    player.bag->ConsumeObject(config::ChipOf(msg.isadvanced()), msg.consumechipnum(),
                              Msg::EObjectConsumeType_Wheel);
    player.bag->GainObject(Msg::EObject_LuckyCoin, msg.luckycoin(), Msg::EObjectSourceType_Wheel);
    player.bag->GainObjects(msg.objlist(), Msg::EObjectSourceType_Wheel);
    auto& places = ListOf(msg.isadvanced());
    // A place that the list doesn't have is passed over; indexing the map would add an entry for
    // it.
    for (auto& place : msg.locationisreceived())
        if (auto known = places.find(place.key()); known != places.end())
            Change(known->second).set_isrecieved(place.value());
    // A tenfold spin counts as 10, however many chips or places the answer names.
    CountSpins(msg.isadvanced(), msg.isten() ? 10 : 1);
}

ACCEPTED(RefreshWheelA) {
    auto& player = PlayerData::instance();
    Refill(ListOf(msg.isadvanced()), msg.wheelobjlist(), &Msg::WheelObjectInfo::location);
    SetDrawn(msg.isadvanced(), msg.lastrefreshtime());
    auto& info = Change(player.PlayerInfo);
    if (msg.isadvanced())
        info.set_advancedwheelfreerefreshtime(msg.lastfreerefreshtime());
    else
        info.set_normalwheelfreerefreshtime(msg.lastfreerefreshtime());
    player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_RefreshWheel);
}

}  // namespace player
