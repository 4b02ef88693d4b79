// Alchemy and the films of the day, a further part of Welfare.
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Purchases.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

// The deed counts for each film. The event is sent just for players whose purchases don't let them
// skip ads.
void CountFilm(int32_t kind, const char* name, const char* scene) {
    auto& player = PlayerData::instance();
    Did(Deed::SurpriseTaken);
    if (!player.purchases->IsIgnoreAd())
        Reports::Current().SendEvent("ad_over", {kind, name, scene, 0, 0});
}

}  // namespace

PUSH(NotifyAlchemyRefresh) {
    // The entries are bound by reference, so this resets the flags in the map itself and keeps its
    // types.
    for (auto& [type, isTaken] : PlayerData::instance().welfare->AlchemyInfo) isTaken = false;
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(RecieveAlchemyA) {
    auto& player = PlayerData::instance();
    player.bag->AddMoney(msg.money(), Msg::EMoneyAddType_Alchemy, true);
    player.bag->SubVrmb(msg.vrmb(), Msg::EVRmbSubType_Alchemy);
    auto& info = Change(player.PlayerInfo);
    info.set_lastrecievealchemy(msg.lastrecievealchemy());
    // Marks a type that the map already holds; an unknown one isn't added.
    if (auto isTaken = player.welfare->AlchemyInfo.Find(msg.alchemytype())) *isTaken = true;
    Did(Deed::GoldBrewed);
    // The basic type counts as a film when it cost no vrmb. The same type paid with vrmb brings
    // its money but neither sets the flag nor counts a film.
    if (msg.alchemytype() == Msg::EAlchemyType_Basic && msg.vrmb() == 0) {
        info.set_isalchemyad(true);
        CountFilm(4, "炼金广告", "炼金");
    }
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(GetDailyAdAwardA) {
    auto& player = PlayerData::instance();
    // The progress is the server's number, not one counted up here, so taking in the same answer
    // twice leaves it right.
    player.welfare->DailyAdProgress = msg.progress();
    player.bag->GainObject(msg.award(), Msg::EObjectSourceType_DailyAdAward, true);
    CountFilm(2, "每日广告", "主界面");
}

}  // namespace player
