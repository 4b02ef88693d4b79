/*
 * Translates one deed of a player into the counters it moves. KRows pairs deeds with counters, and
 * Did walks through it and calls, for each row that fits, the virtual method that belongs to the
 * counter's kind. The client or the server supplies those methods, so a new effect of a known deed
 * needs only a new row here.
 */
#include "config/Deeds.h"

#include <iterator>

#include "proto/Enums.pb.h"

namespace config {
namespace {

// Decides which virtual method of Counters a row ends in; see the switch in Did.
enum class Kind { Achievement, Rookie, Loop, Activity, Contest };
// Unscoped, so that the rows can say Grade without a prefix.
enum Asks { Nothing, Grade, GradeAndCamp };

// A counter that a deed moves. The type of its name tells the kind.
struct Counter {
    // Not explicit, so a row can name a bare enumerator and the overload picks the kind. Braces
    // are needed only to add a second argument.
    constexpr Counter(Msg::TAchievementType type, Asks asks = Nothing)
        : kind(Kind::Achievement), type(type), asks(asks) {}
    constexpr Counter(Msg::TRookieQuestType type, Asks asks = Nothing)
        : kind(Kind::Rookie), type(type), asks(asks) {}
    // Takes no Asks, because DoToday is told neither grade nor camp.
    constexpr Counter(Msg::TLoopQuestType type) : kind(Kind::Loop), type(type) {}
    constexpr Counter(Msg::TActivityQuestType type, Asks asks = Nothing)
        : kind(Kind::Activity), type(type), asks(asks) {}
    // Here the second argument is the least grade, not an Asks. Writing Grade in such a row would
    // still compile and mean a least grade of 1.
    constexpr Counter(Msg::TActivityScoreType type, int32_t leastGrade = 0)
        : kind(Kind::Contest), type(type), leastGrade(leastGrade) {}

