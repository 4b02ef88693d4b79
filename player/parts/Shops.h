#pragma once

#include "player/Records.h"

namespace Msg {
enum TShopType : int;
}  // namespace Msg

namespace player {

// What stands in the shops, by location. What differs between them: config/ShopKinds.h.
class Shops {
 public:
    Records<int32_t, Msg::ShopGoods> ShopGoods, SoulShopGoods, LuckShopGoods, TrailShopGoods,
        GuildShopGoods, LadderShopGoods;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login

    Records<int32_t, Msg::ShopGoods> GoodsOf(Msg::TShopType shop) const;
};

}  // namespace player
