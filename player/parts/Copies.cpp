/*
 * Tracks the player's progress in event and mythical copies and tells which of them are open and
 * which awards wait. Fill loads the state at login through the same methods that record a single
 * pass or a taken chest. Stars are kept by chapter and then by stage, and from them follow the
 * locks, the chest states and the red dots. Progress within a copy goes to the server through
 * SyncCopyProgress.
 */
#include "player/parts/Copies.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "engine/core/Lists.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/Numbers.h"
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

// A mythical copy id is the chapter times 100 plus the stage: 305 is stage 5 of chapter 3.
constexpr int32_t KCopiesOfChapter = 100;

bool IsOpen(Msg::TGameFunction function) {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(function);
}

const RecordList<Config::mythical_extra_award_Record>& ChestsOf(int32_t chapter) {
    // The result is a reference, so a chapter without chests needs an empty list that outlives the
    // call.
    static const RecordList<Config::mythical_extra_award_Record> none;
    auto& chests = StaticData::StaticDataMythical();
    const auto found = chests.find(chapter);
    return found == chests.end() ? none : found->second;
}

}  // namespace

void Copies::Fill(const Msg::GetPlayerDataA& msg) {
    Refill(EventCopyMap, msg.eventcopyinfolist(), &Msg::EventCopyInfo::copytype);
    CopyAwardRecieved = {msg.copyextraawardidreceived().begin(),
                         msg.copyextraawardidreceived().end()};
    ChallengeAwardRecieved = {msg.challengeextraawardidreceived().begin(),
                              msg.challengeextraawardidreceived().end()};
    // AddMythicalCopyPass only ever raises stars, so without clearing, higher values from an
    // earlier login would stay.
    MythicalCopyPassed.Clear();
    for (auto& copy : msg.mythicalcopypassed()) AddMythicalCopyPass(copy.key(), copy.value());
    MythicalAwardReceived.Clear();
    for (int32_t awardId : msg.mythicalawardreceived()) SetMythicalAwardReceived(awardId);
}

// ---------------------------------------------------------------- event copies

bool Copies::CheckEventCopy(int32_t copyType) const {
    auto minLevel = StaticData::EventCopyMinLevel(copyType);
    auto copy = EventCopyMap.Get(copyType);
    // Each purchase adds one pass to the limit: with a limit of 2 and 1 bought, a copy passed
    // twice may be entered again, and one passed three times not. A type without a minimum level
    // or a record answers false.
    return minLevel && copy && PlayerData::instance().PlayerInfo->level() >= *minLevel &&
           copy->passtimes() <
               int64_t{LuaFunc::instance().KEventCopyLimitTimes} + copy->boughttimes();
}

bool Copies::CheckEventCopy() const {
    return IsOpen(Msg::EGameFunction_EventCopy) &&
           std::ranges::any_of(EventCopyMap, [&](auto& entry) {
               // The skill copy is left out of this overall check; it has to be asked for by its
               // type.
               return entry.first != Msg::EEventCopyType_Skill && CheckEventCopy(entry.first);
           });
}

// ---------------------------------------------------------------- milestones

// The waves go on while the connection is lost; the next one tells of all.
void Copies::SyncCopyProgress(int32_t copyID, int32_t wavesPassed) {
    // The player's own record is updated before the connection is checked, so it moves on even
    // when no notice can be sent.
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
    return Milestone::IsAnyWaiting(ExtraAwardType::copy_extra_award);
}

bool Copies::CheckChallengeExtraAward() const {
    return Milestone::IsAnyWaiting(ExtraAwardType::challenge_extra_award);
}

// ---------------------------------------------------------------- mythical copies

void Copies::AddMythicalCopyPass(int32_t mythicalCopyID, int32_t star) {
    // Creates the entries for chapter and stage if needed. LockOfMythicalCopy takes a chapter with
    // an entry as open, so the first pass also keeps the chapter open for good.
    auto& best = MythicalCopyPassed[mythicalCopyID / KCopiesOfChapter][mythicalCopyID];
    // A worse repeat doesn't cost stars: 3 followed by 2 stays 3.
    best = std::max(best, star);
}

