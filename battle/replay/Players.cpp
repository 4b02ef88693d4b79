/*
 * Turns the units of a side into the player info that a replay holds, and such info back into
 * units on a side. PlayerOf writes places by unit id, with the role under KRole and the heroes in
 * a list of their own; Stage reads them the same way for both sides, so both directions must agree
 * on these ids.
 */
#include "battle/replay/Players.h"

#include <set>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "config/tables/pet.pb.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Records.pb.h"
#include "proto/Replay.pb.h"

namespace battle {

void AddUnit(Side& side, const player::HeroRef& unit, int32_t location, const Spot& spot) {
    const bool isRole = unit->IsRoleHero();
    if (side.where == BattleSide::Right)
        side.CreateOpponent(unit, isRole ? THeroType::PVPRole : THeroType::PVPHero, location, spot);
    else if (isRole)
        side.CreateProtagonist(unit, location, spot);
    else
        side.CreateHero(unit, location);
}

namespace {

constexpr int64_t KRole = 0;  // its id in a formation

// None for an id that is in the formation but not among the player's heroes; StageOne then leaves
// it out.
player::HeroRef UnitOf(const Msg::PVPPlayerInfo& player, int64_t id) {
    if (id == KRole) return std::make_shared<player::HeroData>(player, nullptr);
    for (auto& hero : player.herolist())
        if (hero.id() == id)
            return player::ShownHero(hero.staticid(), hero.tier(), hero.level(), id);
    return nullptr;
}

void StageOne(Side& side, const Msg::PVPPlayerInfo& player, const Spot& spot) {
    constexpr int32_t KPlaces = 9;
    std::set<int32_t> taken;
    for (auto [id, location] : proto::ToMap(player.pvpformation())) {
        const auto unit = UnitOf(player, id);
        if (!unit || !unit->Record() || location < 1 || location > KPlaces) continue;
        // Tested last, so that a unit left out above takes no place; of two on the same place the
        // first one read stays.
        if (taken.insert(location).second) AddUnit(side, unit, location, spot);
    }
    Msg::PetInfo pet;
    // Number and star share one value: 1203 is pet 12 with star 3.
    pet.set_id(player.petid() / 100);
    pet.set_star(player.petid() % 100);
    side.CreatePet(pet);
}

}  // namespace

Msg::PVPPlayerInfo PlayerOf(const Side& side) {
    Msg::PVPPlayerInfo player;
    for (auto unit : side.Units()) {
        const auto& data = *unit->baseData;
        const int64_t id = unit->IsRole() ? KRole : data.DyncID();
        proto::EntryFor(player.mutable_pvpformation(), id)->set_value(unit->CurLocation);
        // The role's figures stand in the player info itself, so it gets no entry in the list.
        if (unit->IsRole()) {
            player.set_armorid(data.ArmorID());
            player.set_star(data.Star());
            continue;
        }
        auto& hero = *player.add_herolist();
        hero.set_id(id);
        hero.set_staticid(data.StaticID());
        hero.set_level(data.Level());
    }
    if (auto pet = side.CurPet()) player.set_petid(pet->RecordPet->id());
    return player;
}

void Stage(FightManager& fight, const Msg::PVPPlayerInfo& leftPlayer, const Spot& left,
           const Msg::PVPPlayerInfo& rightPlayer, const Spot& right) {
    fight.left.lead.ResetEmptyAgent(left);
    StageOne(fight.left, leftPlayer, left);
    StageOne(fight.right, rightPlayer, right);
    // Only now are the units there to choose from: a left side that still has no refHero takes its
    // first unit, and an empty one stays without.
    if (!fight.left.refHero() && !fight.left.Units().empty())
        fight.left.SetRefHero(fight.left.Units().front());
}

}  // namespace battle
