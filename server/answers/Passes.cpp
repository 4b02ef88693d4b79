// The seasons of both passes: each begins anew as the last one ends.
#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "proto/Daily.pb.h"
#include "server/Chores.h"
#include "server/Purchases.h"
#include "server/Weeks.h"

namespace server {
namespace {

// Starts the next season of each pass once the stored end time is reached. Both chores go the same
// way: they leave early while the season runs, then set the new end, clear medals, bought mark and
// claims, let the product of the pass be bought again and push the new end. A stored end of 0 lies
// in the past, so such a player gets his season at the first run.
constexpr int64_t KSeason = 30 * KDay;

// The first season begins with the pass itself, some days after the player.
int64_t EndOfSeason(const Player& player, int32_t start) {
    const int64_t first = player.info.createtime() + start;
    // Before the first season the difference is negative; taken as 0, it gives the end of that
    // first season.
    const int64_t past = std::max<int64_t>(engine::Clock::UtcSeconds() - first, 0);
    // Whole seasons gone by, plus one: 65 days in, 65 / 30 is 2 and the end lies 90 days after the
    // first start. The result is later than now even on the border, so the chore doesn't start a
    // season twice, and seasons that a player missed are skipped.
    return first + (past / KSeason + 1) * KSeason;
}

}  // namespace

CHORE(BeginBattlePass) {
    auto& pass = *player.data.mutable_loopquestinfolist();
    if (engine::Clock::UtcSeconds() < pass.loopquestmoneyendtime()) return false;
    pass.set_loopquestmoneyendtime(
        EndOfSeason(player, config::LuaFunc::instance().KLoopQuestsMoneyStart));
    pass.set_loopquestmoney(0);
    pass.set_loopquestisbattlepass(0);
    for (auto& claim : *pass.mutable_loopquestmoneyget()) claim.set_value(0);
    AllowAgain(player, config::GameConfigManager::instance().QuestBattlePassProductID);
    Msg::LoopQuestMoneyReset push;
    push.set_loopquestmoneyendtime(pass.loopquestmoneyendtime());
    player.Push(push);
    return true;
}

CHORE(BeginTrailPass) {
    auto& pass = *player.data.mutable_loopquest2infolist();
    if (engine::Clock::UtcSeconds() < pass.loopquest2moneyendtime()) return false;
    pass.set_loopquest2moneyendtime(
        EndOfSeason(player, config::LuaFunc::instance().KLoopQuests2MoneyStart));
    pass.set_loopquest2money(0);
    pass.set_loopquest2isbattlepass(0);
    for (auto& claim : *pass.mutable_loopquest2moneyget()) claim.set_value(0);
    AllowAgain(player, config::GameConfigManager::instance().QuestTrailPassProductID);
    Msg::LoopQuest2MoneyReset push;
    push.set_loopquest2moneyendtime(pass.loopquest2moneyendtime());
    player.Push(push);
    return true;
}

}  // namespace server
