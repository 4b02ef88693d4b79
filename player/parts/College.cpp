/*
 * Keeps which hero sits on which college block and works out the level and tier the seated heroes
 * share. The results are cached: the getters go through UpToDate, which looks for the best heroes
 * again only when the player's change counter has moved. Seats and cooldowns come whole from the
 * server, at login and with its answers.
 */
#include "player/parts/College.h"

#include <algorithm>
#include <set>

#include "config/BestHeroes.h"
#include "config/LuaFunc.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Records.pb.h"

using config::LuaFunc;

namespace player {
namespace {

// The figures UpToDate compares heroes by.
config::HeroRank RankOf(const HeroData& hero) {
    auto& info = *hero.HeroInfo();
    return {info.level(), info.tier(), hero.Star(), info.id()};
}

}  // namespace

void College::Fill(const Msg::GetPlayerDataA& msg) {
    SetHeroIDInCollege(proto::ToMap(msg.heroidincollege()));
    CollegeBlockLastAt = proto::ToMap(msg.collegeblocktimestamps());
}

void College::SetHeroIDInCollege(Formation seats) {
    _seats = std::move(seats);
    // Makes the next getter run UpToDate in full, so a best hero among the new seats is taken out
    // again.
    PlayerData::instance().NoteChange();
}

void College::LeaveCollege(int64_t heroID) {
    _seats.Remove(heroID);
}

const College& College::UpToDate() const {
    auto& player = PlayerData::instance();
    // exchange stores the present counter and hands back the previous one; if they are equal, the
    // cache still holds. _lookedAt starts at -1.
    if (std::exchange(_lookedAt, player.Changes()) == player.Changes()) return *this;
    _heroesTop5.clear();
    for (auto& [id, hero] : player.HeroesList()) _heroesTop5.push_back(hero);
    // With fewer heroes than KBestHeroes all are ranked, so the range never runs past the end.
    auto last = _heroesTop5.begin() + std::min<size_t>(config::KBestHeroes, _heroesTop5.size());
    std::partial_sort(_heroesTop5.begin(), last, _heroesTop5.end(),
                      [](auto& one, auto& other) { return RankOf(*one) > RankOf(*other); });
    _heroesTop5.erase(last, _heroesTop5.end());
    for (auto& hero : _heroesTop5) _seats.Remove(hero->DyncID());
    // After the sort the last one is the weakest: for levels 90, 80, 75, 70 and 60 the college
    // level is 60. With no heroes back() would be invalid, so the old values stay.
    if (!_heroesTop5.empty()) {
        _heroCollegeLevel = _heroesTop5.back()->HeroInfo()->level();
        _heroCollegeTier = _heroesTop5.back()->HeroInfo()->tier();
    }
    return *this;
}

int32_t College::GetCollegeBlockCD(int32_t index) const {
    auto lastAt = CollegeBlockLastAt.Find(index);
    // A block that isn't unlocked has no cooldown to report.
    if (!lastAt) return 0;
    return PlayerData::instance().serverTime->LeftUntil(int64_t{*lastAt} +
                                                        LuaFunc::instance().KCollegeBlockCD);
}

bool College::CheckHeroCollege() const {
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroCollege)) return false;
    std::set<int32_t> taken;
    // Read through the getter, so seats the best heroes have just left count as free.
    for (auto [id, block] : HeroIDInCollege()) taken.insert(block);
    for (auto [block, lastAt] : CollegeBlockLastAt)
        if ((lastAt == 0 || GetCollegeBlockCD(block) < 0) && !taken.contains(block)) return true;
    // Otherwise the dot shows if the next block is affordable: with 4 unlocked, the price of block
    // 5 counts.
    return CollegeUnlockBlockNum() < LuaFunc::instance().KCollegeBlockMaxNum &&
           player.PlayerInfo->collegemoney() >=
               LuaFunc::instance().GetCollegeMoneyConsume(CollegeUnlockBlockNum() + 1);
}

// ---------------------------------------------------------------- what the server has granted

ACCEPTED(SetCollegeHeroA) {
    auto& college = *PlayerData::instance().college;
    college.SetHeroIDInCollege(proto::ToMap(msg.heroidincollege()));
    college.CollegeBlockLastAt = proto::ToMap(msg.collegeblocktimestamps());
}

ACCEPTED(OpenCollegeBlockA) {
    auto& player = PlayerData::instance();
    player.college->CollegeBlockLastAt = proto::ToMap(msg.collegeblocktimestamps());
    // College money comes as the new balance and is set, while consumevrmb is the amount spent and
    // is deducted.
    Change(player.PlayerInfo).set_collegemoney(msg.collegemoney());
    if (msg.consumevrmb() > 0)
        player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_CollegeUnlockBlock);
}

}  // namespace player
