#pragma once

#include <cstdint>

namespace framework {

// What the parts of the client tell each other over the event bus. The comment says which record
// comes along; without one there is none.
enum class NotificationMsg : int32_t {
    ReplaykitLiveError = 1,
    ReplaykitStop = 2,
    ReplaykitStart = 3,
    PlayerInfoChange = 11,       // EventOneBool: false = gold and diamonds will fly in
    SkillTestHeroStaticID = 12,  // EventListLong: hero static ids
    SkillTestHeroLevel = 13,     // EventListLong: hero levels
    SkillTestHeroTier = 14,      // EventListLong: hero tiers
    SkillTestOnStartTest = 15,
    SkillTestMonsterID = 16,     // EventListLong: monster ids
    SkillTestMonsterLevel = 17,  // EventListLong: monster levels
    BattleUnitDie = 18,
    FightStateChange = 26,
    PVPStartOrEnd = 27,      // EventOneBool: true = starts, false = ends
    HalfScreenToggled = 28,  // EventOneBool: true = a half-screen form opened, false = it closed
    HeroTalentChange = 35,   // EventOneLong: hero id
    HeroModelChange = 43,    // EventOneLong: hero id
    HeroMissionChange = 44,  // EventOneInt: mission id
    BagItemChange = 51,      // EventOneInt: the item that was used; without it, others came or went
    RefreshSummonInfo = 56,
    TrialStatechange = 77,  // EventOneBool: true; EventListLong: ids of the trial heroes restored
    HeroInfoDataChange = 79,
    HeroDecomposeChange = 81,
    EquipChange = 82,
    ControlMethodChange = 83,  // EventOneBool: false = left-hand control, true = right-hand control
    WonderSelectHeroChange = 85,
    RefreshPetSelect = 111,      // EventPetID: petID: the pet chosen
    PetInfoChange = 114,         // EventOneInt: pet id
    RefreHeroAddLocation = 118,  // EventHeroAddLocation: hero id to grid position
    RoleHeroArmorChange = 133,
    RefreshArmorLvUpData = 136,
    RefreshHeroBookTotalLevelUp = 150,
    RefreshHeroBookLvAndProperty = 151,
    TitleChange = 155,
    DotsOfTimeChange = 160,  // one of those that time brings may have
};

}  // namespace framework
