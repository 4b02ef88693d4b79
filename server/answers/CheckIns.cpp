// Gifts for coming back: seven for rookies, and then seven after seven.
#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/login_award.pb.h"
#include "config/tables/rookie_checkin.pb.h"
#include "proto/Activities.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Once.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

using config::CfgMgr;

namespace server {

// Hands out three kinds of gift for coming back. A handler first checks that the gift is due, then
// notes it as taken, and then lets Purse give it and fill the answer. The login award also adds
// one to accumulatedcheckintimes, and the accumulated gifts are measured against that count, so
// the second handler depends on how often the first one succeeded. A failed check throws a Refusal
// before anything is noted.
ANSWER(RecieveLoginAwardR, RecieveLoginAwardA) {
    constexpr int32_t KDaysOfList = 100;  // ids of a list's rows begin with its own
    NeedOpen(player, Msg::EGameFunction_LoginAward);
    auto& gifts = *player.info.mutable_loginaward();
    // Gifts are taken in order: after two were received just index 3 passes, and it also has to be
    // due already, so awardcanrecieve must be 3 or more.
    if (request.index() != gifts.awardrecieved() + 1) throw Refusal(Msg::ERR_AwardReceived);
    if (request.index() > gifts.awardcanrecieve()) throw Refusal(Msg::ERR_LogicErr);
    // With list 2 and index 3 the row is 2 * 100 + 3 = 203.
    const auto gift = CfgMgr::NeedRecordById<Config::login_award>(
        gifts.awardlistid() * KDaysOfList + request.index());
    gifts.set_awardrecieved(request.index());
    player.info.set_accumulatedcheckintimes(player.info.accumulatedcheckintimes() + 1);
    Purse::Told told;
    Purse(player).Give(config::AwardsOf(*gift), &told);
    *answer.mutable_award() = told[0];
    answer.set_canrecieve(gifts.awardcanrecieve());
    answer.set_recieved(gifts.awardrecieved());
}

ANSWER(GetAccumulatedCheckInAwardR, GetAccumulatedCheckInAwardA) {
    const auto gift =
        proto::EntryOf(player.connection->server.settings.accumulatedcheckinaward(), request.day());
    auto& taken = *player.data.mutable_accumulatedcheckinstatus();
    // The day needs a gift in the settings and an entry in the player's own status, and he must
    // have checked in at least that many times.
    if (!gift || !proto::EntryOf(taken, request.day()) ||
        player.info.accumulatedcheckintimes() < request.day())
        throw Refusal(Msg::ERR_LogicErr);
    TakeOnce(&taken, request.day());
    Purse(player).Give(gift->value().objlist(), answer.mutable_awardlist());
    answer.set_day(request.day());
    proto::FromMap(proto::ToMap(taken), answer.mutable_accumulatedcheckinstatus());
}

ANSWER(ReceiveRookieCheckInR, ReceiveRookieCheckInA) {
    const auto gift = CfgMgr::GetRecordById<Config::rookie_checkin>(request.awardid());
    // The id of a rookie gift is also the day on which it falls due: gift 3 is refused while
    // DayFrom gives 2.
    if (!gift || DayFrom(player.info.createtime()) < gift->id()) throw Refusal(Msg::ERR_LogicErr);
    TakeOnce(player.data.mutable_rookiecheckinreceived(), gift->id());
    Purse(player).Give(config::AwardsOf(*gift), answer.mutable_awardlist());
    answer.set_awardid(gift->id());
}

}  // namespace server
