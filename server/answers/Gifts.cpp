// Gifts for little: those of the first hour, one that drops by now and then and leaves when nobody
// takes it, and those of the day, each after an advertisement.
#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_award.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Activities.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Daily.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Income.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::CfgMgr;

namespace server {
namespace {

constexpr int64_t KWorth = 3600, KNext = 3600;  // an hour's income each hour

// Compares kind, parameters and number, so a gift of the same kind but another amount is a
// different one.
bool IsSame(const Msg::LootObject& one, const Msg::LootObject& other) {
    return one.objtype() == other.objtype() && one.param1() == other.param1() &&
           one.param2() == other.param2() && one.param3() == other.param3() &&
           one.num() == other.num();
}

}  // namespace

// A gift goes once more than KRandomAwardTimeLimit seconds have passed since it came. The refresh
// time stays as it is, so BringAGift counts its hour from the arrival of the lost gift, not from
// its loss.
CHORE(TakeTheGiftAway) {
    auto& info = player.info;
    if (!info.has_randomaward() ||
        engine::Clock::UtcSeconds() <=
            info.lastrandomawardrefreshat() + config::LuaFunc::instance().KRandomAwardTimeLimit)
        return false;
    info.clear_randomaward();
    player.Push(Msg::NotifyRandomAwardExpire());
    return true;
}

CHORE(BringAGift) {
    auto& info = player.info;
    const int64_t now = engine::Clock::UtcSeconds();
    // One gift waits at a time: while it is there no other comes, even after the hour.
    if (info.has_randomaward() || now < info.lastrandomawardrefreshat() + KNext ||
        !IsOpen(player, Msg::EGameFunction_RandomAward))
        return false;
    const auto income = IncomeOf(player, KWorth);
    // Without income there is nothing to draw from, and the draw below needs at least one entry.
    if (income.empty()) return false;
    Msg::NotifyRandomAward push;
    *push.mutable_awardobj() = income[engine::Random::Below(static_cast<int>(income.size()))];
    push.set_timestamp(static_cast<int32_t>(now));
    *info.mutable_randomaward() = push.awardobj();
    // The client and the stored state get the same second, from which both the expiry and the next
    // gift are counted.
    info.set_lastrandomawardrefreshat(push.timestamp());
    player.Push(push);
    return true;
}

ANSWER(GetRookieAwardR, GetRookieAwardA) {
    auto& taken = *player.info.mutable_rookieaward();
    // awardindex is the id of the next gift, not of the last one taken. Past the last record
    // nothing is found, and the request is refused as already received.
    const auto gift = CfgMgr::GetRecordById<Config::rookie_award>(taken.awardindex());
    if (!gift || !IsOpen(player, Msg::EGameFunction_RookieAward))
        throw Refusal(Msg::ERR_AwardReceived);
    const int64_t now = engine::Clock::UtcSeconds();
    // The wait runs from the previous receipt: with a duration of 300, a gift after one taken at
    // 1000 is paid from 1300 on. The sum is made in 64 bits so that it can't overflow.
    if (now < int64_t{taken.lastreceivetimestamp()} + gift->duration())
        throw Refusal(Msg::ERR_RookieAwardTime);
    Purse::Told told;
    Purse(player).Give(config::AwardsOf(*gift), &told);
    // The ids must follow each other without a gap: after gift 4 only gift 5 is looked for.
    taken.set_awardindex(gift->id() + 1);
    taken.set_lastreceivetimestamp(static_cast<int32_t>(now));
    *answer.mutable_award() = told.at(0);
    answer.set_nextindex(taken.awardindex());
    answer.set_lastreceivetimestamp(taken.lastreceivetimestamp());
}

ANSWER(RecieveRandomAwardR, RecieveRandomAwardA) {
    // The client names the gift that it shows. If that is no longer the one kept here, it is
    // refused, and what is paid is always the kept one.
    if (!player.info.has_randomaward() || !IsSame(player.info.randomaward(), request.awardobj()))
        throw Refusal(Msg::ERR_RandomAwardData);
    Purse::Told told;
    Purse(player).Give({player.info.randomaward()}, &told);
    Quests(player).Did(Deed::SurpriseTaken);
    // Cleared only after paying, since the gift is read from this very field. From then on a
    // repeated request is refused.
    player.info.clear_randomaward();
    *answer.mutable_awardobj() = told[0];
}

NOTICE(SyncAd) {}

ANSWER(GetDailyAdAwardR, GetDailyAdAwardA) {
    auto& data = player.data;
    // Only the very next step is accepted, so a repeated request can't pay twice. With two taken,
    // the request must say 3, and it pays entry 2 of the list, which counts from zero.
    if (request.progress() != data.dailyadprogress() + 1) throw Refusal(Msg::ERR_LogicErr);
    if (request.progress() > data.dailyadaward_size()) throw Refusal(Msg::ERR_AdAwardMaxTimes);
    Purse::Told told;
    Purse(player).Give({data.dailyadaward(data.dailyadprogress())}, &told);
    data.set_dailyadprogress(request.progress());
    Quests(player).Did(Deed::SurpriseTaken);
    *answer.mutable_award() = told[0];
    answer.set_progress(request.progress());
}

}  // namespace server
