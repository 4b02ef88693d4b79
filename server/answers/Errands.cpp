// Errands: heroes are away for some hours and bring something home.
#include "config/Errands.h"

#include <algorithm>
#include <set>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "proto/HeroMissions.pb.h"
#include "server/Answers.h"
#include "server/ErrandBoard.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::CfgMgr;
using config::LuaFunc;
using Record = Config::hero_mission::Record;

namespace server {
namespace {

// The last second counts as over: an errand begun at 1000 that takes 3600 seconds is over from
// 4600 on.
bool IsOver(const Msg::HeroMission& errand, const Record& record) {
    return engine::Clock::UtcSeconds() >= errand.starttime() + config::SecondsOf(record);
}

// Finds an errand that is under way: a start time of 0 means that it hasn't begun, and one whose
// time is up is refused too. The reference leads into the player's own data, so what
// SpeedUpHeroMissionR writes through it is kept.
Msg::HeroMission& NeedRunning(Player& player, int32_t id) {
    auto& errand = ErrandBoard(player).Need(id);
    if (errand.starttime() == 0) throw Refusal(Msg::ERR_HeroMissionData);
    if (IsOver(errand, *CfgMgr::NeedRecordById<Config::hero_mission>(id)))
        throw Refusal(Msg::ERR_HeroMissionComplete);
    return errand;
}

// Collects the heroes of all the player's errands, then adds the wanted ones one by one. Each has
// to belong to the player and be new to the set.
template <class Ids>
void NeedFree(const Player& player, const Ids& heroes) {
    std::set<int64_t> away;
    for (auto& errand : player.data.heromissionlist())
        away.insert(errand.heroidlist().begin(), errand.heroidlist().end());
    for (int64_t id : heroes) {
        if (!FindHero(player, id)) throw Refusal(Msg::ERR_HeroID);
        // A failed insert means that the hero is away already or stands twice in the request; both
        // get the same refusal.
        if (!away.insert(id).second) throw Refusal(Msg::ERR_HeroDoingMission);
    }
}

// Needs exactly the errand's number of heroes, and for each requirement at least one who meets it;
// one hero may meet several. NeedFree has to run first, as the result of FindHero is used here
// without a check.
template <class Ids>
void NeedFitting(const Player& player, const Ids& heroes, const Record& record) {
    if (heroes.size() != record.hero_num()) throw Refusal(Msg::ERR_HeroMissionRequirement);
    for (auto& requirement : config::RequirementsOf(record))
        if (std::ranges::none_of(heroes, [&](int64_t id) {
                return requirement.IsMetBy(
                    *CfgMgr::NeedRecordById<Config::heroes>(FindHero(player, id)->staticid()));
            }))
            throw Refusal(Msg::ERR_HeroMissionRequirement);
}

}  // namespace

ANSWER(GetNewHeroMissionR, GetNewHeroMissionA) {
    NeedOpen(player, Msg::EGameFunction_HeroMisssion);
    const auto scroll = request.missionscrolltype();
    const auto kind = scroll == Msg::EHeroMissionScrollType_Heroic
                          ? Msg::EObject_HeroicMissionScroll
                          : Msg::EObject_BaseMissionScroll;
    // Checked before the draw, so that a player without a scroll leaves the board as it is.
    if (Purse(player).Count(kind) < 1) throw Refusal(Msg::ERR_MissionScrollNotEnough);
    *answer.mutable_mission() = ErrandBoard(player).Draw(scroll);
    Purse(player).Take(kind, 1);
    answer.set_missionscrolltype(scroll);
}

ANSWER(RefreshHeroMissionR, RefreshHeroMissionA) {
    NeedOpen(player, Msg::EGameFunction_HeroMisssion);
    ErrandBoard board(player);
    // Counted before Replace, for the price depends on the errands that are about to go.
    const int32_t price = board.CountReplaceable() * LuaFunc::instance().KHeroMissionRefreshVrmb;
    // Paid first: if Purse refuses, the old errands stay.
    Purse(player).Take(Msg::EObject_VRmb, price);
    board.Replace();
    *answer.mutable_missionlist() = player.data.heromissionlist();
    answer.set_consumevrmb(price);
}

// A notice has no answer, so an unknown errand or one that has begun is passed over without a
// refusal.
NOTICE(SyncHeroMissionLocked) {
    for (auto& errand : *player.data.mutable_heromissionlist())
        if (errand.missionid() == notice.missionid() && errand.starttime() == 0)
            errand.set_islocked(notice.islocked());
}

ANSWER(StartHeroMissionR, StartHeroMissionA) {
    NeedOpen(player, Msg::EGameFunction_HeroMisssion);
    auto& errand = ErrandBoard(player).Need(request.missionid());
    if (errand.starttime() != 0) throw Refusal(Msg::ERR_HeroDoingMission);
    // Both checks come before the first change, and in this order: NeedFitting relies on heroes
    // that NeedFree has found.
    NeedFree(player, request.heroidlist());
    NeedFitting(player, request.heroidlist(),
                *CfgMgr::NeedRecordById<Config::hero_mission>(request.missionid()));
    // From here on the errand counts as running, and its hero list keeps these heroes from going
    // on another one.
    errand.set_starttime(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    *errand.mutable_heroidlist() = request.heroidlist();
    answer.set_missionid(errand.missionid());
    answer.set_starttime(errand.starttime());
    *answer.mutable_heroidlist() = errand.heroidlist();
}

// For diamonds, or once a day for a film. One second more than it takes lies behind it then: the
// client's rows still call it running in the very last one.
ANSWER(SpeedUpHeroMissionR, SpeedUpHeroMissionA) {
    auto& errand = NeedRunning(player, request.missionid());
    const auto record = CfgMgr::NeedRecordById<Config::hero_mission>(request.missionid());
    int32_t price = 0;
    if (request.isad()) {
        if (player.info.isheromissionad() || !config::IsEndedByAd(*record))
            throw Refusal(Msg::ERR_LogicErr);
        // Uses up the film; the price stays 0 on this way.
        player.info.set_isheromissionad(true);
        Quests(player).Did(Deed::SurpriseTaken);
    } else {
        // Stars count from 1 and the list of prices from 0, so three stars take the entry at index
        // 2.
        price =
            engine::DecidingAt(LuaFunc::instance().KHeroMissionCompleteVrmb, record->star() - 1);
        Purse(player).Take(Msg::EObject_VRmb, price);
    }
    // Moves the start back instead of paying at once; CompleteHeroMissionR still has to fetch the
    // award. At 10000, an errand of 3600 seconds gets the start 6399 and was over at 9999.
    errand.set_starttime(
        static_cast<int32_t>(engine::Clock::UtcSeconds() - config::SecondsOf(*record) - 1));
    answer.set_missionid(errand.missionid());
    answer.set_consumevrmb(price);
    answer.set_newstarttime(errand.starttime());
}

ANSWER(GiveupHeroMissionR, GiveupHeroMissionA) {
    // Called for its refusals only. An errand whose time is up can't be given up, only completed.
    NeedRunning(player, request.missionid());
    // The heroes are free again with this, since NeedFree looks only at errands on the list.
    ErrandBoard(player).Remove(request.missionid());
    answer.set_missionid(request.missionid());
}

ANSWER(CompleteHeroMissionR, CompleteHeroMissionA) {
    // NeedRunning won't do here, as it refuses just those errands that are over.
    auto& errand = ErrandBoard(player).Need(request.missionid());
    const auto record = CfgMgr::NeedRecordById<Config::hero_mission>(request.missionid());
    if (errand.starttime() == 0 || !IsOver(errand, *record))
        throw Refusal(Msg::ERR_HeroDoingMission);
    google::protobuf::RepeatedPtrField<Msg::LootObject> told;
    Purse(player).Give(config::AwardsOf(*record), &told);
    // The answer has room for one award, so it tells of the first; an errand may also bring
    // nothing.
    if (!told.empty()) *answer.mutable_award() = told[0];
    // The errand reference must not be used after this, which is why the answer takes its id from
    // the request.
    ErrandBoard(player).Remove(request.missionid());
    Quests(player).Did(Deed::ErrandDone, {.grade = record->star()});
    answer.set_missionid(request.missionid());
}

}  // namespace server
