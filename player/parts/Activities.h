#pragma once

#include "player/Records.h"

namespace player {

// Activities that the server runs for a time.
class Activities {
 public:
    Records<int32_t, Msg::ActivityUnit> ActivityList;  // by activity id
    Msg::TActivityScoreType ActivityType{};            // what its ranking counts
    float ActivityAccumulatedRmb = 0;                  // spent while it runs
    int32_t ActivityScore = 0;
    Counts ActivityFinishedTimes;

    void InitActivityList(const Msg::GetActivityInfoA& msg);
    // The type is Msg::TActivityQuestType.
    void AddActivityQuestProgress(int32_t questType, int32_t param1, int32_t param2, int32_t count);
    void AddActivityRankScore(int32_t score);
    void ScanActivityAccumulated(float oldRmb, float newRmb) const;

    static const char* ReportOf(int32_t activityID);  // two report how far their quests are
    void FinishRound(int32_t activityID);             // if all of its quests have been claimed

    bool CheckAcitivityQuest(int32_t activityID = 0) const;  // 0: of all
    bool IsAllActivityQusetFinished(int32_t activityID) const;
    int32_t GetLeftTimeToNextActivityUpdate() const;
};

}  // namespace player
