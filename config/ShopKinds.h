#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "config/Deeds.h"
#include "config/LuaFunc.h"
#include "proto/Enums.pb.h"

namespace Msg {
class PlayerInfo;
}

namespace config {

// One of the shops, as client and practice server know it: a row of the table in ShopKinds.cpp.
struct ShopKind {
    Msg::TShopType type;
    Msg::TObjectType money{};           // what it is there for
    Msg::TObjectType alsoTakes{};       // beside it, or none
    std::optional<Deed> purchase = {};  // what buying there counts as

    // ---- new goods in place of the old: by themselves at a time, or at a price. None: once a week
    Msg::TObjectType restockMoney{};
    int32_t LuaFunc::*price = nullptr;  // none: it rises with each time
    int32_t LuaFunc::*pause = nullptr;
    int32_t (Msg::PlayerInfo::*restockedAt)() const = nullptr;
    void (Msg::PlayerInfo::*setRestockedAt)(int32_t) = nullptr;

    bool Takes(Msg::TObjectType coin) const { return coin && (coin == money || coin == alsoTakes); }
    bool Restocks() const { return pause; }
    int64_t NextRestock(const Msg::PlayerInfo& player) const;
    int32_t RestockPrice(const Msg::PlayerInfo& player) const;

    static std::span<const ShopKind> All();
    static const ShopKind& Of(Msg::TShopType type);  // EShopType_NULL for one that isn't known
};

// The kind of thing in which the table shop_goods counts a price.
Msg::TObjectType MoneyOf(Msg::TShopPriceType price);

}  // namespace config
