#include "player/parts/Copies.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_extra_award.pb.h"
#include "config/tables/copy_extra_award.pb.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Refill.h"
#include "player/StaticData.h"
#include "player/parts/Unlocks.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;
using config::LuaFunc;

namespace player {
namespace {

constexpr int32_t KCopiesOfChapter = 100;

bool IsOpen(Msg::TGameFunction function) {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(function);
}

// A milestone whose copy is passed and whose award isn't taken.
bool IsWaiting(const auto& milestone, const std::set<int32_t>& received, int32_t currentCopy) {
    return milestone.copy_id() < currentCopy && !received.contains(milestone.id());
}

}  // namespace

void Copies::Fill(const Msg::GetPlayerDataA& msg) {
    Refill(EventCopyMap, msg.eventcopyinfolist(), &Msg::EventCopyInfo::copytype);
    CopyAwardRecieved = {msg.copyextraawardidreceived().begin(),
                         msg.copyextraawardidreceived().end()};
    ChallengeAwardRecieved = {msg.challengeextraawardidreceived().begin(),
                              msg.challengeextraawardidreceived().end()};
    MythicalCopyPassed.Clear();
    for (auto& copy : msg.mythicalcopypassed()) AddMythicalCopyPass(copy.key(), copy.value());
    MythicalAwardReceived.Clear();
    for (int32_t awardId : msg.mythicalawardreceived()) SetMythicalAwardReceived(awardId);
    IsCopyRankingAward = msg.iscopyrankingaward();
    IsChallengeRankingAward = msg.ischallengerankingaward();
    IsFightingRankingAward = msg.isfightingrankingaward();
}

// ---------------------------------------------------------------- event copies

bool Copies::CheckEventCopy(int32_t copyType) const {
    auto minLevel = StaticData::EventCopyMinLevel(copyType);
    auto copy = EventCopyMap.Get(copyType);
    return minLevel && copy && PlayerData::instance().PlayerInfo->level() >= *minLevel &&
           copy->passtimes() <
               int64_t{LuaFunc::instance().KEventCopyLimitTimes} + copy->boughttimes();
}

bool Copies::CheckEventCopy() const {
    return IsOpen(Msg::EGameFunction_EventCopy) &&
           std::ranges::any_of(EventCopyMap, [&](auto& entry) {
               return entry.first != Msg::EEventCopyType_Skill && CheckEventCopy(entry.first);
           });
}

// ---------------------------------------------------------------- milestones

// The waves go on while the connection is lost; the next one tells of all.
void Copies::SyncCopyProgress(int32_t copyID, int32_t wavesPassed) {
    if (PlayerData::instance().unlocks->IsTopCopy())
        Change(PlayerData::instance().PlayerInfo).mutable_copy()->set_progress(wavesPassed);
    auto& server = net::MainClient::instance();
    if (!server.IsLoggedIn()) return;
    Msg::SyncCopyProgress notice;
    notice.mutable_copy()->set_copyid(copyID);
    notice.mutable_copy()->set_progress(wavesPassed);
    server.WriteMsg(notice);
}

bool Copies::CheckCopyExtraAward() const {
    int32_t current = PlayerData::instance().PlayerInfo->copy().copyid();
    return std::ranges::any_of(
        CfgMgr::GetTable<Config::copy_extra_award>()->records(),
        [&](auto& row) { return IsWaiting(row, CopyAwardRecieved, current); });
}

bool Copies::CheckCopyAwardGetState() const {
    int32_t current = PlayerData::instance().PlayerInfo->copy().copyid();
    return std::ranges::any_of(
        CfgMgr::GetTable<Config::copy_extra_award>()->records(), [&](auto& row) {
            return row.award_show() != 0 && IsWaiting(row, CopyAwardRecieved, current);
        });
}

bool Copies::CheckChallengeExtraAward() const {
    int32_t current = PlayerData::instance().PlayerInfo->challengecopyid();
    return std::ranges::any_of(
        CfgMgr::GetTable<Config::challenge_extra_award>()->records(),
        [&](auto& row) { return IsWaiting(row, ChallengeAwardRecieved, current); });
}

// ---------------------------------------------------------------- mythical copies

void Copies::AddMythicalCopyPass(int32_t mythicalCopyID, int32_t star) {
    auto& best = MythicalCopyPassed[mythicalCopyID / KCopiesOfChapter][mythicalCopyID];
    best = std::max(best, star);
}

void Copies::SetMythicalAwardReceived(int32_t awardId) {
    if (auto row = CfgMgr::GetRecordById<Config::mythical_extra_award>(awardId))
        MythicalAwardReceived[row->copy_id()].insert(awardId);
}

bool Copies::CheckMythicalAward() const {
    if (!IsOpen(Msg::EGameFunction_MythicalCopy)) return false;
    auto& chestsOf = StaticData::StaticDataMythical();
    for (auto& [chapter, copies] : MythicalCopyPassed) {
        auto chests = chestsOf.find(chapter);
        if (chests == chestsOf.end()) continue;
        int64_t stars = 0;
        for (auto [copyID, star] : copies) stars += star;
        auto received = MythicalAwardReceived.Find(chapter);
        for (auto& chest : chests->second)
            if (chest->req_star() <= stars && !(received && received->contains(chest->id())))
                return true;
    }
    return false;
}

// ---------------------------------------------------------------- rankings

bool Copies::CheckRankingAward() const {
    return IsOpen(Msg::EGameFunction_Ranking) &&
           (IsCopyRankingAward || IsChallengeRankingAward || IsFightingRankingAward);
}

}  // namespace player
