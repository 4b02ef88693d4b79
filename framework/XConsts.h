#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "framework/ConstantTable.h"

namespace framework {

// The names and numbers that the screens share. Names of texts are keys of the language tables,
// names of pictures go to UIManager::SetImageSpriteFromAtlas, names of sounds to engine::Audio.
//     texts.GetString(XConsts::KCampName[camp])
class XConsts {
 public:
    static constexpr std::string_view KLanguegeTypeUI = "UI";
    static constexpr std::string_view KLanguegeTypeError = "ERR";
    static constexpr std::string_view KLanguegeTypeData = "DATA";
    static constexpr std::string_view KLanguegeTypeDync = "DYNC";
    static constexpr std::string_view KNoticeNull = "DYNC_Notice_0";

    // ---- formations: 1 to 5 are the player's own
    static constexpr int32_t KPVPFormationIndex = 0;
    static constexpr int32_t KTrailFormationIndex = -1;
    static constexpr int32_t KMythicalFormationIndex = 6;
    static constexpr int32_t KLadderFormationIndex = 7;
    static constexpr int32_t KFormationGridNum = 9;

    // ---- the player's own unit
    static constexpr int32_t KRoleHeroID = 0;  // in formations
    static constexpr int32_t KRoleHeroClassesID = 1;
    static constexpr int32_t KRoleHeroEquipNum = 6;

    // ---- seconds until a lock of the screen shows itself, and until it gives up
    static constexpr float KLockScreenDelay = 1;
    static constexpr float KLockScreenMaxTime = 20;

    static constexpr std::string_view KIAPNameStarterTenSummon = "IAPNameStarterTenSummon";
    static constexpr int32_t KDailyRechargeDayCount = 5;

    // ---- atlases
    static constexpr int32_t KAtlasCount = 12;
    static constexpr std::string_view KAtlasCommon = "Atlas_Common_1";
    static constexpr std::string_view KAtlasBackGround = "Atlas_Bigpicture";
    static constexpr std::string_view KAtlasHeroIcon = "Atlas_HeroIcon";
    static constexpr std::string_view KAtlasCrystal = "Atlas_Diamond";
    static constexpr std::string_view KAtlasEquip = "Atlas_Equip";
    static constexpr std::string_view KAtlasSkill = "Atlas_Skill";
    static constexpr std::string_view KAtlasTalent = "Atlas_Talent";
    static constexpr std::string_view KAtlasMainUI = "Atlas_MainUIForm";
    static constexpr std::string_view KAtlasSummon = "Atlas_Summon";
    static constexpr std::string_view KAtlasMap = "Atlas_Map";
    static constexpr std::string_view KAtlasFace = "Atlas_Face";
    static constexpr std::string_view KAtlasPortrait = "Atlas_Portrait";
    static constexpr std::string_view KAtlasGuildIcon = "Atlas_GuildIcon";

