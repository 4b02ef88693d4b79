/*
 * Finds a player's heroes and pets, checks a line-up that he asks for and keeps it. The formation
 * is stored by its index in formationmap, and its pet at the same index in petformations.
 * KeepLineUp checks nothing itself, so NeedLineUp has to come first.
 */
#include "server/LineUp.h"

#include <algorithm>
#include <set>
#include <utility>

#include "config/HeroBook.h"
#include "proto/Maps.h"
#include "server/PracticeServer.h"
#include "server/Refusal.h"

namespace server {
namespace {

constexpr int KPlaces = 9;

}  // namespace

const Msg::HeroInfo* FindHero(const Player& player, int64_t id) {
    for (auto& hero : player.heroes.herolist())
        if (hero.id() == id) return &hero;
    return nullptr;
}

Msg::HeroInfo* FindHero(Player& player, int64_t id) {
    // as_const selects the const overload; without it this one would call itself forever. Casting
    // const away is allowed because the player came in as not const.
    return const_cast<Msg::HeroInfo*>(FindHero(std::as_const(player), id));
}

Msg::HeroInfo& NeedHero(Player& player, int64_t id) {
    auto hero = FindHero(player, id);
    if (!hero) throw Refusal(Msg::ERR_HeroID);
    return *hero;
}

void NeedLineUp(const Player& player, const Msg::FormationInfo& formation, int32_t petID) {
    std::set<int64_t> units;
    std::set<int32_t> places, kinds;
    for (auto& unit : formation.formation()) {
        const auto hero = FindHero(player, unit.key());
        if (unit.key() != KRoleUnit && !hero) throw Refusal(Msg::ERR_HeroID);
        // A failed insert reveals the repetition. Kinds are compared by book id, so two copies of
        // one hero are refused although their own ids differ.
        if (!units.insert(unit.key()).second ||
            (hero && !kinds.insert(config::BookIdOf(hero->staticid())).second))
            throw Refusal(Msg::ERR_FormationHeroRepeated);
        if (unit.value() < 1 || unit.value() > KPlaces || !places.insert(unit.value()).second)
            throw Refusal(Msg::ERR_FormationHeroPostionError);
    }
    auto& levels = player.connection->server.settings.formationunlocklevel();
    // Each level in the settings that the player has reached opens one place: with 1, 1, 10 and
    // 20, a player of level 12 has room for 3 heroes.
    const auto room =
        std::ranges::count_if(levels, [&](int32_t level) { return level <= player.info.level(); });
    // Erasing tells whether the player's own unit was there and also takes it out of the count, so
    // it uses up no room.
    if (!units.erase(KRoleUnit) || formation.index() < 0 || formation.index() > KLadderTeam)
        throw Refusal(Msg::ERR_LogicErr);
    if (std::ssize(units) > room) throw Refusal(Msg::ERR_BattleHeroMaxNum);
    NeedPet(player, petID);
}

void NeedPet(const Player& player, int32_t petID) {
    if (petID != 0 &&
        std::ranges::none_of(player.data.pets(), [&](auto& pet) { return pet.id() == petID; }))
        throw Refusal(Msg::ERR_LogicErr);
}

const Msg::PetInfo* PetOf(const Player& player, int32_t formation) {
    auto& pets = player.data.petformations();
    if (formation < 0 || formation >= pets.size()) return nullptr;
    for (auto& pet : player.data.pets())
        if (pet.id() == pets[formation]) return &pet;
    return nullptr;
}

void KeepLineUp(Player& player, const Msg::FormationInfo& formation, int32_t petID) {
    *proto::EntryFor(player.data.mutable_formationmap(), formation.index())->mutable_value() =
        formation;
    // The list grows with zeros, meaning no pet, up to the index: with 2 entries and index 4,
    // three are added before the last is set.
    auto& pets = *player.data.mutable_petformations();
    while (pets.size() <= formation.index()) pets.Add(0);
    pets.Set(formation.index(), petID);
}

}  // namespace server
