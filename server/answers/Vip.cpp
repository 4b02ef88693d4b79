// What comes beside purchases: gifts and bargains of VIP levels, the days of starter packs, and
// free diamonds.
#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/vip_award.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/Once.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Weeks.h"

using config::CfgMgr;

namespace server {
namespace {

// Hands the record back so that callers check and look up in one step. A level without a record is
// refused with the same error as one not reached yet.
config::RecordRef<Config::vip_award_Record> NeedReached(const Player& player, int32_t level) {
    const auto record = CfgMgr::GetRecordById<Config::vip_award>(level);
    if (!record || player.info.viplevel() < level) throw Refusal(Msg::ERR_VipNotEnough);
    return record;
}

// A pack gives something on each of its days, from the one on which it opened.
template <class Taken, class Gifts>
void GiveDay(Player& player, int32_t openedAt, Taken* taken, const Gifts& gifts, int32_t day,
             Purse::Told* told) {
    const auto gift = proto::EntryOf(gifts, day);
    // Days count from 1: day 1 is open as soon as the pack is, and day 3 needs DaysSince to be at
    // least 2. An openedAt of 0 means that there is no open pack.
    if (!gift || openedAt == 0 || DaysSince(openedAt) < day - 1) throw Refusal(Msg::ERR_LogicErr);
    // Comes before Give, so that nothing is handed out if the day is refused here.
    TakeOnce(taken, day);
    Purse(player).Give(gift->value().objlist(), told);
}

}  // namespace

ANSWER(VIPAwardGetR, VIPAwardGetA) {
    const auto record = NeedReached(player, request.level());
    TakeOnce(player.data.mutable_vipawardget(), request.level());
    Purse(player).Give(config::AwardsOf(*record), answer.mutable_awardlist());
    answer.set_level(request.level());
}

ANSWER(VIPPackBuyR, VIPPackBuyA) {
    const auto record = NeedReached(player, request.level());
    if (proto::ValueOf(player.data.vippackbought(), request.level()))
        throw Refusal(Msg::ERR_VipPackBought);
    // Paying comes before the mark and the gift: if Take throws, the level stays unbought and the
    // player can try again.
    Purse(player).Take(Msg::EObject_VRmb, record->vrmb());
    proto::EntryFor(player.data.mutable_vippackbought(), request.level())->set_value(true);
    // The same record serves both VIP requests; "pack" asks for the bought awards instead of those
    // that VIPAwardGetR gives.
    Purse(player).Give(config::AwardsOf(*record, "pack"), answer.mutable_awardlist());
    answer.set_level(request.level());
    answer.set_vrmbconsume(record->vrmb());
}

ANSWER(StarterPackGetR, StarterPackGetA) {
    auto& data = player.data;
    const auto& conf = player.connection->server.settings;
    const int32_t day = request.day();
    const auto told = answer.mutable_awardlist();
    // The opening time, the days taken and the gifts must all belong to the same pack. Each type
    // has its own list of taken days, so day 1 of one pack doesn't use up day 1 of another.
    switch (request.type()) {
        case 0:
            GiveDay(player, data.starterpackboughtat(), data.mutable_starterpackawardget(),
                    conf.starterpackaward(), day, told);
            break;
        case 1:
            GiveDay(player, data.starterpackboughtat1(), data.mutable_starterpackawardget1(),
                    conf.starterpackaward1(), day, told);
            break;
        case 2:
            GiveDay(player, data.starterpackboughtat2(), data.mutable_starterpackawardget2(),
                    conf.starterpackaward2(), day, told);
            break;
        default:
            throw Refusal(Msg::ERR_LogicErr);
    }
    answer.set_day(day);
    answer.set_type(request.type());
}

ANSWER(GainFreeVrmbR, GainFreeVrmbA) {
    const auto& script = config::LuaFunc::instance();
    const int64_t now = engine::Clock::UtcSeconds();
    auto& info = player.info;
    // Added in 64 bits, since the sum could overflow an int32_t. With a last time of 1000 and a
    // wait of 600, 1599 is refused and 1600 passes. Who has never taken any has 0 here and needn't
    // wait.
    if (now < int64_t{info.lastgainfreevrmb()} + script.KFreeVrmbCD)
        throw Refusal(Msg::ERR_LogicErr);
    info.set_lastgainfreevrmb(static_cast<int32_t>(now));
    Purse(player).Earn(Msg::EObject_VRmb, script.KFreeVrmbNum);
    Quests(player).Did(Deed::SurpriseTaken);
    answer.set_vrmb(script.KFreeVrmbNum);
    answer.set_lastgainfreevrmb(info.lastgainfreevrmb());
}

}  // namespace server