    // ---- by camp: none, water, fire, wood, light, dark
    static constexpr NameTable KCampName{{"UI_None", "UI_CampType1", "UI_CampType2", "UI_CampType3",
                                          "UI_CampType4", "UI_CampType5", "UI_CampType6"}};
    static constexpr ColorTable KCampColor{
        {Hex(0xFFFFFF), Hex(0x67C3F7), Hex(0xF43E05), Hex(0x78F767), Hex(0xF9CE78), Hex(0xF767EA)}};
    static constexpr NameTable KCampSpriteName{
        {"无", "水属性", "火属性", "木属性", "光属性", "暗属性"}};
    static constexpr NameTable KHeroCampIcon{{"无", "水", "火", "木", "光", "暗"}};
    static constexpr NameTable KHeroCampRestrainIcon{
        {"无", "阵营克制_水", "阵营克制_火", "阵营克制_木", "阵营克制_光", "阵营克制_暗"}};
    static constexpr NameTable KCampFrameSpriteName{
        {"无", "光环_水框", "光环_火框", "光环_木框", "光环_光框", "光环_暗框"}};
    static constexpr NameTable KCampLVSpriteName{
        {"光环_骑士", "光环_水", "光环_火", "光环_木", "光环_光", "光环_暗"}};
    static constexpr NameTable KCampBGSpriteName{
        {"无", "光环_水", "光环_火", "光环_木", "光环_光", "光环_暗"}};
    static constexpr NameTable KHeroDetailCampSpriteName{{"英雄详情_背景", "英雄详情_背景图4",
                                                          "英雄详情_背景图5", "英雄详情_背景图1",
                                                          "英雄详情_背景图2", "英雄详情_背景图3"}};
    static constexpr NameTable KItemHeroBookBGSpriteName{
        {"无", "图鉴_新背景4", "图鉴_新背景5", "图鉴_新背景1", "图鉴_新背景2", "图鉴_新背景3"}};
    static constexpr NameTable KVCampBgSpriteName{
        {"人物底板_灰", "人物底板_水", "人物底板_火", "人物底板_木", "人物底板_光", "人物底板_暗"}};
    static constexpr NameTable KVCampCombatBgSpriteName{{"战斗_骑士阵营背景后", "战斗_水阵营背景后",
                                                         "战斗_火阵营背景后", "战斗_木阵营背景后",
                                                         "战斗_光阵营背景后", "战斗_暗阵营背景后"}};
    static constexpr NameTable KVCampCombatFrontBgSpriteName{
        {"战斗_骑士阵营背景前", "战斗_水阵营背景前", "战斗_火阵营背景前", "战斗_木阵营背景前",
         "战斗_光阵营背景前", "战斗_暗阵营背景前"}};
    static constexpr NameTable KVSPCampBgSpriteName{{"人物碎片底板_万能", "人物底板_水",
                                                     "人物底板_火", "人物底板_木", "人物底板_光",
                                                     "人物底板_暗"}};
    static constexpr NameTable KVSPAdvanceCampBgSpriteName{{"人物碎片底板_万能", "多彩头像背景-蓝",
                                                            "多彩头像背景-红", "多彩头像背景-绿",
                                                            "多彩头像背景-黄", "多彩头像背景-紫"}};
    static constexpr NameTable KCampSummonBgName{{"无", "阵营抽卡_水背板", "阵营抽卡_火背板",
                                                  "阵营抽卡_木背板", "阵营抽卡_光暗背板",
                                                  "阵营抽卡_光暗背板"}};
    static constexpr NameTable KPetBgSpriteName{{"无", "宠物系统_龙背景水", "宠物系统_龙背景火",
                                                 "宠物系统_龙背景木", "宠物系统_龙背景光",
                                                 "宠物系统_龙背景暗"}};
    static constexpr NameTable KCampSkillAndTalentsName{{"UI_None", "UI_CampSkillWater",
                                                         "UI_CampSkillFire", "UI_CampSkillWood",
                                                         "UI_CampSkillLight", "UI_CampSkillDark"}};
    static constexpr NameTable KCampSkillAndTalentsImgName{{"无", "光环_水球技能", "光环_火球技能",
                                                            "光环_毒球技能", "光环_光球技能",
                                                            "光环_暗球技能"}};

    // ---- by class: none, the role, warrior, rogue, mage, hunter, priest
    static constexpr NameTable KClassesName{{"UI_None", "UI_Classes1", "UI_Classes2", "UI_Classes3",
                                             "UI_Classes4", "UI_Classes5", "UI_Classes6"}};
    static constexpr NameTable KClassesSpriteName{
        {"无", "无", "战士图标", "刺客图标", "法师图标", "游侠图标", "牧师图标"}};
    static constexpr NameTable KClassesCombatSpriteName{{"无", "无", "战斗_职业战士",
                                                         "战斗_职业刺客", "战斗_职业法师",
                                                         "战斗_职业游侠", "战斗_职业牧师"}};
    static constexpr NameTable KHeroClasses{
        {"无", "无", "UI_Warrior", "UI_Assassin", "UI_Mage", "UI_Rogue", "UI_Pastor"}};

