#pragma once

#include <set>

#include "player/Records.h"
#include "player/parts/Milestones.h"

namespace player {

// The modes beside the campaign that keep little: event copies, milestones and mythical
// copies. A copy is passed when the player's current one has a higher id.
class Copies {
 public:
    Records<int32_t, Msg::EventCopyInfo> EventCopyMap;            // by Msg::TEventCopyType
    std::set<int32_t> CopyAwardRecieved, ChallengeAwardRecieved;  // ids of milestones
    engine::OrderedMap<int32_t, Counts> MythicalCopyPassed;       // chapter to copy to stars
    engine::OrderedMap<int32_t, std::set<int32_t>> MythicalAwardReceived;  // chapter to chests

    void Fill(const Msg::GetPlayerDataA& msg);    // at each login
    bool CheckEventCopy(int32_t copyType) const;  // attempts are left
    bool CheckEventCopy() const;

    // The idle battle has passed so many waves; on the furthest stage the player keeps them.
    void SyncCopyProgress(int32_t copyID, int32_t wavesPassed);
    void SyncCopyBossLose();  // a lost boss, and a lost wave as well

    bool CheckCopyExtraAward() const;
    bool CheckChallengeExtraAward() const;

    // What keeps a chapter closed: the campaign isn't far enough, or the one before has too few
    // stars.
    enum class MythicalLock { None, Campaign, Stars };
    MythicalLock LockOfMythicalCopy(int32_t chapter) const;
    int32_t MythicalStars(int32_t chapter) const;
    static int32_t AllMythicalStars(int32_t chapter);  // that it can bring
    int32_t StarsOfMythicalStage(int32_t mythicalCopyID) const;
    bool IsMythicalStageOpen(int32_t mythicalCopyID) const;  // in an open chapter
    AwardState StateOf(const Config::mythical_extra_award_Record& chest) const;
    bool HasWaitingChest(int32_t chapter) const;
    void AddMythicalCopyPass(int32_t mythicalCopyID, int32_t star);
    void SetMythicalAwardReceived(int32_t awardId);
    bool CheckMythicalAward() const;
};

}  // namespace player
