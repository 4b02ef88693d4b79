/*
 * Turns a kind of object into the error that says there is too little of it. The pairs stand in
 * one table fixed at compile time, and LackOf searches it from the top. A kind without a row of
 * its own gets the general item error, so each kind has an answer.
 */
#include "config/Lacks.h"

#include <algorithm>

#include "proto/Enums.pb.h"

namespace config {
namespace {

struct Lack {
    Msg::TObjectType kind;
    Msg::TErrorCode error;
};
// Several kinds may share an error, as both summon scrolls do, but a kind should have one row: the
// first match wins.
constexpr Lack KLacks[] = {
    {Msg::EObject_Money, Msg::ERR_MoneyNotEnough},
    {Msg::EObject_UpgradePoint, Msg::ERR_UpgradeExpNotEnough},
    {Msg::EObject_VRmb, Msg::ERR_VRmbNotEnough},
    {Msg::EObject_MagicDust, Msg::ERR_MagicDustNotEnough},
    {Msg::EObject_TrailPoint, Msg::ERR_TrailPointNotEnought},
    {Msg::EObject_AdvanceExp, Msg::ERR_AdvanceExpNotEnough},
    {Msg::EObject_BaseSummonScroll, Msg::ERR_SummonScrollNotEnough},
    {Msg::EObject_HeroicSummonScroll, Msg::ERR_SummonScrollNotEnough},
    {Msg::EObject_BaseMissionScroll, Msg::ERR_MissionScrollNotEnough},
    {Msg::EObject_HeroicMissionScroll, Msg::ERR_MissionScrollNotEnough},
    {Msg::EObject_SoulStone, Msg::ERR_SoulStoneNotEnough},
    {Msg::EObject_MiracleGem, Msg::ERR_MiracleGemNotEnough},
    {Msg::EObject_MiracleShard, Msg::ERR_MiracleShardNotEnough},
    {Msg::EObject_FriendGift, Msg::ERR_FriendGiftNotEnough},
    {Msg::EObject_SkillMaterial, Msg::ERR_RoleSkillMaterialNotEnough},
    {Msg::EObject_NormalChip, Msg::ERR_WheelChipNotEnough},
    {Msg::EObject_AdvancedChip, Msg::ERR_WheelChipNotEnough},
    {Msg::EObject_LuckyCoin, Msg::ERR_LuckyCoinNotEnough},
    {Msg::EObject_GuildCoin, Msg::ERR_GuildCoinNotEnought},
    {Msg::EObject_ForgeStone, Msg::ERR_ForgeStoneNotEnough},
    {Msg::EObject_CollegeMoney, Msg::ERR_HeroCollegeMoneyIsNotEnough},
    {Msg::EObject_PVPTicket, Msg::ERR_PVPTicketNotEnough},
    {Msg::EObject_TrailItem, Msg::ERR_TrailItemNotEnought},
};

}  // namespace

Msg::TErrorCode LackOf(Msg::TObjectType kind) {
    const auto lack = std::ranges::find(KLacks, kind, &Lack::kind);
    // The end of the table means no match and must not be read, so it is tested first.
    return lack == std::end(KLacks) ? Msg::ERR_ItemNotEnough : lack->error;
}

}  // namespace config
