/*
 * Runs the board of errands from their arrival to the collected award. A start time of 0 means
 * that nobody has been sent; from then on the start time and the table's duration decide when an
 * errand is over. SetLocked tells the server and changes the board itself, while the other steps
 * wait for the server's grant, whose handler updates the board and the bag and posts
 * HeroMissionChange for the screens.
 */
#include "player/parts/Missions.h"

#include <algorithm>

#include "config/Errands.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "engine/core/Lists.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/Reports.h"
#include "player/RewardReports.h"
#include "player/Tell.h"
#include "player/parts/Bag.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "proto/Activities.pb.h"
#include "proto/HeroMissions.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using framework::EventOneInt;

namespace player {

bool Missions::CanBeReplaced(const Msg::HeroMission& mission) {
    return mission.starttime() == 0 && !mission.islocked();
}

void Missions::SetHeroMissions(const std::vector<Msg::HeroMission>& missions) {
    Refill(HeroMissions, missions, &Msg::HeroMission::missionid);
}

std::set<int64_t> Missions::HeroIDInMission() const {
    std::set<int64_t> away;
    for (auto& [id, mission] : HeroMissions)
        away.insert(mission->heroidlist().begin(), mission->heroidlist().end());
    return away;
}

bool Missions::IsCompleted(const Msg::HeroMission& mission) const {
    // Without this check, 0 plus the duration would lie long in the past and an errand that hasn't
    // begun would count as over.
    if (mission.starttime() == 0) return false;
    const auto record = CfgMgr::GetRecordById<Config::hero_mission>(mission.missionid());
    // The last moment counts: a start at 1000 with a duration of 600 is completed from 1600 on. An
    // errand without a table row is never completed.
    return record && PlayerData::instance().serverTime->GetCurrentTimestamp() >=
                         mission.starttime() + config::SecondsOf(*record);
}

bool Missions::CheckHeroMission() const {
    return std::ranges::any_of(HeroMissions, [&](auto& it) { return IsCompleted(*it.second); });
}

void Missions::SetLocked(int32_t missionID, bool isLocked) {
    const auto mission = HeroMissions.Get(missionID);
    // The lock matters just for replacing, and an errand under way isn't replaced anyway.
    if (!mission || mission->starttime() != 0) return;
    Msg::SyncHeroMissionLocked notice;
    notice.set_missionid(missionID);
    notice.set_islocked(isLocked);
    // When Tell fails, the board keeps its old lock and no notice goes out, so the screen doesn't
    // show a lock that wasn't sent.
    if (!Tell(notice)) return;
    Change(mission).set_islocked(isLocked);
    Post(NotificationMsg::HeroMissionChange, EventOneInt(missionID));
}

int32_t Missions::CanRefreshNum() const {
    return static_cast<int32_t>(
        std::ranges::count_if(HeroMissions, [](auto& it) { return CanBeReplaced(*it.second); }));
}

int32_t Missions::RefreshVrmb() const {
    // The price is per errand: three that can be replaced at 10 diamonds each cost 30, and a board
    // with none costs 0.
    return CanRefreshNum() * LuaFunc::instance().KHeroMissionRefreshVrmb;
}

int32_t Missions::SpeedUpVrmb(const Config::hero_mission_Record& record) {
    // Stars count from 1 and the price list from 0, so an errand of 3 stars takes the price at
    // index 2.
    return engine::ShownAt(LuaFunc::instance().KHeroMissionCompleteVrmb, record.star() - 1);
}

bool Missions::IsSpedUpByAd(const Config::hero_mission_Record& record) const {
    // All three must hold: the errand's grade allows it, the build shows ads, and the player
    // hasn't used it yet. SpeedUpHeroMissionA sets the flag that ends it.
    return config::IsEndedByAd(record) && config::GameConfigManager::instance().IsAdOn() &&
           !PlayerData::instance().PlayerInfo->isheromissionad();
}

// ---------------------------------------------------------------- what the server has granted

// One that is on the board already changes nothing but the scrolls.
ACCEPTED(GetNewHeroMissionA) {
    auto& player = PlayerData::instance();
    auto& missions = player.missions->HeroMissions;
    const int32_t id = msg.mission().missionid();
    // The board's own copy stays if the id is there already, so its start time, heroes and lock
    // aren't overwritten.
    if (msg.has_mission() && !missions.Has(id)) missions.Set(id, Share(msg.mission()));
    auto use = [&](Msg::TObjectType scroll) {
        player.bag->ConsumeObject(scroll, 1, Msg::EObjectConsumeType_HeroMisstionRefresh);
    };
    // A scroll type other than these two uses up no scroll.
    if (msg.missionscrolltype() == Msg::EHeroMissionScrollType_Basic)
        use(Msg::EObject_BaseMissionScroll);
    if (msg.missionscrolltype() == Msg::EHeroMissionScrollType_Heroic)
        use(Msg::EObject_HeroicMissionScroll);
    Post(NotificationMsg::HeroMissionChange, EventOneInt(id));
}

ACCEPTED(RefreshHeroMissionA) {
    auto& player = PlayerData::instance();
    player.missions->SetHeroMissions({msg.missionlist().begin(), msg.missionlist().end()});
    // A free refresh skips SubVrmb, which would otherwise report a cost of 0.
    if (msg.consumevrmb() != 0)
        player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_RefreshHeroMission);
    Post(NotificationMsg::HeroMissionChange);
}

