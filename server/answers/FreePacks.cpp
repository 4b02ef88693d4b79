// The free packs of day, week and month.
#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Unlocks.h"

namespace server {
namespace {

// Hands out a pack unless it is taken, and writes what was given into the caller's answer. The
// flag comes in by value, so each caller has to set its own afterwards.
void Give(Player& player, bool isTaken, const Purse::Told& things, Purse::Told* told) {
    NeedOpen(player, Msg::EGameFunction_IAP);
    if (isTaken) throw Refusal(Msg::ERR_AwardReceived);
    Purse(player).Give(things, told);
}

}  // namespace

ANSWER(GetDayFreeR, GetDayFreeA) {
    Give(player, player.info.isgetdayfree(), player.connection->server.settings.dayfree(),
         answer.mutable_awardlist());
    // Set only once Give has returned: after a refusal the pack can still be fetched. Week and
    // month keep the same order.
    player.info.set_isgetdayfree(true);
}

ANSWER(GetWeekFreeR, GetWeekFreeA) {
    Give(player, player.info.isgetweekfree(), player.connection->server.settings.weekfree(),
         answer.mutable_awardlist());
    player.info.set_isgetweekfree(true);
}

ANSWER(GetMonthFreeR, GetMonthFreeA) {
    Give(player, player.info.isgetmonthfree(), player.connection->server.settings.monthfree(),
         answer.mutable_awardlist());
    player.info.set_isgetmonthfree(true);
}

}  // namespace server
