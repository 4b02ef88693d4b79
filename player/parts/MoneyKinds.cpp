/*
 * Turns the source or use of an object into the kind under which money or diamonds are booked.
 * Three of the four functions swap the prefix of the enum's name and parse the result, after
 * handling the exceptions; diamonds spent go through a fixed list instead, as some names differ
 * there.
 */
#include "player/parts/MoneyKinds.h"

#include <string>

#include "proto/Enums.pb.h"

namespace player {

// The kind has the source's name, if there is one.
template <class Kind>
static Kind MoneyKind(const std::string& source, const std::string& kindPrefix,
                      bool (*parse)(google::protobuf::ConstStringParam, Kind*)) {
    // Parse leaves this at zero when no kind has the name.
    Kind kind{};
    // EObjectSourceType_Mail becomes EMoneyAddType_Mail for money. A value without a name gives an
    // empty string: find returns npos, adding 1 wraps to 0, and just the prefix is parsed, which
    // matches no kind.
    parse(kindPrefix + source.substr(source.find('_') + 1), &kind);
    return kind;
}

Msg::TMoneyAddType MoneyAddType(Msg::TObjectSourceType source) {
    // Must come before the lookup, because the kind's name ends in Loot and the source's doesn't.
    if (source == Msg::EObjectSourceType_PVPBattle) return Msg::EMoneyAddType_PVPBattleLoot;
    if (source == Msg::EObjectSourceType_HeroReset) return Msg::EMoneyAddType_NULL;
    return MoneyKind(Msg::TObjectSourceType_Name(source), "EMoneyAddType_",
                     Msg::TMoneyAddType_Parse);
}

Msg::TVRmbAddType VRmbAddType(Msg::TObjectSourceType source) {
    if (source == Msg::EObjectSourceType_PVPBattle) return Msg::EVRmbAddType_PVPBattleLoot;
    return MoneyKind(Msg::TObjectSourceType_Name(source), "EVRmbAddType_", Msg::TVRmbAddType_Parse);
}

Msg::TMoneySubType MoneySubType(Msg::TObjectConsumeType consumed) {
    if (consumed == Msg::EObjectConsumeType_BuyShopGoods) return Msg::EMoneySubType_NULL;
    return MoneyKind(Msg::TObjectConsumeType_Name(consumed), "EMoneySubType_",
                     Msg::TMoneySubType_Parse);
}

Msg::TVRmbSubType VRmbSubType(Msg::TObjectConsumeType consumed) {
    switch (consumed) {
        case Msg::EObjectConsumeType_CrystalUpgrade:
            return Msg::EVRmbSubType_CrystalUpgrade;
        case Msg::EObjectConsumeType_HeroSummon:
            return Msg::EVRmbSubType_Summon;
        case Msg::EObjectConsumeType_HeroMisstionRefresh:
            return Msg::EVRmbSubType_RefreshHeroMission;
        case Msg::EObjectConsumeType_BuyShopGoods:
            return Msg::EVRmbSubType_BuyShopGoods;
        case Msg::EObjectConsumeType_IapChargeback:
            return Msg::EVRmbSubType_IapChargeback;
        // A use that isn't listed gets NULL even if a kind of the same name exists, so new ones
        // have to be added above.
        default:
            return Msg::EVRmbSubType_NULL;
    }
}

}  // namespace player
