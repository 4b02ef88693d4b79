/*
 * Ranks the player's heroes and lets the first config::KBestHeroes of them count as teachers. The
 * ranking is worked out anew from the hero list at each call, so it needs no upkeep when heroes
 * change. InFights reads the weakest teacher from it and returns a changed copy, so the stored
 * hero keeps his own level and tier.
 */
#include "server/Studies.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "config/BestHeroes.h"
#include "config/HeroBook.h"
#include "config/HeroLimits.h"
#include "proto/Maps.h"

namespace server {
namespace {

std::vector<config::HeroRank> TeachersOf(const Player& player) {
    std::vector<config::HeroRank> ranks;
    for (auto& hero : player.heroes.herolist())
        ranks.push_back({hero.level(), hero.tier(), config::StarOf(hero.staticid()), hero.id()});
    // Descending, so that the weakest teacher ends up last, where InFights takes him with back().
    std::ranges::sort(ranks, std::greater());
    if (std::ssize(ranks) > config::KBestHeroes) ranks.resize(config::KBestHeroes);
    return ranks;
}

}  // namespace

bool Teaches(const Player& player, int64_t hero) {
    return std::ranges::count(TeachersOf(player), hero, &config::HeroRank::id) > 0;
}

Msg::HeroInfo InFights(const Player& player, const Msg::HeroInfo& hero) {
    Msg::HeroInfo student = hero;
    if (!proto::EntryOf(player.data.heroidincollege(), hero.id())) return student;
    // Needs at least one hero in the player's list, as back() of an empty vector is undefined.
    const auto teacher = TeachersOf(player).back();
    const int32_t star = config::StarOf(hero.staticid());
    // The teacher's level replaces the hero's own, but no further than the hero's own star allows.
    student.set_level(
        std::min(teacher.level, config::MostLevel(config::LuaFunc::instance().KMaxHeroTier, star)));
    student.set_tier(std::min(teacher.tier, config::MostTier(star)));
    return student;
}

Msg::HeroInfo LeaderOf(const Player& player) {
    constexpr int32_t KStarsOfAnArmour = 100;
    Msg::HeroInfo leader;
    // Armour 12 with 3 stars becomes 1203.
    leader.set_staticid(player.info.armorid() * KStarsOfAnArmour + player.info.star());
    leader.set_level(player.info.level());
    return leader;
}

}  // namespace server
