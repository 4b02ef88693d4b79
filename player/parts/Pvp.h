#pragma once

#include <google/protobuf/repeated_ptr_field.h>

#include "player/Records.h"

namespace player {

// The two modes of players against players: the arena and the ladder. Smaller ranks are better, 0
// is none yet.
class Pvp {
 public:
    using OpponentList = google::protobuf::RepeatedPtrField<Msg::PVPOpponentPlayer>;

    int32_t PVPScore = 0, PVPRank = 0, PVPHighestRank = 0;
    int32_t PVPTimes = 0, PVPRefreshTimes = 0;  // used today
    int32_t PVPTicket = 0, PvpSeasonEndTimestamp = 0;
    Records<int64_t, Msg::PVPBattleRecordDetail> PVPBattleRecordList;  // by battle id
    Records<int64_t, Msg::PVPOpponentPlayer> PvpOpponentPlayerList;    // by player id
    void SetOpponents(const OpponentList& opponents);
    void SetPVPBattleInfo(const Msg::GetPVPBattleInfoA& msg);
    void AskForSeason() const;  // until when it runs; standing and opponents come with it
    void AddBattleRecord(const Msg::PVPBattleRecordDetail& battleRecord);
    // Else a fight takes a ticket.
    bool IsArenaFree() const;
    bool IsLadderFree() const { return LadderTimes > 0; }
    // The server decides the arena's fights at once.
    void SkipFights(bool skips);

    int32_t LadderRank = 0, LadderRankMax = 0, LadderTimes = 0;
    Records<int32_t, Msg::PVPOpponentPlayer> LadderRankTop3;  // by rank
    std::vector<Kept<Msg::PVPOpponentPlayer>> LadderCurOppoList;
    Records<int64_t, Msg::PVPBattleRecordDetail> LadderBattleRecords;  // by battle id
    Flags LadderAchievementReceived;
    void SetLadderLists(const OpponentList& current, const OpponentList& top);
    void SetLadderInfo(const Msg::GetLadderInfoA& msg);
    void AddLadderBattleRecord(const Msg::PVPBattleRecordDetail& battleRecord);
    bool GetLadderAchievementReceivedState(int32_t id) const {
        return LadderAchievementReceived.Get(id);
    }
    bool CheckLadderAwardRp() const;
};

}  // namespace player
