/*
 * Chooses heroes from the table and adds them to a player. HeroesWith filters the table, and OneOf
 * draws from what it finds. Recruit then gives the hero an id, enters him in the book and tells
 * the quests. It does not check for room: a caller that minds the limit calls NeedRoomForHeroes
 * first.
 */
#include "server/Recruits.h"

#include <algorithm>

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "server/Dismissal.h"
#include "server/Quests.h"
#include "server/Refusal.h"

namespace server {
namespace {

constexpr int32_t KFirstHero = 100000;  // smaller ids are those of the player's own unit

}  // namespace

int32_t OneOf(const std::vector<int32_t>& heroes) {
    // An empty list has nothing to draw from, so a filter that fits nobody ends in a Refusal.
    if (heroes.empty()) throw Refusal(Msg::ERR_StaticDataHero);
    return heroes[engine::Random::Below(static_cast<int>(heroes.size()))];
}

std::vector<int32_t> HeroesWith(int32_t star, int32_t camp, int32_t classes) {
    std::vector<int32_t> fitting;
    const auto heroes = config::CfgMgr::GetTable<Config::heroes>();
    for (auto& hero : heroes->records())
        if (hero.id() >= KFirstHero && hero.star() == star && (camp == 0 || hero.camp() == camp) &&
            (classes == 0 || hero.classes() == classes))
            fitting.push_back(hero.id());
    return fitting;
}

int32_t SomeHero(int32_t star, int32_t camp, int32_t classes) {
    return OneOf(HeroesWith(star, camp, classes));
}

int32_t SomeLegend(int32_t star) {
    auto heroes = HeroesWith(star);
    // Only star narrows the list before this; camp and class stay open.
    std::erase_if(heroes, [](int32_t id) { return !config::IsLegend(id); });
    return OneOf(heroes);
}

bool IsInBook(const Player& player, int32_t staticID) {
    return proto::EntryOf(player.heroes.herobookinfo(), config::BookIdOf(staticID)) != nullptr;
}

Msg::HeroInfo Recruit(Player& player, int32_t staticID, int32_t level, Counts counts) {
    auto record = config::CfgMgr::NeedRecordById<Config::heroes>(staticID);
    auto& heroes = player.heroes;
    // The new id lies above lastGone as well as above all heroes present: with heroes 4 and 7 and
    // lastGone 9 it is 10. Looking at the list alone would give 8, an id at or below lastGone.
    int64_t last = lastGone(player).value();
    for (auto& hero : heroes.herolist()) last = std::max(last, hero.id());
    auto& hero = *heroes.add_herolist();
    hero.set_id(last + 1);
    hero.set_staticid(staticID);
    hero.set_level(std::max(1, level));

    EnterBook(player, *record);
    // Counts::AllButAchievements goes out as a deed of its own, and None tells the quests nothing.
    if (counts != Counts::None)
        Quests(player).Did(counts == Counts::All ? Deed::HeroJoined : Deed::HeroJoinedFromColossus,
                           {.grade = record->star(), .camp = record->camp()});
    // The caller gets a copy; changing it does not change the player's hero.
    return hero;
}

void EnterBook(Player& player, const Config::heroes_Record& hero) {
    const int32_t id = config::BookIdOf(hero.id());
    auto page = proto::EntryFor(player.heroes.mutable_herobookinfo(), id)->mutable_value();
    page->set_herobookid(id);
    // Keeps the highest star, so a lesser hero with the same book id does not lower the page.
    page->set_curtopstar(std::max(page->curtopstar(), hero.star()));
}

void NeedRoomForHeroes(const Player& player, int64_t count) {
    auto& script = config::LuaFunc::instance();
    const int64_t room = script.KHeroBagMaxNum +
                         int64_t{script.KBuyHeroBagNumEach} * player.info.boughtbagtimes() +
                         engine::ShownAt(script.KVipHeroBagAddition, player.info.viplevel());
    // Filling the last place is allowed: with room for 100 and 98 present, 2 more pass and 3 are
    // refused.
    if (player.heroes.herolist_size() + count > room) throw Refusal(Msg::ERR_HeroBagMaxNum);
}

}  // namespace server
