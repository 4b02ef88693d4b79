#include "player/parts/Shops.h"

#include "player/Change.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Purchases.pb.h"

namespace player {
namespace {

void Restock(Records<int32_t, Msg::ShopGoods>& shop, const Msg::NotifyShopAutoRefresh& msg,
             void (Msg::PlayerInfo::*setRefreshedAt)(int32_t)) {
    Refill(shop, msg.shopgoodslist(), &Msg::ShopGoods::location);
    (Change(PlayerData::instance().PlayerInfo).*setRefreshedAt)(msg.lastrefreshat());
}

}  // namespace

void Shops::Fill(const Msg::GetPlayerDataA& msg) {
    Refill(ShopGoods, msg.shopgoodslist(), &Msg::ShopGoods::location);
    Refill(SoulShopGoods, msg.soulshopgoodslist(), &Msg::ShopGoods::location);
    Refill(LuckShopGoods, msg.luckyshopgoodslist(), &Msg::ShopGoods::location);
    Refill(TrailShopGoods, msg.trailshopgoodslist(), &Msg::ShopGoods::location);
    Refill(GuildShopGoods, msg.guildshopgoodslist(), &Msg::ShopGoods::location);
    Refill(LadderShopGoods, msg.laddershopgoodslist(), &Msg::ShopGoods::location);
}

PUSH(NotifyShopAutoRefresh) {
    using Info = Msg::PlayerInfo;
    auto& player = PlayerData::instance();
    switch (msg.shoptype()) {
        case Msg::EShopType_Normal:
            Restock(player.shops->ShopGoods, msg, &Info::set_lastshoprefresh);
            Change(player.PlayerInfo).set_shoprefreshtimes(0);
            break;
        case Msg::EShopType_Soul:
            Restock(player.shops->SoulShopGoods, msg, &Info::set_lastsoulshoprefresh);
            break;
        case Msg::EShopType_Lucky:
            Restock(player.shops->LuckShopGoods, msg, &Info::set_lastluckyshoprefresh);
            break;
        case Msg::EShopType_Trail:
            Restock(player.shops->TrailShopGoods, msg, &Info::set_lasttrailshoprefreshat);
            break;
        case Msg::EShopType_Guild:
            Restock(player.shops->GuildShopGoods, msg, &Info::set_lastguildshoprefreshat);
            break;
        default:
            break;
    }
    Post(NotificationMsg::RefreshShop, framework::EventOneInt(msg.shoptype()));
}

}  // namespace player