    // ---- by quality: none, white, green, blue, purple, orange, golden
    static constexpr NameTable KQualityName{{"NULL", "UI_Quality1", "UI_Quality2", "UI_Quality3",
                                             "UI_Quality4", "UI_Quality5", "UI_Quality6"}};
    static constexpr ColorTable KQualityColor{{Hex(0xFFFFFF), Hex(0xBBBBBB), Hex(0x78F767),
                                               Hex(0x67C3F7), Hex(0xF767EA), Hex(0xFED857),
                                               Hex(0xF9CE78)}};
    static constexpr NameTable KQualityBgSpriteName{{"无", "装备底板_灰", "装备底板_绿",
                                                     "装备底板_蓝", "装备底板_紫", "装备底板_橙",
                                                     "装备底板_金"}};
    static constexpr NameTable KequipBgSpriteName{{"无", "装备底板_灰", "装备底板_绿",
                                                   "装备底板_蓝", "装备底板_紫", "装备底板_橙",
                                                   "装备底板_金"}};
    static constexpr NameTable KCrystalQualityString{{"无", "I", "II", "III", "IV", "V", "VI"}};

    // ---- by star band: grey, green, blue, purple, orange, red, golden
    static constexpr NameTable KHeroQualityBgSpriteName{
        {"小卡框_品质灰", "小卡框_品质绿", "小卡框_品质蓝", "小卡框_品质紫", "小卡框_品质橙",
         "小卡框_品质红", "小卡框_品质金"}};
    static constexpr NameTable KVSPCampBgFragSpriteName{
        {"小卡框_碎片品质灰", "小卡框_碎片品质绿", "小卡框_碎片品质蓝", "小卡框_碎片品质紫",
         "小卡框_碎片品质橙", "小卡框_碎片品质红", "小卡框_碎片品质金"}};
    static constexpr NameTable KHeroUpBgSpriteName{
        {"战斗_头像灰上框", "战斗_头像绿上框", "战斗_头像蓝上框", "战斗_头像紫上框",
         "战斗_头像橙上框", "战斗_头像红上框", "战斗_头像金上框"}};
    static constexpr NameTable KHeroDownBgSpriteName{
        {"战斗_头像灰下框", "战斗_头像绿下框", "战斗_头像蓝下框", "战斗_头像紫下框",
         "战斗_头像橙下框", "战斗_头像红下框", "战斗_头像金下框"}};
    static int32_t GetHeroBgByStar(int32_t star);
    static std::string_view GetQualityBgByStar(int32_t star);
    static std::string_view GetQualityBgFragByStar(int32_t star);

    // ---- by kind of object, of property, place of equipment, armour piece, language
    static constexpr NameTable KObjectIconSpriteName{
        {"无",       "金币",         "经验",         "升级点",       "钻石",         "英雄",
         "碎片",     "装备",         "技能",         "魔法尘",       "试炼点",       "血瓶",
         "进阶点",   "普通召唤卷轴", "高级召唤卷轴", "普通任务卷轴", "高级任务卷轴", "灵魂石",
         "奇迹宝石", "奇迹碎片",     "心",           "竞技门票",     "技能突破材料", "普通筹码",
         "高级筹码", "声望图标",     "幸运硬币",     "飞龙",         "公会币",       "公会经验",
         "宠物经验", "宠物技能材料", "功勋图标",     "无",           "奇迹卷轴",     "锻造石",
         "符文水晶", "试炼功勋"}};
    static constexpr NameTable KEquipLocation{
        {"None", "UI_Equip_Weapon", "UI_Equip_Head", "UI_Equip_Chest", "UI_Equip_Trinket"}};
    static constexpr NameTable KPropertyName{
        {"None", "UI_Property_HP", "UI_Property_ATK", "UI_Property_DEF", "UI_Property_Speed",
         "UI_Property_Crit", "UI_Property_CritDamage", "UI_Property_Hit", "UI_Property_Dodge",
         "UI_Property_DEFBreak", "UI_Property_DamageReduce", "UI_Property_SkillEffect",
         "UI_Property_CampDamage", "UI_Property_HealEffect"}};
    static constexpr NameTable KArmorPropertyIconName{
        {"主角武器", "主角盾牌", "主角头盔", "主角铠甲", "主角护手", "主角战靴"}};
    static constexpr NameTable KLanguageShowString{
        {"无", "English", "简体中文", "繁體中文", "日本語", "한국어"}};
    static std::string GetArmorPropertyIconName(int32_t quality, int32_t index);

