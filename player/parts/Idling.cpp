// What the campaign brings without the player's doing, and gifts that he has watched something for.
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/ServerTime.h"
#include "proto/Campaign.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

// The screens count them up as they fly in, so nothing is shown anew at once.
template <class Objects>
void GainQuietly(PlayerData& player, const Objects& objects) {
    for (auto& object : objects)
        player.bag->GainObject(object, Msg::EObjectSourceType_OfflineAward);
}

}  // namespace

ACCEPTED(GainOfflineAwardA) {
    auto& player = PlayerData::instance();
    GainQuietly(player, msg.awardlist());
    Change(player.PlayerInfo).set_lastgainofflineawardat(player.serverTime->GetCurrentTimestamp());
    Did(Deed::IdleLootTaken);
}

// The first one of a day is free, whatever the answer says.
ACCEPTED(FastBattleAwardA) {
    auto& player = PlayerData::instance();
    GainQuietly(player, msg.awardlist());
    const int32_t times = Counted(msg.times(), 1);
    Change(player.PlayerInfo).set_fastbattletimes(times);
    if (times > 1) player.bag->SubVrmb(msg.vrmb(), Msg::EVRmbSubType_FastBattle);
}

ACCEPTED(RecieveRandomAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.awardobj(), Msg::EObjectSourceType_RandomAward, true);
    Change(player.PlayerInfo).clear_randomaward();
    Did(Deed::SurpriseTaken);
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(GetAdvertisementAwardA) {
    auto& player = PlayerData::instance();
    player.bag->AddVrmb(msg.vrmb(), Msg::EVRmbAddType_AdvertisementAward, true);
    Change(player.PlayerInfo).set_adawardtimes(msg.times());
}

}  // namespace player
