#include "config/ThingKinds.h"

#include <algorithm>

#include "proto/Player.pb.h"

namespace config {
namespace {

using Info = Msg::PlayerInfo;

constexpr ThingKind KKinds[] = {
    {Msg::EObject_Money, "Money", Msg::ERR_MoneyNotEnough},
    {Msg::EObject_Exp, "Exp"},
    {Msg::EObject_UpgradePoint, "UpgradePoint", Msg::ERR_UpgradeExpNotEnough},
    {Msg::EObject_VRmb, "Vrmb", Msg::ERR_VRmbNotEnough},
    {Msg::EObject_MagicDust, "MagicDust", Msg::ERR_MagicDustNotEnough, &Info::magicdust,
     &Info::set_magicdust},
    {Msg::EObject_TrailPoint, "TrailPoint", Msg::ERR_TrailPointNotEnought, &Info::trailpoint,
     &Info::set_trailpoint},
    {Msg::EObject_TrailItem, "TrailItem", Msg::ERR_TrailItemNotEnought},
    {Msg::EObject_AdvanceExp, "AdvanceExp", Msg::ERR_AdvanceExpNotEnough, &Info::heroadvanceexp,
     &Info::set_heroadvanceexp},
    {Msg::EObject_BaseSummonScroll, "BaseSummonScroll", Msg::ERR_SummonScrollNotEnough,
     &Info::basicsummonscroll, &Info::set_basicsummonscroll},
    {Msg::EObject_HeroicSummonScroll, "HeroicSummonScroll", Msg::ERR_SummonScrollNotEnough,
     &Info::heroicsummonscroll, &Info::set_heroicsummonscroll},
    {Msg::EObject_BaseMissionScroll, "BaseMissionScroll", Msg::ERR_MissionScrollNotEnough,
     &Info::basicheromissionscroll, &Info::set_basicheromissionscroll},
    {Msg::EObject_HeroicMissionScroll, "HeroicMissionScroll", Msg::ERR_MissionScrollNotEnough,
     &Info::heroicheromissionscroll, &Info::set_heroicheromissionscroll},
    {Msg::EObject_SoulStone, "SoulStone", Msg::ERR_SoulStoneNotEnough, &Info::soulstone,
     &Info::set_soulstone},
    {Msg::EObject_MiracleGem, "MiracleGem", Msg::ERR_MiracleGemNotEnough, &Info::miraclegem,
     &Info::set_miraclegem},
    {Msg::EObject_MiracleShard, "MiracleShard", Msg::ERR_MiracleShardNotEnough, &Info::miracleshard,
     &Info::set_miracleshard},
    {Msg::EObject_FriendGift, "FriendGift", Msg::ERR_FriendGiftNotEnough, &Info::friendgift,
     &Info::set_friendgift},
    {Msg::EObject_PVPTicket, "Pvpticket", Msg::ERR_PVPTicketNotEnough},
    {Msg::EObject_SkillMaterial, "SkillMaterial", Msg::ERR_RoleSkillMaterialNotEnough,
     &Info::roleskillmaterial, &Info::set_roleskillmaterial},
    {Msg::EObject_NormalChip, "NormalChip", Msg::ERR_WheelChipNotEnough, &Info::normalchip,
     &Info::set_normalchip},
    {Msg::EObject_AdvancedChip, "AdvancedChip", Msg::ERR_WheelChipNotEnough, &Info::advancedchip,
     &Info::set_advancedchip},
    {Msg::EObject_Reputation, "Reputation", Msg::ERR_ItemNotEnough, &Info::reputation,
     &Info::set_reputation},
    {Msg::EObject_LuckyCoin, "LuckyCoin", Msg::ERR_LuckyCoinNotEnough, &Info::luckycoin,
     &Info::set_luckycoin},
    {Msg::EObject_GuildCoin, "GuildCoin", Msg::ERR_GuildCoinNotEnought, &Info::guildgold,
     &Info::set_guildgold},
    {Msg::EObject_GuildExp, "GuildExp"},
    {Msg::EObject_PetExp, "PetExp", Msg::ERR_ItemNotEnough, &Info::petexp, &Info::set_petexp},
    {Msg::EObject_PetStone, "PetStone", Msg::ERR_ItemNotEnough, &Info::petstone,
     &Info::set_petstone},
    {Msg::EObject_LoopQuestMoney, "LoopQuestMoney"},
    {Msg::EObject_WonderGem, "WonderGem", Msg::ERR_ItemNotEnough, &Info::wondergem,
     &Info::set_wondergem},
    {Msg::EObject_ForgeStone, "ForgeStone", Msg::ERR_ForgeStoneNotEnough, &Info::forgestone,
     &Info::set_forgestone},
    {Msg::EObject_CollegeMoney, "CollegeMoney", Msg::ERR_HeroCollegeMoneyIsNotEnough,
     &Info::collegemoney, &Info::set_collegemoney},
    {Msg::EObject_LoopQuest2Money, "LoopQuest2Money"},
};

}  // namespace

const ThingKind* ThingKind::Find(Msg::TObjectType kind) {
    const auto known = std::ranges::find(KKinds, kind, &ThingKind::kind);
    return known == std::end(KKinds) ? nullptr : known;
}

Msg::TErrorCode LackOf(Msg::TObjectType kind) {
    const auto known = ThingKind::Find(kind);
    return known ? known->lack : Msg::ERR_ItemNotEnough;
}

}  // namespace config
