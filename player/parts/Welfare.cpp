/*
 * Keeps what the player may collect beside the campaign, such as check-ins, timed gifts, alchemy,
 * wheels, daily ads and the starter's summon, and tells whether something is waiting. Fill
 * replaces this state at login. The checks work their answer out anew at each call, from that
 * state, PlayerInfo and the settings, and some also from the server's clock, so an answer can
 * change merely because time passes. GetRookieAwardA moves the timed gift on to the next one.
 */
#include "player/parts/Welfare.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_award.pb.h"
#include "config/tables/rookie_checkin.pb.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Activities.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"

using config::LuaFunc;

namespace player {
namespace {

constexpr size_t KRookieWeek = 7;

int32_t RookieCheckIns() {
    return config::CfgMgr::GetTable<Config::rookie_checkin>()->records_size();
}

}  // namespace

void Welfare::Fill(const Msg::GetPlayerDataA& msg) {
    RookieCheckInReceived = {msg.rookiecheckinreceived().begin(),
                             msg.rookiecheckinreceived().end()};
    AccumulatedCheckInStatus = proto::ToMap(msg.accumulatedcheckinstatus());
    AlchemyInfo = proto::ToMap(msg.alchemyinfolist());
    // Both wheels are keyed by the location of their objects.
    Refill(NormalWheelList, msg.normalwheellist(), &Msg::WheelObjectInfo::location);
    Refill(AdvancedWheelList, msg.advancedwheellist(), &Msg::WheelObjectInfo::location);
    DailyAdAward.clear();
    for (auto& award : msg.dailyadaward()) DailyAdAward.push_back(Share(award));
    DailyAdProgress = msg.dailyadprogress();
    // Null means that there is no starter's summon; IsStarterTenSummonShow checks this before it
    // reads the record.
    StarterSummonInfo = msg.has_startersummoninfo() ? Share(msg.startersummoninfo()) : nullptr;
}

// ---------------------------------------------------------------- check-ins

config::RecordRef<Config::rookie_award_Record> Welfare::NextRookieAward() const {
    return config::CfgMgr::GetRecordById<Config::rookie_award>(
        PlayerData::instance().PlayerInfo->rookieaward().awardindex());
}

int64_t Welfare::NextRookieAwardAt() const {
    // A gift taken at 1000 with a duration of 300 for the next gives 1300. When the index leads to
    // no record, the time of the last gift comes back unchanged, so callers must ask
    // NextRookieAward whether there is one.
    const auto gift = NextRookieAward();
    return int64_t{PlayerData::instance().PlayerInfo->rookieaward().lastreceivetimestamp()} +
           (gift ? gift->duration() : 0);
}

bool Welfare::CheckRookieCheckIn() const {
    // Days are counted from 1 and end with today or with the table's last record, whichever comes
    // first.
    int32_t last =
        std::min(PlayerData::instance().serverTime->GetDayFromCreate(), RookieCheckIns());
    for (int32_t day = 1; day <= last; ++day) {
        if (!RookieCheckInReceived.contains(day)) return true;
        // With days 1 to 3 received, day 4 finds its gap and answers yes. With days 1 to 7
        // received, the loop already ends at day 1 with no.
        if (RookieCheckInReceived.size() >= KRookieWeek) return false;
    }
    return false;
}

bool Welfare::IsRookieCheckInShow() const {
    return static_cast<int32_t>(RookieCheckInReceived.size()) < RookieCheckIns();
}

bool Welfare::CheckLoginAward() const {
    auto& award = PlayerData::instance().PlayerInfo->loginaward();
    return award.awardrecieved() < award.awardcanrecieve() || CheckAccumulatedCheckInAward();
}

bool Welfare::CheckAccumulatedCheckInAward() const {
    auto& player = PlayerData::instance();
    auto& awards = player.GameConf->accumulatedcheckinaward();
    return std::ranges::any_of(awards, [&](auto& award) {
        // An award without an entry in the status map doesn't count as waiting. With an entry of
        // false, the award for 7 check-ins waits from the 7th on, not at 6.
        auto isReceived = AccumulatedCheckInStatus.Find(award.key());
        return isReceived && !*isReceived &&
               player.PlayerInfo->accumulatedcheckintimes() >= award.key();
    });
}

// ---------------------------------------------------------------- ads and alchemy

bool Welfare::IsDailyADFinished() const {
    // Without any awards in the list this is true at once, as 0 >= 0.
    return DailyAdProgress >= static_cast<int32_t>(DailyAdAward.size());
}

int32_t Welfare::GetAlchemyRefreshTime() const {
    auto& player = PlayerData::instance();
    // Taken at 5000 with a cooldown of 3600, it is ready at 8600. Once that has passed, the result
    // is held at 0 and doesn't go negative.
    return std::max(player.serverTime->LeftUntil(int64_t{player.PlayerInfo->lastrecievealchemy()} +
                                                 LuaFunc::instance().KAlchemyRefreshCD),
                    0);
}

bool Welfare::CheckAlchemy() const {
    // A missing entry for the free alchemy reads as nothing to take, just like one that has been
    // taken.
    auto isTaken = AlchemyInfo.Find(Msg::EAlchemyType_Free);
    return isTaken && !*isTaken &&
           PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Alchemy);
}

// ---------------------------------------------------------------- the starter's summon

int32_t Welfare::GetStarterSummonTenLeftTime() const {
    // Unlike the alchemy's time this isn't held at 0, so callers must test for at least 1, as
    // IsStarterTenSummonShow does.
    auto& player = PlayerData::instance();
    return player.serverTime->LeftUntil(int64_t{player.PlayerInfo->createtime()} +
                                        LuaFunc::instance().KStarterSummonTenDuration);
}

bool Welfare::IsStarterTenSummonShow() const {
    return StarterSummonInfo && !StarterSummonInfo->isrecieved() &&
           PlayerData::instance().PlayerInfo->copy().copyid() >
               LuaFunc::instance().KStarterSummonTenUnlockCopy &&
           GetStarterSummonTenLeftTime() >= 1;
}

bool Welfare::CheckStarterSummonTenRp() const {
    // This also makes sure that StarterSummonInfo isn't null for the loop below.
    if (!IsStarterTenSummonShow()) return false;
    // A summon without heroes is one still to be made, and it raises the mark on any day. When all
    // have heroes, the mark returns from the second day on, as long as the offer is shown.
    for (auto& summon : StarterSummonInfo->result())
        if (summon.value().heroidlist().empty()) return true;
    return PlayerData::instance().serverTime->GetDayFromCreate() > 1;
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(GetRookieAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.award(), Msg::EObjectSourceType_RookieAward, true);
    auto& gifts = *Change(player.PlayerInfo).mutable_rookieaward();
    // Must come before the index changes: if gift 2 was taken and 3 is next, the report has to say
    // 2.
    Reports::Current().SendEvent("online_award", {"gain_award", gifts.awardindex()});
    // Index and time belong together, since NextRookieAwardAt adds the new gift's duration to the
    // time of the last one.
    gifts.set_awardindex(msg.nextindex());
    gifts.set_lastreceivetimestamp(msg.lastreceivetimestamp());
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