    // ---- of single screens
    static constexpr NameTable KHeroQualityBgSpriteNameForHeroBook{
        {"无", "图鉴_品质灰", "图鉴_品质绿", "图鉴_品质蓝", "图鉴_品质紫", "图鉴_品质红",
         "图鉴_品质金"}};
    static constexpr NameTable KHeroDetailTierSpriteName{
        {"英雄详情_标题背景品质灰", "英雄详情_标题背景品质绿", "英雄详情_标题背景品质蓝",
         "英雄详情_标题背景品质紫", "英雄详情_标题背景品质橙", "英雄详情_标题背景品质红"}};
    static constexpr NameTable KMythicalgSpriteName{
        {"秘闻副本_冰冷矿坑", "秘闻副本_灼热之地", "秘闻副本_幽暗森林", "秘闻副本_永恒圣地",
         "秘闻副本_灵魂熔炉", "秘闻副本_潮汐王座", "秘闻副本_燃烧峡谷", "秘闻副本_沉没沼泽",
         "秘闻副本_金色平原", "秘闻副本_暗影迷宫", "秘闻副本_岩石深渊", "秘闻副本_北风冻原",
         "秘闻副本_瘟疫之地", "秘闻副本_风暴旋涡", "秘闻副本_堕落神殿", "秘闻副本_时光回廊"}};
    static constexpr ColorTable KMapBgColor{
        {Hex(0x77E7F2), Hex(0x709AF8), Hex(0x7530F6), Hex(0xEC2C31)}};
    static constexpr ColorTable KBuffQualityColor{
        {Hex(0xFFFFFF), Hex(0x00E5FF), Hex(0xF79BFA), Hex(0xFE8300)}};

    // ---- god skills, 200 to 205
    static constexpr ConstantTable<int32_t> KGodSkills{{200, 201, 202, 203, 204, 205}};
    static constexpr ConstantTable<int32_t> KGodTalents{{200, 201, 202, 203, 204, 205}};
    static constexpr int32_t KGodSkillNormal = 101;
    static constexpr NameTable GodSkillParticle{{"上帝技能粒子/闪电球", "上帝技能粒子/冰球",
                                                 "上帝技能粒子/火球", "上帝技能粒子/毒球",
                                                 "上帝技能粒子/光球", "上帝技能粒子/暗球"}};
    static constexpr NameTable GodSkillUltimateParticle{
        {"上帝技能粒子/闪电大招", "上帝技能粒子/水大招", "上帝技能粒子/火大招",
         "上帝技能粒子/毒大招", "上帝技能粒子/光大招", "上帝技能粒子/暗大招"}};
    static constexpr NameTable GodSkillIcon{{"技能按钮_闪电", "技能按钮_水球", "技能按钮_火球",
                                             "技能按钮_毒球", "技能按钮_光球", "技能按钮_暗球"}};
    static constexpr NameTable GodSkillSlider{{"技能按钮_闪电充满", "技能按钮_水球充满",
                                               "技能按钮_火球充满", "技能按钮_毒球充满",
                                               "技能按钮_光球充满", "技能按钮_暗球充满"}};
    static constexpr NameTable GodSkillFull{{"技能按钮_闪电充满发光", "技能按钮_水球充满发光",
                                             "技能按钮_火球充满发光", "技能按钮_毒球充满发光",
                                             "技能按钮_光球充满发光", "技能按钮_暗球充满发光"}};

