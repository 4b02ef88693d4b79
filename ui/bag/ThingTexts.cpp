#include "ui/bag/ThingTexts.h"

#include "proto/Records.pb.h"

namespace ui {

ThingTexts TextsOf(Msg::TObjectType kind) {
    static const std::unordered_map<int, std::string> words = {
        {Msg::EObject_Money, "Money"},
        {Msg::EObject_Exp, "Exp"},
        {Msg::EObject_UpgradePoint, "UpgradePoint"},
        {Msg::EObject_VRmb, "Vrmb"},
        {Msg::EObject_MagicDust, "MagicDust"},
        {Msg::EObject_TrailPoint, "TrailPoint"},
        {Msg::EObject_TrailItem, "TrailItem"},
        {Msg::EObject_AdvanceExp, "AdvanceExp"},
        {Msg::EObject_BaseSummonScroll, "BaseSummonScroll"},
        {Msg::EObject_HeroicSummonScroll, "HeroicSummonScroll"},
        {Msg::EObject_BaseMissionScroll, "BaseMissionScroll"},
        {Msg::EObject_HeroicMissionScroll, "HeroicMissionScroll"},
        {Msg::EObject_SoulStone, "SoulStone"},
        {Msg::EObject_MiracleGem, "MiracleGem"},
        {Msg::EObject_MiracleShard, "MiracleShard"},
        {Msg::EObject_FriendGift, "FriendGift"},
        {Msg::EObject_PVPTicket, "Pvpticket"},
        {Msg::EObject_SkillMaterial, "SkillMaterial"},
        {Msg::EObject_NormalChip, "NormalChip"},
        {Msg::EObject_AdvancedChip, "AdvancedChip"},
        {Msg::EObject_Reputation, "Reputation"},
        {Msg::EObject_LuckyCoin, "LuckyCoin"},
        {Msg::EObject_GuildCoin, "GuildCoin"},
        {Msg::EObject_GuildExp, "GuildExp"},
        {Msg::EObject_PetExp, "PetExp"},
        {Msg::EObject_PetStone, "PetStone"},
        {Msg::EObject_LoopQuestMoney, "LoopQuestMoney"},
        {Msg::EObject_WonderGem, "WonderGem"},
        {Msg::EObject_ForgeStone, "ForgeStone"},
        {Msg::EObject_CollegeMoney, "CollegeMoney"},
        {Msg::EObject_LoopQuest2Money, "LoopQuest2Money"}};
    auto word = words.find(kind);
    if (word == words.end()) return {};
    return {"UI_Name_" + word->second, "UI_Desc_" + word->second};
}

}  // namespace ui
