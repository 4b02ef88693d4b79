#pragma once

#include <cstdint>

namespace framework {

// What the parts of the client tell each other over the event bus. The comment says which record
// comes along; without one there is none.
enum class NotificationMsg : int32_t {
    ReplaykitLiveError = 1,
    ReplaykitStop = 2,
    ReplaykitStart = 3,
    PlayerInfoChange = 11,       // EventOneBool; EventOneInt
    SkillTestHeroStaticID = 12,  // EventListLong: hero static ids
    SkillTestHeroLevel = 13,     // EventListLong: hero levels
    SkillTestHeroTier = 14,      // EventListLong: hero tiers
    SkillTestOnStartTest = 15,
    SkillTestMonsterID = 16,     // EventListLong: monster ids
    SkillTestMonsterLevel = 17,  // EventListLong: monster levels
    BattleUnitDie = 18,
    CopyFloorChanged = 21,  // EventOneInt: current campaign stage id
    FightStateChange = 26,
    PVPStartOrEnd = 27,      // EventOneBool: true = starts, false = ends
    HalfScreenToggled = 28,  // EventOneBool: true = a half-screen form opened, false = it closed
    HeroInfoChange = 31,     // EventOneLong: hero id
    CrystalInfoChange = 34,
    HeroTalentChange = 35,  // EventOneLong: hero id
    RefreshRandomAward = 37,
    RefreshEventCopy = 39,
    FormationChange = 40,
    LoopQuestChange = 41,
    RookieQuestChange = 42,
    HeroModelChange = 43,    // EventOneLong: hero id
    HeroMissionChange = 44,  // EventOneInt: mission id
    CampSummonInfoChange = 46,
    // EventOneInt: list to refresh, 0 friends, 1 recommendations, 2 requests
    FriendInfoChange = 47,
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
    RefreshNewFunction = 59,
    ActivityQuestChange = 60,
    ActivitySellChange = 61,
    ActivityIapChange = 62,
    StarterSummonChange = 64,
    NewChat = 65,  // EventOneInt: chat channel
    ExtraAwardChange = 69,
    ChallengeExtraAwardChange = 70,
    // EventOneInt: ranking whose awards are all taken, 1 copy, 2 challenge, 3 fighting
    RankListChange = 71,
    RefreshShop = 72,  // EventOneInt: shop type
    DailyAdChange = 73,
    TrialStatechange = 77,  // EventOneBool: true; EventListLong: ids of the trial heroes restored
    QuickHangRP = 78,
    HeroInfoDataChange = 79,
    HeroDecomposeChange = 81,
    EquipChange = 82,
    ControlMethodChange = 83,  // EventOneBool: false = left-hand control, true = right-hand control
    WonderSelectHeroChange = 85,
    MythicalAwardChange = 86,
    LadderRankChange = 87,
    GuildDoateChange = 90,
    RPEventCopy = 91,
    RPHeroes = 92,
    RPCity = 93,
    RPFriend = 95,
    RPMail = 96,
    RPLoginAward = 97,
    RPFormation = 98,
    RPHeroAdvance = 99,
    FBLogin = 101,
    RefreshLimitPack = 104,
    RefreshPetCurrency = 109,  // EventOneInt: pet id, 0 without a pet
    RefreshPetSelect = 111,    // EventPetID: petID: the pet chosen
    RefreshPetGift = 113,
    PetInfoChange = 114,         // EventOneInt: pet id
    RefreHeroAddLocation = 118,  // EventHeroAddLocation: hero id to grid position
    RefreshIsBattlePass = 124,
    RefreshBattlePassIsEnd = 127,
    DyncLanguageNew = 129,  // EventOneString: the dynamic text key
    RefreshFreeRpForWeekAndMonthPkg = 130,
    GodeSkillChange = 131,
    RefreshHeroStoryRP = 132,
    RoleHeroArmorChange = 133,
    RefreshRoleStarUpRp = 134,
    RefreshRoleArmorLevelUpRP = 135,
    RefreshArmorLvUpData = 136,
    HeroCollegeRemoveCDFinsh = 138,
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
