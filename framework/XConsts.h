#pragma once

#include <cstdint>
#include <string_view>

#include "framework/ConstantTable.h"

namespace framework {

// The names and numbers that screens of several folders share; what one screen needs stands with
// it. Names of texts are keys of the language tables, names of pictures go to
// UIManager::SetImageSpriteFromAtlas, names of sounds to engine::Audio.
//     texts.GetString(XConsts::KCampName[camp])
class XConsts {
 public:
    // ---- formations: 1 to 5 are the player's own
    static constexpr int32_t KPVPFormationIndex = 0;
    static constexpr int32_t KTrailFormationIndex = -1;
    static constexpr int32_t KMythicalFormationIndex = 6;
    static constexpr int32_t KLadderFormationIndex = 7;

    // ---- the player's own unit
    static constexpr int32_t KRoleHeroID = 0;  // in formations
    static constexpr int32_t KRoleHeroEquipNum = 6;

    // ---- atlases
    static constexpr std::string_view KAtlasCommon = "Atlas_Common_1";
    static constexpr std::string_view KAtlasBackGround = "Atlas_Bigpicture";
    static constexpr std::string_view KAtlasHeroIcon = "Atlas_HeroIcon";
    static constexpr std::string_view KAtlasCrystal = "Atlas_Diamond";
    static constexpr std::string_view KAtlasEquip = "Atlas_Equip";
    static constexpr std::string_view KAtlasSkill = "Atlas_Skill";
    static constexpr std::string_view KAtlasTalent = "Atlas_Talent";
    static constexpr std::string_view KAtlasMainUI = "Atlas_MainUIForm";
    static constexpr std::string_view KAtlasSummon = "Atlas_Summon";
    static constexpr std::string_view KAtlasFace = "Atlas_Face";
    static constexpr std::string_view KAtlasPortrait = "Atlas_Portrait";
    static constexpr std::string_view KAtlasGuildIcon = "Atlas_GuildIcon";

    // ---- by camp: none, water, fire, wood, light, dark
    static constexpr NameTable KCampName{{"UI_None", "UI_CampType1", "UI_CampType2", "UI_CampType3",
                                          "UI_CampType4", "UI_CampType5", "UI_CampType6"}};
    static constexpr PictureTable KCampSpriteName{
        {"无", "水属性", "火属性", "木属性", "光属性", "暗属性"}};
    static constexpr PictureTable KVCampBgSpriteName{
        {"人物底板_灰", "人物底板_水", "人物底板_火", "人物底板_木", "人物底板_光", "人物底板_暗"}};

    // ---- by class: none, the role, warrior, rogue, mage, hunter, priest
    static constexpr NameTable KClassesName{{"UI_None", "UI_Classes1", "UI_Classes2", "UI_Classes3",
                                             "UI_Classes4", "UI_Classes5", "UI_Classes6"}};
    static constexpr PictureTable KClassesSpriteName{
        {"无", "无", "战士图标", "刺客图标", "法师图标", "游侠图标", "牧师图标"}};

    // ---- by quality: none, white, green, blue, purple, orange, golden
    static constexpr ColorTable KQualityColor{{Hex(0xFFFFFF), Hex(0xBBBBBB), Hex(0x78F767),
                                               Hex(0x67C3F7), Hex(0xF767EA), Hex(0xFED857),
                                               Hex(0xF9CE78)}};
    static constexpr PictureTable KQualityBgSpriteName{{"无", "装备底板_灰", "装备底板_绿",
                                                        "装备底板_蓝", "装备底板_紫", "装备底板_橙",
                                                        "装备底板_金"}};

    // ---- by star band: grey, green, blue, purple, orange, red, golden
    static constexpr PictureTable KHeroQualityBgSpriteName{
        {"小卡框_品质灰", "小卡框_品质绿", "小卡框_品质蓝", "小卡框_品质紫", "小卡框_品质橙",
         "小卡框_品质红", "小卡框_品质金"}};
    static int32_t GetHeroBgByStar(int32_t star);
    static std::string_view GetQualityBgByStar(int32_t star);

    // ---- by property
    static constexpr NameTable KPropertyName{
        {"None", "UI_Property_HP", "UI_Property_ATK", "UI_Property_DEF", "UI_Property_Speed",
         "UI_Property_Crit", "UI_Property_CritDamage", "UI_Property_Hit", "UI_Property_Dodge",
         "UI_Property_DEFBreak", "UI_Property_DamageReduce", "UI_Property_SkillEffect",
         "UI_Property_CampDamage", "UI_Property_HealEffect"}};

    // ---- what falls short
    static constexpr engine::Color KColorRed = Hex(0xDD1B1B);

    // ---- sounds
    static constexpr std::string_view KSoundEffect_ButtonClick = "按钮点击";
    static constexpr std::string_view KSoundEffect_TabChange = "标签切换";
    static constexpr std::string_view KSoundEffect_UIOpenClose = "窗口开关";
    static constexpr std::string_view KSoundEffect_BattleWin = "胜利";
    static constexpr std::string_view KSoundEffect_RoleLevelUp = "角色升级";
    static constexpr std::string_view KSoundEffect_TierUp = "英雄进阶";
    static constexpr std::string_view KSoundEffect_Decompose = "分解";
    static constexpr std::string_view KSoundEffect_GoldFly = "金币飞行";
    static constexpr std::string_view KSoundEffect_ExpFly = "经验飞行";
    static constexpr std::string_view KSoundEffect_GainObject = "获得物品";
    static constexpr std::string_view KSoundEffect_Boss = "召唤Boss";
    static constexpr std::string_view KSoundEffect_PutonEquip = "装备穿";
    static constexpr std::string_view KSoundEffect_TakeoffEquip = "装备脱";
    static constexpr std::string_view KSoundEffect_HeroLevelUp = "英雄升级";
    static constexpr std::string_view KSoundEffect_WheelRefresh = "转盘刷新";
};

}  // namespace framework
