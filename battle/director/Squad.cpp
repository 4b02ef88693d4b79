/*
 * Builds the player's side of a battle from the current formation and makes it ready again for
 * further fights. Create fills the left side from the player's data; the methods for placing,
 * healing and energy then work on whatever units stand there. PlaceAt moves the lead, puts
 * everybody on his feet and only then warps each unit to its own place on the grid.
 */
#include "battle/director/Squad.h"

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pets.h"
#include "player/units/HeroData.h"

namespace battle {

using player::PlayerData;

void Squad::Create(const Spot& spot) {
    const auto& player = PlayerData::instance();
    const auto formation = player.formations->CurrentFormation();
    // The formation lists the role under id 0. Without a formation, or without him in it, he takes
    // place 5.
    const auto role = formation ? formation->Find(0) : nullptr;
    _battle.left.CreateProtagonist(player.RoleHero, role ? *role : 5, spot);
    _battle.left.currentAura = player.GetCurrentActiveAura();
    // The role is there by now even without a formation; heroes and pet need one.
    if (!formation) return;
    for (auto& [id, location] : *formation)
        if (auto hero = player.HeroesList().Find(id)) _battle.left.CreateHero(*hero, location);
    if (auto pet = player.pets->OfFormation(player.CurrentFormationIndex()))
        _battle.left.CreatePet(*pet);
}

void Squad::PlaceAt(const Spot& spot) {
    _battle.left.lead.ResetEmptyAgent(spot);
    PutOnItsFeet();
    for (auto hero : _battle.left.Units())
        hero->walking.Warp(GetPosByFormation(hero->CurLocation, GridOf::Squad, spot), spot.yaw);
    if (auto pet = _battle.left.CurPet()) pet->Warp(spot.position);
}

void Squad::PutOnItsFeet() {
    _battle.allOwnUnitsDead = false;
    for (auto hero : _battle.left.Units()) {
        hero->targets.Clear();
        hero->life.ResetAnimationToIdle(true);
        if (hero->life.isDead()) hero->life.SetDead(false);
        hero->health.ReviveNow();  // or he would lie on, and stand up hurt
        hero->health.RevertHeroHp();
        if (hero->walking.IsFree()) hero->walking.ClearPath();
    }
}

void Squad::SetEnergy(int32_t energy) {
    for (auto hero : _battle.left.Units()) hero->energy.SetCurPower(energy);
    if (auto pet = _battle.left.CurPet()) pet->SetCurrentEnergy(0);
}

// Reads the formation and not the units in battle, so it doesn't depend on Create.
float Squad::Fighting() const {
    const auto& player = PlayerData::instance();
    return player.formations->GetTeamFighting(player.CurrentFormationIndex());
}

}  // namespace battle
