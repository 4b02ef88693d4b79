#pragma once

#include <set>

#include "player/Records.h"

namespace player {

// The modes beside the campaign that keep little: event copies, milestones, mythical copies and
// rankings. A copy is passed when the player's current one has a higher id.
class Copies {
 public:
    Records<int32_t, Msg::EventCopyInfo> EventCopyMap;            // by Msg::TEventCopyType
    std::set<int32_t> CopyAwardRecieved, ChallengeAwardRecieved;  // ids of milestones
    engine::OrderedMap<int32_t, Counts> MythicalCopyPassed;       // chapter to copy to stars
    engine::OrderedMap<int32_t, std::set<int32_t>> MythicalAwardReceived;  // chapter to chests
    bool IsCopyRankingAward = false, IsChallengeRankingAward = false,
         IsFightingRankingAward = false;  // an award waits

    void Fill(const Msg::GetPlayerDataA& msg);    // at each login
    bool CheckEventCopy(int32_t copyType) const;  // attempts are left
    bool CheckEventCopy() const;

    // The idle battle has passed so many waves; on the furthest stage the player keeps them.
    void SyncCopyProgress(int32_t copyID, int32_t wavesPassed);
    void SyncCopyBossLose();  // a lost boss, and a lost wave as well

    bool CheckCopyExtraAward() const;
    bool CheckCopyAwardGetState() const;  // among those that the hub shows
    bool CheckChallengeExtraAward() const;

    void AddMythicalCopyPass(int32_t mythicalCopyID, int32_t star);
    void SetMythicalAwardReceived(int32_t awardId);
    bool CheckMythicalAward() const;

    bool CheckRankingAward() const;
};

}  // namespace player
