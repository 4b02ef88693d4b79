/*
 * Brings the left side of the battle in line with the player's formation, models, pet, armour and
 * title. A changed model only leaves an id in _looksAnew; the handlers for pet, armour and title
 * deal with theirs directly. At each step Watch looks for a changed formation or waiting ids and,
 * in two states of the campaign, puts Apply at the step's end. Apply follows the formation first
 * and the models after it, and both replace units through Renew.
 */
#include "battle/director/SquadChanges.h"

#include "battle/director/CopyManager.h"
#include "battle/pets/Pet.h"
#include "config/tables/pet.pb.h"
#include "framework/UINotificationCenter.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pets.h"
#include "proto/Records.pb.h"

namespace battle {

using framework::NotificationMsg;
using player::FightState;
using player::PlayerData;

SquadChanges::SquadChanges(CopyManager& director) : _battle(director.battle) {
    auto& center = framework::UINotificationCenter::Instance();
    center.AddEventHandler(NotificationMsg::HeroModelChange, this,
                           &SquadChanges::OnHeroModelChange);
    center.AddEventHandler(NotificationMsg::PetInfoChange, this, &SquadChanges::OnPetInfoChange);
    center.AddEventHandler(NotificationMsg::RoleHeroArmorChange, this,
                           &SquadChanges::OnRoleHeroArmorChange);
    center.AddEventHandler(NotificationMsg::TitleChange, this, &SquadChanges::OnTitleChange);
    engine::Routines::Start(this, Watch());
}

engine::Routine SquadChanges::Watch() {
    while (true) {
        co_await _battle.steps.Next();
        // Looking doesn't use the change up: the ids stay in the set, so what comes in another
        // state waits until one of the two below returns.
        const bool hasChanged =
            PlayerData::instance().formations->FormationChanged || !_looksAnew.empty();
        const bool mayFollow = _battle.fs == FightState::CampaignFightingMobs ||
                               _battle.fs == FightState::CampaignBossCloseUp;
        // Apply destroys and creates units, so it is left for the end of the step and not done in
        // its middle.
        if (hasChanged && mayFollow) _battle.steps.AtEnd([this] { Apply(); });
    }
}

void SquadChanges::Apply() {
    if (PlayerData::instance().formations->TakeChange()) FollowFormation();
    // Runs even if the formation is the same, since a waiting id alone can have led here.
    FollowModels();
}

void SquadChanges::FollowFormation() {
    auto& player = PlayerData::instance();
    const auto formation = player.formations->CurrentFormation();
    if (!formation) return;
    auto& squad = _battle.left;
    // Whoever has left the formation goes before the others are placed. The role stays even if the
    // formation doesn't list him.
    for (auto unit : Heroes(squad.Units()))
        if (!formation->Has(unit->DyncID()) && !unit->IsRole()) Dismiss(*unit);
    for (auto& [id, location] : *formation) {
        // A unit that is already there only gets its new place number; one that isn't is made from
        // the player's data.
        if (auto unit = squad.Unit(id))
            unit->CurLocation = location;
        else
            Renew(id, location);
    }
    squad.currentAura = player.GetCurrentActiveAura();
    const auto pet = player.pets->OfFormation(player.CurrentFormationIndex());
    pet ? FollowPet(*pet) : squad.DestroyPet();
}

// Only another one begins without energy.
void SquadChanges::FollowPet(const Msg::PetInfo& info) {
    // A pet's row number is its id times 100 plus its stars: id 12 with 3 stars gives 1203. If the
    // row is the same, only the level is taken over; another id or another star makes a new pet.
    const auto pet = _battle.left.CurPet();
    if (pet && pet->RecordPet->id() == info.id() * 100 + info.star())
        pet->Level = info.level();
    else
        _battle.left.CreatePet(info);
}

void SquadChanges::FollowModels() {
    // The exchange empties the set before the first unit is renewed, so the loop runs over a set
    // of its own. Ids without a unit in the squad are dropped.
    for (int64_t id : std::exchange(_looksAnew, {}))
        if (auto unit = _battle.left.Unit(id)) Renew(id, unit->CurLocation);
}

// One whom the player no longer has stays away.
void SquadChanges::Renew(int64_t id, int32_t location) {
    auto& player = PlayerData::instance();
    auto& squad = _battle.left;
    const auto spot = squad.lead.Where();
    // The location was passed by value, so it outlives the old unit from which FollowModels has
    // read it.
    if (auto old = squad.Unit(id)) Dismiss(*old);
    if (id == 0)
        squad.CreateProtagonist(player.RoleHero, location, spot);
    else if (auto hero = player.HeroesList().Find(id))
        squad.CreateHero(*hero, location);
}

void SquadChanges::Dismiss(Hero& unit) {
    // Has to come before Destroy, while the unit still exists.
    unit.targets.ClearAggroOnSelf();
    _battle.left.Destroy(unit);
}

// ---- what screens tell

void SquadChanges::OnHeroModelChange(const framework::Event& event) {
    if (auto hero = event.As<framework::EventOneLong>()) _looksAnew.insert(hero->one);
}

void SquadChanges::OnPetInfoChange(const framework::Event& event) {
    const auto changed = event.As<framework::EventOneInt>();
    const auto pet = _battle.left.CurPet();
    // Dividing by 100 takes the stars off the row number: 1203 becomes 12, which is compared with
    // the id in the event. News of a pet that isn't in the battle is ignored.
    if (!changed || !pet || pet->RecordPet->id() / 100 != changed->one) return;
    const auto info = PlayerData::instance().pets->Owned().Get(changed->one);
    if (info) _battle.steps.AtEnd([this, info] { FollowPet(*info); });
}

// A screen tells it also when an armour is only tried on.
void SquadChanges::OnRoleHeroArmorChange() {
    auto role = _battle.left.GetRoleHero();
    // Skills are loaded again only if the role's static id differs from the one in talentsOf;
    // otherwise the event changes nothing here.
    if (role && role->talentsOf != role->baseData->StaticID()) role->casting.ReloadSkill();
}

void SquadChanges::OnTitleChange() {
    if (auto role = _battle.left.GetRoleHero())
        role->hat.View().SetRoleTitleShow(PlayerData::instance().GetShowTitleID());
}

}  // namespace battle
