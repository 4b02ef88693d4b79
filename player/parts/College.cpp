#include "player/parts/College.h"

#include <algorithm>
#include <set>

#include "config/LuaFunc.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Records.pb.h"

using config::LuaFunc;

namespace player {
namespace {

constexpr size_t KTopHeroes = 5;

}  // namespace

void College::Fill(const Msg::GetPlayerDataA& msg) {
    HeroIDInCollege = proto::ToMap(msg.heroidincollege());
    CollegeBlockLastAt = proto::ToMap(msg.collegeblocktimestamps());
}

bool College::sortHeroForColloge(const HeroData& hd1, const HeroData& hd2) {
    auto &one = *hd1.HeroInfo(), &other = *hd2.HeroInfo();
    if (one.level() != other.level()) return one.level() > other.level();
    if (one.tier() != other.tier()) return one.tier() > other.tier();
    if (hd1.Star() != hd2.Star()) return hd1.Star() > hd2.Star();
    return one.id() > other.id();
}

void College::RefreshHeroesCollege() {
    auto& player = PlayerData::instance();
    _heroesTop5.clear();
    for (auto& [id, hero] : player.HeroesList) _heroesTop5.push_back(hero);
    auto last = _heroesTop5.begin() + std::min(KTopHeroes, _heroesTop5.size());
    std::partial_sort(_heroesTop5.begin(), last, _heroesTop5.end(),
                      [](auto& one, auto& other) { return sortHeroForColloge(*one, *other); });
    _heroesTop5.erase(last, _heroesTop5.end());
    if (!_heroesTop5.empty()) {
        _heroCollegeLevel = _heroesTop5.back()->HeroInfo()->level();
        _heroCollegeTier = _heroesTop5.back()->HeroInfo()->tier();
    }
    // Talents follow the tier: who leaves has his own again.
    for (auto& hero : _heroesTop5)
        if (HeroIDInCollege.Remove(hero->DyncID())) hero->CalcTalentSkillProperty();
    for (auto [id, block] : HeroIDInCollege)
        if (auto hero = player.GetHeroByID(id)) hero->CalcTalentSkillProperty();
}

int32_t College::GetCollegeBlockCD(int32_t index) const {
    auto lastAt = CollegeBlockLastAt.Find(index);
    if (!lastAt) return 0;
    return PlayerData::instance().serverTime->LeftUntil(int64_t{*lastAt} +
                                                        LuaFunc::instance().KCollegeBlockCD);
}

bool College::CheckHeroCollege() const {
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroCollege)) return false;
    std::set<int32_t> taken;
    for (auto [id, block] : HeroIDInCollege) taken.insert(block);
    for (auto [block, lastAt] : CollegeBlockLastAt)
        if ((lastAt == 0 || GetCollegeBlockCD(block) < 0) && !taken.contains(block)) return true;
    return player.PlayerInfo->collegemoney() >=
           LuaFunc::instance().GetCollegeMoneyConsume(CollegeUnlockBlockNum() + 1);
}

}  // namespace player