    Kind kind;
    // A plain int, because five enums share it. The number means something only together with
    // kind, by which Did casts it back.
    int type;
    Asks asks = Nothing;     // what of the deed the counter tells apart
    int32_t leastGrade = 0;  // below, it doesn't count
};

struct Row {
    Deed deed;
    Counter counter;
};

constexpr int32_t KRankedErrand = 4;  // stars

// A deed may have several rows, and each of them takes effect, in this order. HeroJoined moves the
// achievement GainHero twice: once for a hero of whatever grade and once for his own grade.
// HeroRose has only the graded row of it, so a new star doesn't count as one more hero.
constexpr Row KRows[] = {
    {Deed::HeroJoined, Msg::EAchievementType_GainHero},
    {Deed::HeroJoined, {Msg::EAchievementType_GainHero, Grade}},
    {Deed::HeroJoined, {Msg::EActivityQuestType_HeroCollection, GradeAndCamp}},
    {Deed::HeroJoined, {Msg::ERookieQuestType_GainHero, Grade}},
    {Deed::HeroJoinedFromColossus, {Msg::EActivityQuestType_HeroCollection, GradeAndCamp}},
    {Deed::HeroJoinedFromColossus, {Msg::ERookieQuestType_GainHero, Grade}},
    {Deed::HeroRose, {Msg::EAchievementType_GainHero, Grade}},
    {Deed::HeroRose, {Msg::ERookieQuestType_GainHero, Grade}},
    {Deed::HeroRose, Msg::ELoopQuestType_HeroStarLevelUp},
    {Deed::HeroRose, {Msg::EActivityQuestType_HeroStarUp, Grade}},
    {Deed::HeroRose, {Msg::EActivityQuestType_HeroCollection, GradeAndCamp}},
    {Deed::HeroLevelled, Msg::ELoopQuestType_HeroLevelUp},
    {Deed::HeroReachedLevel, Msg::EAchievementType_HeroLevel},
    {Deed::HeroesDismissed, Msg::EAchievementType_DecomposeHero},
    {Deed::HeroExchanged, Msg::ERookieQuestType_HeroConvert},
    {Deed::FriendsSummoned, Msg::ELoopQuestType_FriendSummon},
    {Deed::HeroesSummoned, Msg::ELoopQuestType_HeroSummon},
    {Deed::HeroesSummoned, Msg::ERookieQuestType_HeroSummon},
    {Deed::HeroesSummoned, Msg::EActivityQuestType_HeroicSummonHero},
    {Deed::HeroesSummoned, Msg::EActivityScoreType_SummonHero},
    {Deed::ColossusCalled, Msg::ERookieQuestType_CampSummon},
    {Deed::ColossusCalled, Msg::EActivityQuestType_CampSummon},
    {Deed::ColossusCalled, Msg::EActivityScoreType_CampSummon},

    {Deed::EquipForged, Msg::ELoopQuestType_EquipCompose},
    {Deed::EquipGained, {Msg::EAchievementType_GainEquip, Grade}},
    {Deed::GoodsBought, Msg::ELoopQuestType_Shop},
    {Deed::SoulGoodsBought, Msg::ELoopQuestType_SoulShop},
    {Deed::GuildGoodsBought, Msg::ELoopQuestType_GuildShop},
    {Deed::GoodsSoldOut, Msg::ERookieQuestType_ShopBuy},

    {Deed::LevelsGained, Msg::EAchievementType_PlayerLevel},
    {Deed::LevelsGained, Msg::ERookieQuestType_PlayerLevel},
    {Deed::VipLevelGained, Msg::EAchievementType_VipLevel},
    {Deed::IdleLootTaken, Msg::ELoopQuestType_IdleReward},
    {Deed::SurpriseTaken, Msg::EAchievementType_GainRandomAward},
    {Deed::GiftsSent, Msg::ELoopQuestType_SendFriendGift},
    {Deed::GiftsSent, Msg::ERookieQuestType_SendFriendGift},
    {Deed::GoldBrewed, Msg::ELoopQuestType_BuyMoney},
    {Deed::GoldBrewed, Msg::ERookieQuestType_Alchemy},
    {Deed::DailyPointsWon, Msg::ERookieQuestType_DailyQuestScore},
    {Deed::EventQuestClaimed, {Msg::EActivityQuestType_CompleteQuest, Grade}},
    {Deed::WheelTurned, {Msg::EAchievementType_Wheel, Grade}},
    {Deed::NormalWheelTurned, Msg::ELoopQuestType_NormalWheel},
    {Deed::NormalWheelTurned, Msg::ERookieQuestType_NormalWheel},
    {Deed::NormalWheelTurned, Msg::EActivityQuestType_NormalWheel},
    {Deed::NormalWheelTurned, Msg::EActivityScoreType_NormalWheel},

    {Deed::BossFought, Msg::ELoopQuestType_BossBattle},
    {Deed::StagePassed, Msg::ERookieQuestType_PassMap},
    {Deed::StagePassed, Msg::EAchievementType_PassCopy},
    {Deed::RegionPassed, Msg::EAchievementType_PassMap},
    {Deed::TowerFought, Msg::ELoopQuestType_ChallengeBattle},
    {Deed::TowerFought, Msg::ERookieQuestType_PassChallenge},
    {Deed::EventCopyPassed, Msg::ELoopQuestType_EventCopy},
    {Deed::EventCopyPassed, Msg::ERookieQuestType_PassEventCopy},
    {Deed::MythicalStarsWon, Msg::ERookieQuestType_MythicalCopyStar},
    {Deed::TrialWon, Msg::ERookieQuestType_Trail},
    {Deed::TrialWon, Msg::ELoopQuestType_TrailWin},
    {Deed::TrialStageWon, Msg::EAchievementType_TrailStage},
    {Deed::ArenaFought, Msg::ELoopQuestType_Arena},
    {Deed::ArenaWon, Msg::ELoopQuestType_ArenaWin},
    {Deed::ArenaWon, Msg::ERookieQuestType_ArenaWin},
    {Deed::ArenaPointsWon, Msg::EActivityQuestType_Arena},
    {Deed::ArenaRated, Msg::EAchievementType_ArenaScore},
    {Deed::DragonHurt, Msg::ERookieQuestType_HuntingBossHurt},
    {Deed::GuildBossFought, Msg::ERookieQuestType_GuildBattle},

    {Deed::ErrandDone, Msg::ELoopQuestType_HeroMisson},
    {Deed::ErrandDone, {Msg::EAchievementType_CompleteHeroMission, Grade}},
    {Deed::ErrandDone, {Msg::EActivityQuestType_HeroMission, Grade}},
    {Deed::ErrandDone, {Msg::ERookieQuestType_HeroMission, Grade}},
    {Deed::ErrandDone, {Msg::EActivityScoreType_HeroMission, KRankedErrand}},
};

}  // namespace

// Goes through the whole table instead of stopping at the first match, since a deed can move
// several counters. A deed without a row does nothing.
void Counters::Did(Deed deed, How how) {
    for (auto& [done, counter] : KRows) {
        // An errand of grade 3 skips the contest row, whose least grade is 4, but still moves its
        // other counters. Where no least grade is set it is 0.
        if (done != deed || how.grade < counter.leastGrade) continue;
        // Counters that don't ask for the grade are told 0. A hero who joins with grade 5 thus
        // reaches Achieve once with 0 and once with 5.
        const int32_t grade = counter.asks == Nothing ? 0 : how.grade;
        switch (counter.kind) {
            case Kind::Achievement:
                Achieve(static_cast<Msg::TAchievementType>(counter.type), grade, how.count);
                break;
            case Kind::Rookie:
                DoAsRookie(static_cast<Msg::TRookieQuestType>(counter.type), grade, how.count);
                break;
            case Kind::Loop:
                DoToday(static_cast<Msg::TLoopQuestType>(counter.type), how.count);
                break;
            case Kind::Activity:
                // The camp is passed on only for GradeAndCamp; a row with Grade alone gets 0, even
                // if the deed names a camp.
                TakePartIn(static_cast<Msg::TActivityQuestType>(counter.type), grade,
                           counter.asks == GradeAndCamp ? how.camp : 0, how.count);
                break;
            case Kind::Contest:
                // The count becomes the score. The grade has done its work in the test above and
                // isn't passed on.
                Rank(static_cast<Msg::TActivityScoreType>(counter.type), how.count);
                break;
        }
    }
}

}  // namespace config
