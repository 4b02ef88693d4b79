/*
 * Keeps a player's errands by changing the list in his own data, so each change here is at once
 * part of his record. BeginDay swaps the errands that may go and then fits their number to the
 * day's size, while Draw may go beyond that size. New errands come from Offered, which filters the
 * table, and are picked from it by lot.
 */
#include "server/ErrandBoard.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "server/Refusal.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

constexpr int KMostBoards = 2;    // scrolls fill the board up to so many times a day's
constexpr int KHeroicGrades = 2;  // heroic scrolls bring one of the best

// A start time other than 0 marks an errand as taken, whether it still runs or is over, so it
// keeps its place.
bool IsReplaceable(const Msg::HeroMission& errand) {
    return errand.starttime() == 0 && !errand.islocked();
}

int32_t TopStar(const Player& player) {
    // From 1 on, so that a player without heroes is still offered the errands for one star.
    int32_t top = 1;
    for (auto& hero : player.heroes.herolist())
        if (const auto record = CfgMgr::GetRecordById<Config::heroes>(hero.staticid()))
            top = std::max(top, record->star());
    return top;
}

}  // namespace

ErrandBoard::ErrandBoard(Player& player)
    : _player(player), _errands(*player.data.mutable_heromissionlist()) {}

int ErrandBoard::SizeOfDay() const {
    auto& script = LuaFunc::instance();
    return script.KHeroMissionRefreshNum +
           engine::ShownAt(script.KVipHeroMissionAddition, _player.info.viplevel());
}

// Those that somebody of his could run and that aren't on the board.
std::vector<int32_t> ErrandBoard::Offered(int32_t leastGrade) const {
    std::vector<int32_t> offered;
    const int32_t star = TopStar(_player);
    const auto table = CfgMgr::GetTable<Config::hero_mission>();
    for (auto& record : table->records())
        if (record.hero_star() <= star && record.star() >= leastGrade &&
            std::ranges::none_of(_errands,
                                 [&](auto& held) { return held.missionid() == record.id(); }))
            offered.push_back(record.id());
    return offered;
}

bool ErrandBoard::Add(std::vector<int32_t> from) {
    // An empty offer adds nothing; the false ends the filling in BeginDay and makes Draw refuse.
    if (from.empty()) return false;
    _errands.Add()->set_missionid(from[engine::Random::Below(static_cast<int>(from.size()))]);
    return true;
}

void ErrandBoard::BeginDay() {
    Replace();
    while (_errands.size() > SizeOfDay()) {
        // With 8 errands, a day's size of 5 and 6 of them running or locked, two go and the other
        // 6 stay.
        const auto extra = std::ranges::find_if(_errands, IsReplaceable);
        if (extra == _errands.end()) return;
        _errands.erase(extra);
    }
    while (_errands.size() < SizeOfDay() && Add(Offered())) continue;
}

int ErrandBoard::CountReplaceable() const {
    return static_cast<int>(std::ranges::count_if(_errands, IsReplaceable));
}

// Old ones come back only when there aren't enough others.
void ErrandBoard::Replace() {
    for (auto& errand : _errands) {
        if (!IsReplaceable(errand)) continue;
        // Asked anew for each errand, because the swap before has changed the board. The errand's
        // own id is still held, so it can't draw itself.
        const auto others = Offered();
        if (others.empty()) return;
        errand.set_missionid(others[engine::Random::Below(static_cast<int>(others.size()))]);
    }
}

const Msg::HeroMission& ErrandBoard::Draw(Msg::THeroMissionScrollType scroll) {
    // With a day's size of 5 the board takes scrolls up to 10 errands.
    if (_errands.size() >= KMostBoards * SizeOfDay()) throw Refusal(Msg::ERR_HeroMissionMaxNum);
    auto offered = Offered();
    if (scroll == Msg::EHeroMissionScrollType_Heroic && !offered.empty()) {
        int32_t best = 0;
        for (int32_t id : offered)
            best = std::max(best, CfgMgr::NeedRecordById<Config::hero_mission>(id)->star());
        // If the best grade on offer is 5, the least is 5 + 1 - 2 = 4, so grades 4 and 5 remain.
        // The best itself always passes, so this can't empty the offer.
        offered = Offered(best + 1 - KHeroicGrades);
    }
    // A table with nothing left to offer is refused with the same code as a full board.
    if (!Add(offered)) throw Refusal(Msg::ERR_HeroMissionMaxNum);
    return _errands[_errands.size() - 1];
}

Msg::HeroMission& ErrandBoard::Need(int32_t id) {
    for (auto& errand : _errands)
        if (errand.missionid() == id) return errand;
    throw Refusal(Msg::ERR_HeroMissionData);
}

void ErrandBoard::Remove(int32_t id) {
    const auto gone = std::ranges::find(_errands, id, &Msg::HeroMission::missionid);
    if (gone != _errands.end()) _errands.erase(gone);
}

}  // namespace server
