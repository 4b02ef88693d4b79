// Awards for whoever buys something on several days.
#include "server/TopUps.h"

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/Once.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"

namespace server {
namespace {

using Award = Config::daily_recharge_award_Record;

// The awards of the first week have type 0, later ones have type 1. The record is returned
// together with its table, into which it points.
config::RecordRef<Award> NeedAward(bool isFirstWeek, int32_t day) {
    const auto table = config::CfgMgr::GetTable<Config::daily_recharge_award>();
    for (auto& award : table->records())
        if (award.type() == (isFirstWeek ? 0 : 1) && award.day() == day) return {table, &award};
    throw Refusal(Msg::ERR_LogicErr);
}

}  // namespace

ANSWER(GetDailyRechargeAwardR, GetDailyRechargeAwardA) {
    TopUps topUps(player);
    auto& run = topUps.Run();
    const auto award = NeedAward(topUps.IsFirstWeek(), request.day());
    auto status = proto::EntryFor(run.mutable_rechargestatus(), request.day());
    // This comes before the test whether the award is earned, so a second request gets the more
    // exact error.
    if (status->value() == Msg::EDailyRechargeStatus_Received)
        throw Refusal(Msg::ERR_AwardReceived);
    if (!TopUps::IsEarned(run, *award)) throw Refusal(Msg::ERR_LogicErr);
    // Marked as received in the player's own run, which the test above reads at the next request.
    status->set_value(Msg::EDailyRechargeStatus_Received);
    Purse(player).Give(config::AwardsOf(*award), answer.mutable_awardlist());
    answer.set_day(request.day());
}

// The days on which something was bought are counted with each purchase.
ANSWER(NewPlayerPayGetR, NewPlayerPayGetA) {
    const auto box =
        proto::EntryOf(player.connection->server.settings.newplayerpayaward(), request.day());
    // The award for day 3 needs purchases on at least 3 days. They need not follow one another, as
    // their number is compared and not their dates.
    if (!box || TopUps(player).DaysOfSale() < request.day()) throw Refusal(Msg::ERR_LogicErr);
    // The day is noted before anything is given, so that a repeated request ends here.
    TakeOnce(player.data.mutable_newplayerpaygets(), request.day());
    Purse(player).Give(box->value().objlist(), answer.mutable_awardlist());
    answer.set_day(request.day());
    // The client gets the whole map of days taken, with the new one in it.
    proto::FromMap(proto::ToMap(player.data.newplayerpaygets()), answer.mutable_newplayerpaygets());
}

}  // namespace server
