#include "config/ShopMoney.h"

#include "proto/Enums.pb.h"

namespace config {

Msg::TObjectType MoneyOf(Msg::TShopPriceType price) {
    switch (price) {
        case Msg::EShopPriceType_Money:
            return Msg::EObject_Money;
        case Msg::EShopPriceType_Vrmb:
            return Msg::EObject_VRmb;
        case Msg::EShopPriceType_Soul:
            return Msg::EObject_SoulStone;
        case Msg::EShopPriceType_LuckyCoin:
            return Msg::EObject_LuckyCoin;
        case Msg::EShopPriceType_TrailPoint:
            return Msg::EObject_TrailPoint;
        case Msg::EShopPriceType_GuildCoin:
            return Msg::EObject_GuildCoin;
        case Msg::EShopPriceType_Reputation:
            return Msg::EObject_Reputation;
        default:
            return Msg::EObject_NULL;
    }
}

}  // namespace config
