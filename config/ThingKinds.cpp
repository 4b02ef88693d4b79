/*
 * Describes every kind of thing in one constant table, indexed by the kind's number, so that a
 * lookup is a plain array access. Rows are filled by position: to give the accessors at the end, a
 * row must also spell out its place in the bag and its error, as EObject_FriendGift does with a
 * place of 0. What a row leaves out takes the default from the struct, so EObject_Hero has
 * ERR_ItemNotEnough and no accessors. The getter and setter come as a pair or not at all.
 */
#include "config/ThingKinds.h"

#include <iterator>

#include "proto/Player.pb.h"

namespace config {
namespace {

using Info = Msg::PlayerInfo;

// By Msg::TObjectType: the words in cells and texts, the picture, the name in reports, the place in
// the bag, the refusal.
constexpr ThingKind KKinds[] = {
    {Msg::EObject_NULL, "none", "", "无", ""},
    {Msg::EObject_Money, "money", "Money", "金币", "金币", 0, Msg::ERR_MoneyNotEnough},
    {Msg::EObject_Exp, "exp", "Exp", "经验", "主角经验"},
    {Msg::EObject_UpgradePoint, "upgrade_point", "UpgradePoint", "升级点", "英雄经验", 1,
     Msg::ERR_UpgradeExpNotEnough},
    {Msg::EObject_VRmb, "diamond", "Vrmb", "钻石", "钻石", 0, Msg::ERR_VRmbNotEnough},
    {Msg::EObject_Hero, "hero", "", "英雄", "英雄"},
    {Msg::EObject_Fragment, "fragment", "", "碎片", "碎片"},
    {Msg::EObject_Equip, "equip", "", "装备", "装备"},
    {Msg::EObject_SkillBook, "skill_book", "", "技能", "技能书"},
    {Msg::EObject_MagicDust, "magic_dust", "MagicDust", "魔法尘", "魔法尘", 3,
     Msg::ERR_MagicDustNotEnough, &Info::magicdust, &Info::set_magicdust},
    {Msg::EObject_TrailPoint, "trail_point", "TrailPoint", "试炼点", "试炼点数", 16,
     Msg::ERR_TrailPointNotEnought, &Info::trailpoint, &Info::set_trailpoint},
    {Msg::EObject_TrailItem, "trail_item", "TrailItem", "血瓶", "试炼恢复道具", 0,
     Msg::ERR_TrailItemNotEnought},
    {Msg::EObject_AdvanceExp, "advance_exp", "AdvanceExp", "进阶点", "进阶点", 2,
     Msg::ERR_AdvanceExpNotEnough, &Info::heroadvanceexp, &Info::set_heroadvanceexp},
    {Msg::EObject_BaseSummonScroll, "base_scroll", "BaseSummonScroll", "普通召唤卷轴",
     "普通召唤卷轴", 4, Msg::ERR_SummonScrollNotEnough, &Info::basicsummonscroll,
     &Info::set_basicsummonscroll},
    {Msg::EObject_HeroicSummonScroll, "heroic_scroll", "HeroicSummonScroll", "高级召唤卷轴",
     "高级召唤卷轴", 5, Msg::ERR_SummonScrollNotEnough, &Info::heroicsummonscroll,
     &Info::set_heroicsummonscroll},
    {Msg::EObject_BaseMissionScroll, "base_mission", "BaseMissionScroll", "普通任务卷轴",
     "普通英雄任务卷轴", 6, Msg::ERR_MissionScrollNotEnough, &Info::basicheromissionscroll,
     &Info::set_basicheromissionscroll},
    {Msg::EObject_HeroicMissionScroll, "heroic_mission", "HeroicMissionScroll", "高级任务卷轴",
     "高级英雄任务卷轴", 7, Msg::ERR_MissionScrollNotEnough, &Info::heroicheromissionscroll,
     &Info::set_heroicheromissionscroll},
    {Msg::EObject_SoulStone, "soul_stone", "SoulStone", "灵魂石", "灵魂石", 8,
     Msg::ERR_SoulStoneNotEnough, &Info::soulstone, &Info::set_soulstone},
    {Msg::EObject_MiracleGem, "miracle_gem", "MiracleGem", "奇迹宝石", "神秘宝石", 9,
     Msg::ERR_MiracleGemNotEnough, &Info::miraclegem, &Info::set_miraclegem},
    {Msg::EObject_MiracleShard, "miracle_shard", "MiracleShard", "奇迹碎片", "神秘碎片", 10,
     Msg::ERR_MiracleShardNotEnough, &Info::miracleshard, &Info::set_miracleshard},
    {Msg::EObject_FriendGift, "friend_gift", "FriendGift", "心", "爱心", 0,
     Msg::ERR_FriendGiftNotEnough, &Info::friendgift, &Info::set_friendgift},
    {Msg::EObject_PVPTicket, "pvp_ticket", "Pvpticket", "竞技门票", "竞技入场券", 11,
     Msg::ERR_PVPTicketNotEnough},
    {Msg::EObject_SkillMaterial, "skill_stuff", "SkillMaterial", "技能突破材料", "技能突破材料", 0,
     Msg::ERR_RoleSkillMaterialNotEnough, &Info::roleskillmaterial, &Info::set_roleskillmaterial},
    {Msg::EObject_NormalChip, "normal_chip", "NormalChip", "普通筹码", "普通筹码", 12,
     Msg::ERR_WheelChipNotEnough, &Info::normalchip, &Info::set_normalchip},
    {Msg::EObject_AdvancedChip, "advanced_chip", "AdvancedChip", "高级筹码", "高级筹码", 13,
     Msg::ERR_WheelChipNotEnough, &Info::advancedchip, &Info::set_advancedchip},
    {Msg::EObject_Reputation, "reputation", "Reputation", "声望图标", "声望", 14,
     Msg::ERR_ItemNotEnough, &Info::reputation, &Info::set_reputation},
    {Msg::EObject_LuckyCoin, "lucky_coin", "LuckyCoin", "幸运硬币", "幸运硬币", 15,
     Msg::ERR_LuckyCoinNotEnough, &Info::luckycoin, &Info::set_luckycoin},
    {Msg::EObject_Soldier, "soldier", "", "飞龙", "飞龙士兵"},
    {Msg::EObject_GuildCoin, "guild_coin", "GuildCoin", "公会币", "公会币", 17,
     Msg::ERR_GuildCoinNotEnought, &Info::guildgold, &Info::set_guildgold},
    {Msg::EObject_GuildExp, "guild_exp", "GuildExp", "公会经验", "公会经验"},
    {Msg::EObject_PetExp, "pet_exp", "PetExp", "宠物经验", "龙魂", 18, Msg::ERR_ItemNotEnough,
     &Info::petexp, &Info::set_petexp},
    {Msg::EObject_PetStone, "pet_stone", "PetStone", "宠物技能材料", "龙魂石", 19,
     Msg::ERR_ItemNotEnough, &Info::petstone, &Info::set_petstone},
    {Msg::EObject_LoopQuestMoney, "medal", "LoopQuestMoney", "功勋图标", "功勋点"},
    {Msg::EObject_UsableItem, "item", "", "无", "使用道具"},
    {Msg::EObject_WonderGem, "wonder_gem", "WonderGem", "奇迹卷轴", "奇迹宝石", 20,
     Msg::ERR_ItemNotEnough, &Info::wondergem, &Info::set_wondergem},
    {Msg::EObject_ForgeStone, "forge_stone", "ForgeStone", "锻造石", "锻造石", 21,
     Msg::ERR_ForgeStoneNotEnough, &Info::forgestone, &Info::set_forgestone},
    {Msg::EObject_CollegeMoney, "college_money", "CollegeMoney", "符文水晶", "符文水晶", 22,
     Msg::ERR_HeroCollegeMoneyIsNotEnough, &Info::collegemoney, &Info::set_collegemoney},
    {Msg::EObject_LoopQuest2Money, "trail_medal", "LoopQuest2Money", "试炼功勋", "试炼功勋"},
    {Msg::EObject_PortraitSpecial, "portrait", "", "", "头像"},
    {Msg::EObject_PortraitFrame, "frame", "", "", "头像框"},
    {Msg::EObject_Title, "title", "", "", "称号"},
};

// Proves while compiling that each row stands at the index of its kind, which Of relies on. If
// EObject_Money and EObject_Exp changed places, row 1 would hold kind 2 and the build would stop.
// The other columns aren't checked: the places in the bag run from 1 to 22, each used once, and a
// new row has to keep them distinct by hand.
constexpr bool StandByNumber() {
    for (size_t i = 0; i < std::size(KKinds); ++i)
        if (KKinds[i].kind != static_cast<int>(i)) return false;
    // The loop can't notice kinds missing at the end, as it visits only the rows that exist; the
    // count does. ARRAYSIZE is the highest number plus one.
    return std::size(KKinds) == Msg::TObjectType_ARRAYSIZE;
}
static_assert(StandByNumber());

}  // namespace

// The row for EObject_NULL is included, at index 0, so a loop that wants real things has to skip
// it. Rows without accessors are included too: test get and set for null before using them.
std::span<const ThingKind> ThingKind::All() {
    return KKinds;
}

// The reference points into the constant table and stays valid for the whole run. For an unknown
// number the returned row's kind differs from the one asked for, which is how a caller can tell.
// That row has an empty word and no accessors.
const ThingKind& ThingKind::Of(Msg::TObjectType kind) {
    // Checked before indexing, since a number from outside may be none of the enum's.
    return KKinds[Msg::TObjectType_IsValid(kind) ? kind : Msg::EObject_NULL];
}

}  // namespace config
