#pragma once

#include <string>

#include "player/AwardState.h"
#include "player/Records.h"

namespace Config {
class quest_award_Record;
class quest_loop_Record;
}  // namespace Config

namespace player {

// Achievements, the quests of day and week with their two passes, and the quests of rookies.
// Whoever lets the player do something reports it here; the server judges the claims.
class Quests {
 public:
    Records<int32_t, Msg::AchievementInfo> Achievements;  // by type * 100 + parameter
    Kept<Msg::LoopQuestInfoAll> LootQuests;               // these two are always there
    Kept<Msg::LoopQuest2InfoAll> LootQuests2;
    engine::OrderedMap<int32_t, std::vector<Kept<Msg::RookieQuestInfo>>> RookieQuests;  // by day
    Flags RookieQuestScoreStatus;  // score to claimed

    Quests();
    void Fill(const Msg::GetPlayerDataA& msg);  // at each login

    // Types are Msg::TAchievementType, Msg::TRookieQuestType and Msg::TLoopQuestType.
    void AddAchievementProgress(int32_t type, int32_t parameter, int32_t count);
    void AddRookieQuestProgress(int32_t questType, int32_t parameter, int32_t count);
    void FinishedLoopQuest(int32_t questType, int32_t times);

    bool CheckAchievement() const;
    AwardState StateOf(const Msg::AchievementInfo& achievement) const;
    // What can be claimed first, what is completed last; without those of unknown rows.
    std::vector<Kept<Msg::AchievementInfo>> AchievementsInOrder() const;

    // Of a period, config::Daily or Weekly; others have none of this.
    const Msg::LoopQuestInfo* BookOf(int32_t period) const;
    Msg::LoopQuestInfo* BookToChange(int32_t period);  // for the player state alone
    int32_t ScoreOf(int32_t period) const;
    // What can be claimed first, what was claimed last.
    RecordList<Config::quest_loop_Record> QuestsOf(int32_t period) const;
    RecordList<Config::quest_award_Record> ChestsOf(int32_t period) const;  // the cheapest first
    int32_t DoneOf(const Config::quest_loop_Record& quest) const;           // how many times
    AwardState StateOf(const Config::quest_loop_Record& quest) const;
    AwardState StateOf(const Config::quest_award_Record& chest) const;

    bool CheckDailyQuest() const;
    bool CheckWeeklyQuest() const;
    int32_t GetDailyQuestScoreGet() const;
    struct Pass {
        std::string product;
        int64_t medals = 0, end = 0;  // of its season
        bool isBought = false;
        Counts claims;  // by level: config::TPassClaim
    };
    Pass PassOf(int32_t pass) const;  // config::BattlePass or TrailPass
    RecordList<Config::quest_award_Record> LevelsOf(int32_t pass) const;
    bool IsLoopQuestsMoneyUnlocked() const;
    bool IsLoopQuests2MoneyUnlocked() const;
    bool CheckBattlePass() const;
    bool CheckTrailPass() const;

    int32_t GetRookieQuestLeftTime() const;  // below 0 once they are over
    bool IsRookieQuestShow() const;
    bool CheckRookieQuest() const;
    bool CheckRookieQuestByDay(int32_t day) const;
    bool CheckRookieQusetScoreRp() const;
    int32_t RookieQuestScore() const;
    Kept<Msg::RookieQuestInfo> MoveRookieQuest(int32_t id, int32_t record);  // or none
};

}  // namespace player