    // ---- placeholders of descriptions
    static constexpr std::string_view KStrSkillRange = "rp";
    static constexpr std::string_view KStrSkillTargetNum = "tn";
    static constexpr std::string_view KStrSkillEffectParam = "ep";
    static constexpr std::string_view KStrSkillEffectParam2 = "ex";
    static constexpr std::string_view KStrSkillEffectChance = "ec";
    static constexpr std::string_view KStrBuffTime = "bt";
    static constexpr std::string_view KStrBuffStack = "bs";
    static constexpr std::string_view KStrSkillEffectCondParam = "ecp";
    static constexpr std::string_view KStrSkillEffectTargetNum = "etn";
    static constexpr std::string_view KStrSkillLimitTimes = "lt";
    static constexpr std::string_view KStrSkillTriggerParam = "tp";
    static constexpr std::string_view KStrSkillName = "<sn>";
    static constexpr std::string_view KStrSkillReplace = "<color=#48D56D>{0}</color>";
    // "<ep>", "<ep2>": the placeholder of a skill's effect.
    static std::string GetKeyStrSkill(std::string_view key, int32_t idx);

    // ---- colours
    static constexpr engine::Color KColorGreen = Hex(0x3DE590);
    static constexpr engine::Color KColorRed = Hex(0xDD1B1B);
    static constexpr engine::Color KColorGray = Hex(0xA0A0A0);
    static constexpr engine::Color KColorBlack = Hex(0x474749);
    static constexpr engine::Color KColorGolden = Hex(0xEAB92C);
    static constexpr engine::Color KColorOrange = Hex(0xEA5A0C);
    static constexpr engine::Color KColorCollegeLevel = Hex(0x8BBAFC);

    // ---- sounds and music
    static constexpr std::string_view KSoundEffect_ButtonClick = "按钮点击";
    static constexpr std::string_view KSoundEffect_TabChange = "标签切换";
    static constexpr std::string_view KSoundEffect_UIOpenClose = "窗口开关";
    static constexpr std::string_view KSoundEffect_BattleWin = "胜利";
    static constexpr std::string_view KSoundEffect_BattleLose = "失败";
    static constexpr std::string_view KSoundEffect_RoleLevelUp = "角色升级";
    static constexpr std::string_view KSoundEffect_TierUp = "英雄进阶";
    static constexpr std::string_view KSoundEffect_StarUp = "英雄升星";
    static constexpr std::string_view KSoundEffect_QualityUp = "英雄突破";
    static constexpr std::string_view KSoundEffect_Decompose = "分解";
    static constexpr std::string_view KSoundEffect_GoldFly = "金币飞行";
    static constexpr std::string_view KSoundEffect_ExpFly = "经验飞行";
    static constexpr std::string_view KSoundEffect_ItemFly = "道具飞行";
    static constexpr std::string_view KSoundEffect_GainObject = "获得物品";
    static constexpr std::string_view KSoundEffect_Boss = "召唤Boss";
    static constexpr std::string_view KSoundEffect_PutonEquip = "装备穿";
    static constexpr std::string_view KSoundEffect_TakeoffEquip = "装备脱";
    static constexpr std::string_view KSoundEffect_HeroLevelUp = "英雄升级";
    static constexpr std::string_view KSoundEffect_SkillLevelUp = "技能升级";
    static constexpr std::string_view KSoundEffect_Wheel = "转盘";
    static constexpr std::string_view KSoundEffect_WheelRefresh = "转盘刷新";
    static constexpr std::string_view KSoundEffect_Summon = "普通召唤";
    static constexpr std::string_view KSoundEffect_TabNew = "标签新";
    static constexpr std::string_view KSoundEffect_CampSummon = "阵营召唤";
    static constexpr std::string_view KSoundEffect_SkillCD = "技能CD";
    static constexpr std::string_view KSoundEffect_Summon5Star = "召唤5星";
    static constexpr std::string_view KSoundMusic_Idle = "主城挂机音乐";
    static constexpr std::string_view KSoundMusic_Fight = "战斗音乐";
    static constexpr std::string_view KSoundMusic_City = "主城音乐";
    static constexpr std::string_view AudioController_Category_Music = "Music";
    static constexpr std::string_view AudioController_Category_Noisy = "Noisy";
    static constexpr std::string_view AudioController_Category_UI = "UI";
    static constexpr std::string_view AudioController_Category_Skill = "Skill";
};

}  // namespace framework
