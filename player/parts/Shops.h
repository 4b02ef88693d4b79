#pragma once

#include "player/Records.h"

namespace Msg {
enum TObjectType : int;
enum TShopType : int;
}  // namespace Msg

namespace player {

// What stands in the shops, by location. What differs between them is a table in Shops.cpp.
class Shops {
 public:
    Records<int32_t, Msg::ShopGoods> ShopGoods, SoulShopGoods, LuckShopGoods, TrailShopGoods,
        GuildShopGoods, LadderShopGoods;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login

    Records<int32_t, Msg::ShopGoods> GoodsOf(Msg::TShopType shop) const;
    static Msg::TObjectType MoneyOf(Msg::TShopType shop);  // what it is there for

    // ---- new goods in place of the old: by themselves at a time, or at a price
    static bool Restocks(Msg::TShopType shop);
    static int64_t NextRestock(Msg::TShopType shop);
    static Msg::TObjectType RestockMoney(Msg::TShopType shop);
    static int32_t RestockPrice(Msg::TShopType shop);
};

}  // namespace player