ACCEPTED(StartHeroMissionA) {
    if (auto mission = PlayerData::instance().missions->HeroMissions.Get(msg.missionid())) {
        // From here on the errand can be neither locked nor replaced, since both ask for a start
        // time of 0.
        Change(mission).set_starttime(msg.starttime());
        // MergeFrom appends to the heroes that are listed already; it doesn't replace them.
        Change(mission).mutable_heroidlist()->MergeFrom(msg.heroidlist());
    }
    Reports::Current().SendEvent("mission_start", {msg.missionid(), ""});
    Post(NotificationMsg::HeroMissionChange, EventOneInt(msg.missionid()));
}

// Without a price it was the day's film that ended the errand.
ACCEPTED(SpeedUpHeroMissionA) {
    auto& player = PlayerData::instance();
    const auto mission = player.missions->HeroMissions.Get(msg.missionid());
    if (!mission) return;
    // Moving the start time is enough, because IsCompleted derives the end from it and no separate
    // flag exists.
    Change(mission).set_starttime(msg.newstarttime());
    if (msg.consumevrmb() != 0) {
        player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_SpeedUpHeroMission);
    } else {
        // IsSpedUpByAd is false for all errands while this is set.
        Change(player.PlayerInfo).set_isheromissionad(true);
        Did(Deed::SurpriseTaken);
        if (!player.purchases->IsIgnoreAd())
            Reports::Current().SendEvent("ad_over", {3, "寻宝任务广告", "寻宝任务", 0, 0});
    }
    Post(NotificationMsg::HeroMissionChange, EventOneInt(msg.missionid()));
}

ACCEPTED(GiveupHeroMissionA) {
    // Taking the errand off the board also frees its heroes, as HeroIDInMission reads them from
    // there. If it wasn't on the board, there is nothing to announce.
    if (!PlayerData::instance().missions->HeroMissions.Remove(msg.missionid())) return;
    Post(NotificationMsg::HeroMissionChange, EventOneInt(msg.missionid()));
}

ACCEPTED(CompleteHeroMissionA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.award(), Msg::EObjectSourceType_HeroMissionAward, true);
    // The award is gained even if the errand has left the board. mission is fetched before Remove
    // because the report below still needs its start time.
    if (const auto mission = player.missions->HeroMissions.Get(msg.missionid())) {
        player.missions->HeroMissions.Remove(msg.missionid());
        Reports::Current().SendEvent(
            "mission_complete",
            {msg.missionid(), "", std::vector{RewardText(msg.award())}, mission->starttime()});
    }
    Post(NotificationMsg::HeroMissionChange, EventOneInt(msg.missionid()));
    // The grade comes from the table, so an errand without a row there doesn't count as a deed.
    if (auto record = CfgMgr::GetRecordById<Config::hero_mission>(msg.missionid()))
        Did(Deed::ErrandDone, {.grade = record->star()});
    Reports::Current().SendEvent("hero_mission", {"finish"});
}

}  // namespace player
