#pragma once

#include "player/Records.h"

namespace player {

// What stands in the shops, by location.
class Shops {
 public:
    Records<int32_t, Msg::ShopGoods> ShopGoods, SoulShopGoods, LuckShopGoods, TrailShopGoods,
        GuildShopGoods, LadderShopGoods;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    bool CheckShopRefresh(bool /*isMainUI*/) const { return false; }
    bool CheckSoulShopRefresh() const { return false; }
    bool CheckFreeLuckyRefresh() const { return false; }
};

}  // namespace player
