#pragma once

#include <cstdint>

namespace framework {

// What the parts of the client tell each other over the event bus. The comment says which record
// comes along; without one there is none.
enum class NotificationMsg : int32_t {
    COMMON_MSG = 0,
    ReplaykitLiveError = 1,
    ReplaykitStop = 2,
    ReplaykitStart = 3,
    ShareResult = 4,
    ContextStackChange = 5,
    LimitGiftFailedUpdate = 6,
    IAPShopPriceUpdate = 7,
    USER_MSG = 8,
    Example1 = 9,
    Example2 = 10,               // EventOneInt
    PlayerInfoChange = 11,       // EventOneBool; EventOneInt
    SkillTestHeroStaticID = 12,  // EventListLong: hero static ids
    SkillTestHeroLevel = 13,     // EventListLong: hero levels
    SkillTestHeroTier = 14,      // EventListLong: hero tiers
    SkillTestOnStartTest = 15,
    SkillTestMonsterID = 16,     // EventListLong: monster ids
    SkillTestMonsterLevel = 17,  // EventListLong: monster levels
    BattleUnitDie = 18,
    CopyMonsterKilled = 19,
    AllHeroesDead = 20,
    CopyFloorChanged = 21,  // EventOneInt: current campaign stage id
    CopyFloorChangedWithFog = 22,
    LootDropped = 23,
    StageClearAward = 24,
    ActiveSkillChanged = 25,
    FightStateChange = 26,     // EventOneInt: the new fight state
    PVPStartOrEnd = 27,        // EventOneBool: true = starts, false = ends
    HalfScreenToggled = 28,    // EventOneBool: true = a half-screen form opened, false = it closed
    GuildBossStartOrEnd = 29,  // EventOneBool: true = starts, false = ends
    BossBattleTimeUp = 30,
    HeroInfoChange = 31,  // EventOneLong: hero id
    HeroDetailUIClose = 32,
    RoleSkillAdvance = 33,
    CrystalInfoChange = 34,
    HeroTalentChange = 35,  // EventOneLong: hero id
    RoleTalentChange = 36,
    RefreshRandomAward = 37,
    RefreshLimitTask = 38,
    RefreshEventCopy = 39,
    FormationChange = 40,
    LoopQuestChange = 41,
    RookieQuestChange = 42,
    HeroModelChange = 43,    // EventOneLong: hero id
    HeroMissionChange = 44,  // EventOneInt: mission id
    AchievementInfoChange = 45,
    CampSummonInfoChange = 46,
    FriendInfoChange =
        47,  // EventOneInt: list to refresh, 0 friends, 1 recommendations, 2 requests
    RechargeInfoChange = 48,
    BagEquipChange = 49,
    BagFragmentChange = 50,
    BagItemChange = 51,    // EventOneInt: the item that was used; without it, others came or went
    HeroEquipChange = 52,  // EventOneLong: hero id
    PVPTicketChange = 53,
    PlayerLevelUp = 54,
    RefreshGuide = 55,
    RefreshSummonInfo = 56,
    RefreshWheelInfo = 57,
    DoWheelAgain = 58,  // EventTwoBool: advanced wheel, two: ten spins
    RefreshNewFunction = 59,
    ActivityQuestChange = 60,
    ActivitySellChange = 61,
    ActivityIapChange = 62,
    RandomLootAnimationEnd = 63,
    StarterSummonChange = 64,
    NewChat = 65,  // EventOneInt: chat channel
    NewSoldier = 66,
    RefreshSoldier = 67,
    GuideQuestChange = 68,
    ExtraAwardChange = 69,
    ChallengeExtraAwardChange = 70,
    // EventOneInt: ranking whose awards are all taken, 1 copy, 2 challenge, 3 fighting
    RankListChange = 71,
    RefreshShop = 72,  // EventOneInt: shop type
    DailyAdChange = 73,
    FlagChange = 74,
    PlayerInfoFlagChange = 75,
    FlagStateChange = 76,
    TrialStatechange = 77,  // EventOneBool: true; EventListLong: ids of the trial heroes restored
    QuickHangRP = 78,
    HeroInfoDataChange = 79,
    HeroOneBtnStarUpStateChange = 80,  // EventOneBool: the row is ticked
    HeroDecomposeChange = 81,
    EquipChange = 82,
    ControlMethodChange = 83,  // EventOneBool: false = left-hand control, true = right-hand control
    SelectHeroChange = 84,     // EventOneInt: index of the chosen row
    WonderSelectHeroChange = 85,
    MythicalAwardChange = 86,
    LadderRankChange = 87,
    RefreshCampRecommendLayoutImmediate = 88,
    SelectCampHeroChange = 89,  // EventOneInt: index of the chosen camp row
    GuildDoateChange = 90,
    RPEventCopy = 91,
    RPHeroes = 92,
    RPCity = 93,
    RPRole = 94,
    RPFriend = 95,
    RPMail = 96,
    RPLoginAward = 97,
    RPFormation = 98,
    RPHeroAdvance = 99,
    RPWheel = 100,
    FBLogin = 101,
    RefreshGuildPortraitBadge = 102,
    RefreshGuildCreateBadge = 103,
    RefreshLimitPack = 104,
    RefreshGuildFlag = 105,
    RefreshPkgTimeOut = 106,
    RefreshPkgBtnBuy = 107,
    RefreshPkgStoreRP = 108,
    RefreshPetCurrency = 109,  // EventOneInt: pet id, 0 without a pet
    RefreshPetItemInfo = 110,  // EventOneInt: pet id, 0 without a pet
    RefreshPetSelect = 111,    // EventPetID: petID: the pet chosen
    RefreshPetSave = 112,      // EventOneInt: pet id saved with the formation
    RefreshPetGift = 113,
    PetInfoChange = 114,  // EventOneInt: pet id
    HeroSkillFreezeStart = 115,
    HeroSkillFreezeEnd = 116,
    HeroSkillFreezeOver = 117,
    RefreHeroAddLocation = 118,       // EventHeroAddLocation: hero id to grid position
    ElderDragonStartOrEnd = 119,      // EventOneBool: true = starts, false = ends
    ElderDragonHealthBarGrown = 120,  // EventOneBool: true
    RefreshFriendPoint = 121,
    RefreshPetBuildingRP = 122,
    RefreshDragonBuildingRP = 123,
    RefreshIsBattlePass = 124,
    RefreshItemBattleMaskAndLock = 125,
    RefreshBattlePass = 126,
    RefreshBattlePassIsEnd = 127,
    AdvertisementClosed = 128,
    DyncLanguageNew = 129,  // EventOneString: the dynamic text key
    RefreshFreeRpForWeekAndMonthPkg = 130,
    GodeSkillChange = 131,
    RefreshHeroStoryRP = 132,
    RoleHeroArmorChange = 133,
    RefreshRoleStarUpRp = 134,
    RefreshRoleArmorLevelUpRP = 135,
    RefreshArmorLvUpData = 136,
    HeroCollegeSelectHeroID = 137,  // EventOneLong: hero id
    HeroCollegeRemoveCDFinsh = 138,
    RefreshWelfareHallUI = 139,
    RefreshMonthCardBtnState = 140,
    RPHeroCollege = 141,
    RefreshWelfareTabRp = 142,
    RefreshWelfareCC = 143,
    RefreshWelfareCCDWM = 144,
    RefreshStarterPack = 145,
    RefreshAccumulatedCheckIn = 146,
    RPNotice = 147,
    RefreshIsTrailPass = 148,
    RefreshHeroBookTotalPanle = 149,  // EventOneInt: hero book id
    RefreshHeroBookTotalLevelUp = 150,
    RefreshHeroBookLvAndProperty = 151,
    GuildMonsterStartOrEnd = 152,  // EventOneBool: true = starts, false = ends
    RPTitle = 153,
    ChallengeCopyChange = 154,
    TitleChange = 155,
    GuildMonsterChange = 156,
    RPGuildMonsterAward = 157,
    RefreshTriggerActivityUI = 158,
    DotsChange = 159,        // any red dot may have come or gone
    DotsOfTimeChange = 160,  // one of those that time brings may have
};

}  // namespace framework