void Copies::SetMythicalAwardReceived(int32_t awardId) {
    // The table row supplies the chapter under which StateOf looks the chest up, so an award id
    // without a row can't be filed and is dropped.
    if (auto row = CfgMgr::GetRecordById<Config::mythical_extra_award>(awardId))
        MythicalAwardReceived[row->copy_id()].insert(awardId);
}

int32_t Copies::StarsOfMythicalStage(int32_t mythicalCopyID) const {
    auto stages = MythicalCopyPassed.Find(mythicalCopyID / KCopiesOfChapter);
    return stages ? stages->Get(mythicalCopyID) : 0;
}

int32_t Copies::MythicalStars(int32_t chapter) const {
    int64_t stars = 0;
    if (auto stages = MythicalCopyPassed.Find(chapter))
        for (auto [copyID, star] : *stages) stars += star;
    return Narrowed(stars);
}

// The last chest waits for all of them.
int32_t Copies::AllMythicalStars(int32_t chapter) {
    auto& chests = ChestsOf(chapter);
    return chests.empty() ? 0 : chests.back()->req_star();
}

bool Copies::IsMythicalStageOpen(int32_t mythicalCopyID) const {
    // The first stage of a chapter has none before it: 301 is open at once, 305 needs a star in
    // 304 or one of its own. Whether the chapter itself is open is left to LockOfMythicalCopy.
    return mythicalCopyID % KCopiesOfChapter == 1 || StarsOfMythicalStage(mythicalCopyID - 1) > 0 ||
           StarsOfMythicalStage(mythicalCopyID) > 0;
}

Copies::MythicalLock Copies::LockOfMythicalCopy(int32_t chapter) const {
    if (MythicalCopyPassed.Find(chapter)) return MythicalLock::None;
    // Chapters count from 1 and the list of opening copies from 0.
    const int32_t opening =
        engine::DecidingAt(LuaFunc::instance().KMythicalCopyUnlockLevel, chapter - 1);
    // The campaign must have gone beyond the opening copy; standing on it isn't enough.
    if (PlayerData::instance().PlayerInfo->copy().copyid() <= opening)
        return MythicalLock::Campaign;
    if (chapter == 1) return MythicalLock::None;
    const int32_t before = MythicalStars(chapter - 1);
    // Half the stars of the chapter before are enough, rounded down: 22 of 45. At least one is
    // asked for, since a chapter without chests has a total of 0 and would otherwise open the next
    // one unplayed.
    return before > 0 && before >= AllMythicalStars(chapter) / 2 ? MythicalLock::None
                                                                 : MythicalLock::Stars;
}

AwardState Copies::StateOf(const Config::mythical_extra_award_Record& chest) const {
    // Looked at first, because a taken chest still has its stars reached and would otherwise seem
    // ready again.
    auto received = MythicalAwardReceived.Find(chest.copy_id());
    if (received && received->contains(chest.id())) return AwardState::Taken;
    return MythicalStars(chest.copy_id()) >= chest.req_star() ? AwardState::Ready
                                                              : AwardState::Locked;
}

bool Copies::HasWaitingChest(int32_t chapter) const {
    // A chapter without any pass is never waiting, even if one of its chests asked for 0 stars.
    return MythicalCopyPassed.Find(chapter) &&
           std::ranges::any_of(ChestsOf(chapter),
                               [&](auto& chest) { return StateOf(*chest) == AwardState::Ready; });
}

bool Copies::CheckMythicalAward() const {
    return IsOpen(Msg::EGameFunction_MythicalCopy) &&
           std::ranges::any_of(MythicalCopyPassed,
                               [&](auto& entry) { return HasWaitingChest(entry.first); });
}

}  // namespace player
