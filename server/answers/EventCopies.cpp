// The event copies: a few fights a day for gold, points, fragments and the workshop.
#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/event_copy.pb.h"
#include "engine/core/Lists.h"
#include "proto/Copies.pb.h"
#include "server/Answers.h"
#include "server/Fights.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::AwardsOf;
using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

// Returns the player's own entry, so that changes to it are kept. A kind without an entry is
// refused, not created.
Msg::EventCopyInfo& InfoOf(Player& player, int32_t kind) {
    for (auto& info : *player.data.mutable_eventcopyinfolist())
        if (info.copytype() == kind) return info;
    throw Refusal(Msg::ERR_CopyData);
}

// Ranks are beaten one after the other; those that are beaten pay without a fight.
auto NeedCopy(Player& player, int32_t id) {
    // The checks that starting, passing and direct awards share; nothing is changed here. Ranks
    // are left to the callers.
    NeedOpen(player, Msg::EGameFunction_EventCopy);
    auto copy = CfgMgr::GetRecordById<Config::event_copy>(id);
    if (!copy) throw Refusal(Msg::ERR_CopyData);
    auto& info = InfoOf(player, copy->type());
    if (player.info.level() < copy->req_level()) throw Refusal(Msg::ERR_PLayerLevelNotEnough);
    // Bought times raise the limit: with a limit of 2 and one bought, a third pass goes through
    // and a fourth is refused.
    if (info.passtimes() >= LuaFunc::instance().KEventCopyLimitTimes + info.boughttimes())
        throw Refusal(Msg::ERR_EventCopyLeftTimes);
    return copy;
}

// Counts the pass and pays for it without any check of its own, so NeedCopy has to come first. The
// number of passes in the answer includes this one.
template <class Answer>
void Pay(Player& player, const Config::event_copy::Record& copy, Answer& answer) {
    auto& info = InfoOf(player, copy.type());
    info.set_passtimes(info.passtimes() + 1);
    Purse(player).Give(AwardsOf(copy), answer.mutable_lootobjlist());
    Quests(player).Did(Deed::EventCopyPassed);
    answer.set_eventcopyid(copy.id());
    answer.set_passedtimes(info.passtimes());
    answer.set_multiple(1);
}

}  // namespace

ANSWER(StartEventCopyR, StartEventCopyA) {
    const auto copy = NeedCopy(player, request.eventcopyid());
    // Starting uses up no pass; only Pay counts one.
    BeginWithTeam(player, Msg::EBattleType_Event, copy->id(), request, answer);
    answer.set_eventcopyid(copy->id());
}

ANSWER(PassEventCopyR, PassEventCopyA) {
    NeedFight(player, Msg::EBattleType_Event, request.eventcopyid());
    // Checked again, because a direct award may have used the last pass since the fight began.
    const auto copy = NeedCopy(player, request.eventcopyid());
    // Comes after both checks, so a refusal doesn't get as far as ending the fight.
    EndFight(player);
    Pay(player, *copy, answer);
    InfoOf(player, copy->type()).set_passcopyrank(copy->rank());
}

ANSWER(AwardDirectlyEventCopyR, AwardDirectlyEventCopyA) {
    const auto copy = NeedCopy(player, request.eventcopyid());
    // With rank 3 passed, ranks 1 to 3 pay directly and rank 4 is refused. These awards use up the
    // same passes as fights do.
    if (copy->rank() > InfoOf(player, copy->type()).passcopyrank())
        throw Refusal(Msg::ERR_CopyData);
    Pay(player, *copy, answer);
}

ANSWER(BuyEventCopyExtraTimesR, BuyEventCopyExtraTimesA) {
    auto& script = LuaFunc::instance();
    auto& info = InfoOf(player, request.copytype());
    // How many may be bought depends on the VIP level, while the price is the same for each.
    if (info.boughttimes() >=
        engine::ShownAt(script.KVipEventCopyExtraTimes, player.info.viplevel()))
        throw Refusal(Msg::ERR_EventCopyMaxExtraTimes);
    Purse(player).Take(Msg::EObject_VRmb, script.KVipBuyEventCopyExtraTimesVrmb);
    // Raised only after the payment; NeedCopy adds it to the limit.
    info.set_boughttimes(info.boughttimes() + 1);
    answer.set_copytype(request.copytype());
    answer.set_vrmbconsume(script.KVipBuyEventCopyExtraTimesVrmb);
    answer.set_boughttimes(info.boughttimes());
}

}  // namespace server
