#pragma once

#include <cstdint>

namespace Msg {
enum TAchievementType : int;
enum TActivityQuestType : int;
enum TActivityScoreType : int;
enum TLoopQuestType : int;
enum TRookieQuestType : int;
}  // namespace Msg

namespace config {

// What a player does that counts towards achievements, quests or activities. Client and server
// both say Did(Deed::ArenaWon); the table in Deeds.cpp has what that counts for.
enum class Deed {
    // ---- heroes
    HeroJoined,
    HeroJoinedFromColossus,
    HeroRose,          // by a star
    HeroLevelled,      // once
    HeroReachedLevel,  // count: the level
    HeroesDismissed,
    HeroExchanged,
    FriendsSummoned,
    HeroesSummoned,
    ColossusCalled,
    // ---- things
    EquipForged,
    EquipGained,
    GoodsBought,
    SoulGoodsBought,
    GuildGoodsBought,
    GoodsSoldOut,  // by this purchase, in the general shop
    // ---- the player
    LevelsGained,
    VipLevelGained,
    IdleLootTaken,
    SurpriseTaken,
    GoldBrewed,
    DailyPointsWon,
    GiftsSent,          // to friends
    EventQuestClaimed,  // grade: the event
    WheelTurned,        // grade: 1 for the advanced one
    NormalWheelTurned,
    // ---- fights
    BossFought,
    StagePassed,  // count: the stage
    RegionPassed,
    TowerFought,
    EventCopyPassed,
    MythicalStarsWon,
    TrialWon,
    TrialStageWon,  // count: the stage
    ArenaFought,
    ArenaWon,
    ArenaPointsWon,  // count for an activity
    ArenaRated,      // count: the score
    DragonHurt,
    GuildBossFought,
    // ---- errands
    ErrandDone,
    Count,
};

// How it was done.
struct How {
    int32_t grade = 0;  // a hero's star, a thing's quality
    int32_t camp = 0;
    int32_t count = 1;
};

// What counts for one player, on the client or on the server.
class Counters {
 public:
    void Did(Deed deed, How how = {});

 protected:
    ~Counters() = default;

 private:
    virtual void Achieve(Msg::TAchievementType type, int32_t grade, int32_t count) = 0;
    virtual void DoAsRookie(Msg::TRookieQuestType type, int32_t grade, int32_t count) = 0;
    virtual void DoToday(Msg::TLoopQuestType type, int32_t count) = 0;
    virtual void TakePartIn(Msg::TActivityQuestType type, int32_t grade, int32_t camp,
                            int32_t count) = 0;
    virtual void Rank(Msg::TActivityScoreType type, int32_t score) = 0;
};

}  // namespace config
