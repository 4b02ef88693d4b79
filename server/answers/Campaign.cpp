// The campaign that goes on by itself: its waves, and the boss who opens the next stage.
#include <google/protobuf/wrappers.pb.h>

#include <algorithm>
#include <cmath>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/copy_extra_award.pb.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/core/Clock.h"
#include "proto/Campaign.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Drops.h"
#include "server/LineUp.h"
#include "server/Once.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"
#include "server/answers/Idling.h"

using config::AwardsOf;
using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

constexpr int KSecondsOfStack = 3600;  // the idle buff grows by one each hour

const Kept<google::protobuf::DoubleValue> lastWave("lastWave");

void CountQuests(Player& player, int32_t passed) {
    Quests quests(player);
    const int32_t next = player.info.copy().copyid();
    quests.Did(Deed::BossFought);
    quests.Did(Deed::StagePassed, {.count = passed});
    if (passed / 100 < next / 100) quests.Did(Deed::RegionPassed);
}

// Against other players he has a team of its own, which begins as the campaign's.
void LineUpFor(Player& player, Msg::TGameFunction opened) {
    const auto usual = proto::EntryOf(player.data.formationmap(), player.info.idleformation());
    if ((opened != Msg::EGameFunction_Arena && opened != Msg::EGameFunction_Ladder) || !usual)
        return;
    Msg::ChangeFormationA told;
    *told.mutable_newformation() = usual->value();
    told.mutable_newformation()->set_index(opened == Msg::EGameFunction_Arena ? KArenaTeam
                                                                              : KLadderTeam);
    if (const auto pet = PetOf(player, player.info.idleformation())) told.set_petid(pet->id());
    told.set_defaultformation(player.info.defaultformation());
    told.set_idleformation(player.info.idleformation());
    KeepLineUp(player, told.newformation(), told.petid());
    player.Push(told);
}

// A boss whom it helped to beat uses it once.
void RestartIdleBuff(Player& player) {
    auto& info = player.info;
    const auto now = static_cast<int32_t>(engine::Clock::UtcSeconds());
    if (IsOpen(player, Msg::EGameFunction_IdleBuff) && info.lastidlebuffrefreshat() > 0 &&
        now - info.lastidlebuffrefreshat() >= KSecondsOfStack)
        info.set_idlebufftimes(info.idlebufftimes() + 1);
    info.set_lastidlebuffrefreshat(now);
}

// Nobody clears waves faster than this, whatever his client says: a strong team on an early stage
// needs half a second at full speed. The clock may have been set back.
bool HasTimePassed(Player& player) {
    constexpr double KShortestWave = 0.25;
    const double now = engine::Clock::UtcNow();
    if (std::abs(now - lastWave(player).value()) < KShortestWave) return false;
    lastWave(player).set_value(now);
    return true;
}

}  // namespace

// Waves count on the furthest stage, up to those that its boss waits for.
NOTICE(SyncCopyProgress) {
    if (HasTimePassed(player)) DropFor(player, LuaFunc::instance().KCopyProgressAutoDuration);
    auto& copy = *player.info.mutable_copy();
    const auto record = CfgMgr::GetRecordById<Config::copy>(notice.copy().copyid());
    if (!record || notice.copy().copyid() != copy.copyid()) return;
    copy.set_progress(
        std::min(std::max(notice.copy().progress(), copy.progress()), record->enemy_kills()));
}

NOTICE(SyncCopyBossLose) {
    ConsoleWithLoot(player);
    Quests(player).Did(Deed::BossFought);
}

ANSWER(CopyBossPassR, CopyBossPassA) {
    auto& copy = *player.info.mutable_copy();
    const int32_t passed = copy.copyid();
    const auto stage = CfgMgr::NeedRecordById<Config::copy>(passed);
    const auto loot = CfgMgr::NeedRecordById<Config::copy_loot>(passed);
    if (request.copyid() != passed || copy.progress() < stage->enemy_kills())
        throw Refusal(Msg::ERR_CopyData);

    Purse(player).Give(AwardsOf(*loot, "pass_award"), answer.mutable_awardlist());
    RestartIdleBuff(player);
    copy.set_copyid(stage->next_id());
    copy.set_idlecopyid(stage->next_id());
    copy.set_progress(0);
    for (auto function : OpenedBy(player, passed)) {
        player.data.add_unlockedfunctionlist(function);
        answer.add_unlockedfunctionlist(function);
        LineUpFor(player, function);
    }
    CountQuests(player, passed);
    answer.set_nextcopyid(copy.copyid());
    answer.set_idlebufftimes(player.info.idlebufftimes());
    answer.set_lastidlebuffrefreshat(player.info.lastidlebuffrefreshat());
}

ANSWER(ChangeIdleCopyR, ChangeIdleCopyA) {
    auto& copy = *player.info.mutable_copy();
    if (!CfgMgr::GetRecordById<Config::copy>(request.copyid()) || request.copyid() > copy.copyid())
        throw Refusal(Msg::ERR_CopyData);
    copy.set_idlecopyid(request.copyid());
    answer.set_copyid(request.copyid());
}

ANSWER(ReceiveCopyExtraAwardR, ReceiveCopyExtraAwardA) {
    const auto milestone = CfgMgr::GetRecordById<Config::copy_extra_award>(request.awardid());
    if (!milestone || milestone->copy_id() >= player.info.copy().copyid())
        throw Refusal(Msg::ERR_CopyData);
    TakeOnce(player.data.mutable_copyextraawardidreceived(), request.awardid());
    Purse(player).Give(AwardsOf(*milestone), answer.mutable_awardlist());
    answer.set_awardid(request.awardid());
}

}  // namespace server
