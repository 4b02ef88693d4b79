// The part of Purchases for what comes beside them: gifts and bargains of VIP levels, the days of
// starter packs, and free diamonds.
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Purchases.h"
#include "player/parts/StarterPacks.h"
#include "proto/Purchases.pb.h"

namespace player {

// The level is marked as taken before the notice goes out, so listeners who look at VipAwardGet
// find the new state. The report tells this gift from a bought pack by "free".
ACCEPTED(VIPAwardGetA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_VipAward);
    player.purchases->VipAwardGet.Set(msg.level(), true);
    Post(NotificationMsg::PlayerInfoChange);
    Reports::Current().SendEvent("vip_pack", {"free", msg.level()});
}

// The price is the one in the server's answer, so the diamonds taken here match what it charged.
// The notice waits until awards, mark and price are all in place.
ACCEPTED(VIPPackBuyA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_VipPack);
    player.purchases->VipPackBought.Set(msg.level(), true);
    player.bag->SubVrmb(msg.vrmbconsume(), Msg::EVRmbSubType_VipPack);
    Post(NotificationMsg::PlayerInfoChange);
    Reports::Current().SendEvent("vip_pack", {"vrmb", msg.level()});
}

ACCEPTED(StarterPackGetA) {
    // The type serves as an index into two arrays below. An answer outside 0 to KStarterPacks - 1
    // is dropped whole, awards included.
    if (msg.type() < 0 || msg.type() >= KStarterPacks) return;
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_StarterPackAward);
    ((*player.purchases).*KStarterPackAwardGet[msg.type()]).Set(msg.day(), true);
    // Needs one name for each type below KStarterPacks, in the order of KStarterPackAwardGet: type
    // 1 reports gain_award_30.
    constexpr const char* KReports[] = {"gain_award_6", "gain_award_30", "gain_award_100"};
    Reports::Current().SendEvent("first_recharge", {KReports[msg.type()], msg.day()});
}

// The film is told even where none ran.
ACCEPTED(GainFreeVrmbA) {
    auto& player = PlayerData::instance();
    player.bag->AddVrmb(msg.vrmb(), Msg::EVRmbAddType_StoreFree, true);
    // Taken over from the answer, not from the device's clock.
    Change(player.PlayerInfo).set_lastgainfreevrmb(msg.lastgainfreevrmb());
    Did(Deed::SurpriseTaken);
    Post(NotificationMsg::PlayerInfoChange);
    if (!player.purchases->IsIgnoreAd())
        Reports::Current().SendEvent("ad_over", {1, "商城钻石广告", "商城", 0, 0});
}

}  // namespace player
