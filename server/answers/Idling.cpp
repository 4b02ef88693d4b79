// What idling brings, at play and away.
#include "server/answers/Idling.h"

#include <google/protobuf/wrappers.pb.h>

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "proto/Campaign.pb.h"
#include "server/Answers.h"
#include "server/Drops.h"
#include "server/Income.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Quests.h"

using config::LuaFunc;

namespace server {
namespace {

constexpr int KShortestTime = 5;  // the client asks after six seconds, by its own clock
// In seconds: one quick battle brings an hour's income.
constexpr int KQuickIdle = 3600;

const Kept<google::protobuf::Int32Value> consoled("consoled");  // when that was

// Narrowed to 32 bits, as the players' timestamps are.
int32_t Now() {
    return static_cast<int32_t>(engine::Clock::UtcSeconds());
}

// A clock that went backwards counts as no time, and a long absence counts up to the most that the
// chest holds.
int32_t TimeOfChest(int32_t seconds) {
    return std::clamp(seconds, 0, LuaFunc::instance().KMaxOfflineAwardTime);
}

}  // namespace

void CountTimeAway(Player& player) {
    auto& info = player.info;
    // Counts from the later of logout and login: if the last logout wasn't noted, the login after
    // it stands in. The login must therefore call this before it writes its own timestamp.
    const int32_t away = Now() - std::max(info.lastlogouttime(), info.logintimestamp());
    if (info.logintimestamp() == 0 || away <= 0) return;
    // Drops come for the capped time, whatever stage he is at; the waves below count the full time
    // away.
    DropFor(player, TimeOfChest(away));
    auto& copy = *info.mutable_copy();
    // Waves only count while the squad idles at the very stage the player has reached.
    if (copy.copyid() != copy.idlecopyid()) return;
    const auto stage = config::CfgMgr::NeedRecordById<Config::copy>(copy.copyid());
    // A duration of zero in the settings would divide by zero, hence the floor of one.
    const int32_t waves = away / std::max(1, LuaFunc::instance().KCopyProgressAutoDuration);
    // Progress stops at the stage's kills: with 40 of 50 done, 600 seconds away at 30 a wave make
    // 20 waves, but progress ends at 50.
    copy.set_progress(std::min(stage->enemy_kills(), copy.progress() + waves));
}

void ConsoleWithLoot(Player& player) {
    auto& info = player.info;
    const int32_t seconds = player.connection->server.settings.idlerewardrptime();
    // A chest that has already filled for these seconds gets nothing more. With 7200 set, one of
    // 1800 seconds grows to 9000, and one of 7200 stays.
    const bool isFull = Now() - info.lastgainofflineawardat() >= seconds;
    if (isFull || Now() - consoled(player).value() < seconds) return;
    consoled(player).set_value(Now());
    // The chest has no store of its own for income: its content follows from this time, so moving
    // it back is the gift.
    info.set_lastgainofflineawardat(info.lastgainofflineawardat() - seconds);
}

ANSWER(GainOfflineAwardR, GainOfflineAwardA) {
    const int32_t time = Now() - player.info.lastgainofflineawardat();
    if (time < KShortestTime) throw Refusal(Msg::ERR_LogicErr);
    // Income is worked out from the time, while the drops were gathered earlier and are taken out
    // here.
    auto award = IncomeOf(player, TimeOfChest(time));
    std::ranges::copy(TakeDrops(player), std::back_inserter(award));
    Purse(player).Give(award, answer.mutable_awardlist());
    Quests(player).Did(Deed::IdleLootTaken);
    // The clock starts anew only after the income is worked out. Time beyond the cap is lost with
    // it, though the answer still tells the full time.
    player.info.set_lastgainofflineawardat(Now());
    answer.set_offlinetime(time);
}

ANSWER(FastBattleAwardR, FastBattleAwardA) {
    auto& settings = player.connection->server.settings;
    const int32_t times = player.info.fastbattletimes();
    // The client must name the count that the server holds, so a request that arrives again after
    // it was served is refused. The VIP level sets how many a player may have.
    if (times != request.times() ||
        times >= engine::ShownAt(settings.fastbattleviptimes(), player.info.viplevel()))
        throw Refusal(Msg::ERR_LogicErr);
    auto& prices = settings.fastbattlevrmb();
    // Beyond the end of the list the last price holds: with three prices, the sixth battle (times
    // is 5) costs what the third did.
    const int32_t price = engine::ShownAt(prices, std::min(times, prices.size() - 1));
    Purse(player).Take(Msg::EObject_VRmb, price);
    Purse(player).Give(IncomeOf(player, KQuickIdle), answer.mutable_awardlist());
    player.info.set_fastbattletimes(times + 1);
    answer.set_times(times);
    answer.set_vrmb(price);
}

}  // namespace server
