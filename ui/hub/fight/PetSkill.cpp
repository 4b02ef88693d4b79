/*
 * Draws the fighting pet's picture and a ring that follows its energy frame by frame, and turns a
 * tap into a cast or an information form. ShowPet is the drawing step, run again whenever the part
 * is enabled. The drawing, the ring and the tap each ask the fight for the pet anew, so a change
 * of pet needs no bookkeeping here. Only the opened form is remembered, so that it goes away with
 * the button.
 */
#include "ui/hub/fight/PetSkill.h"

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "config/tables/pet.pb.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Pets.h"
#include "proto/Records.pb.h"
#include "ui/hub/Mirrored.h"
#include "ui/pets/PetSkillInfoUI.h"

namespace ui {

using namespace engine;
using battle::FightManager;
using framework::Fill;
using framework::UIManager;
using framework::XConsts;

COMPONENT(PetSkill) {}

namespace {

constexpr float KFullEnergy = 100;
// In the campaign it stands beside the player's skill, elsewhere in its place.
constexpr Vec2 KBesideSkill{-380, 434}, KAlone{-164, 454};

// Null when the left side has no pet, so each caller checks it.
battle::Pet* CurPet() {
    return FightManager::instance().left.CurPet();
}

// Some fights have another one than the team in use.
Msg::PetInfo InfoOf(const battle::Pet& pet) {
    // The record's id holds pet and star together: 1203 is pet 12 with star 3.
    const int32_t record = pet.RecordPet->id(), id = record / 100;
    const auto owned = player::PlayerData::instance().pets->Owned().Get(id);
    // Starts from a copy of the player's own entry, or a blank one, and then lets the values of
    // the pet in the fight win.
    Msg::PetInfo info = owned ? *owned : Msg::PetInfo();
    info.set_id(id);
    info.set_star(record % 100);
    info.set_level(pet.Level);
    return info;
}

}  // namespace

void PetSkill::OnCreate() {
    OnClick("Dial", &PetSkill::CastOrTell);
    Draw(&PetSkill::ShowPet);
}

void PetSkill::OnDisable() {
    if (_info && _info->Host().IsShown()) _info->CloseUIForm();
}

// Nobody has noted how a pet's energy rose: in a fight that is watched again it has no ring.
void PetSkill::ShowPet() {
    const bool isWatched = FightManager::instance().fs == player::FightState::Replay;
    const auto pet = isWatched ? nullptr : CurPet();
    Fill(this).Shown("Dial", pet);
    if (!pet) return;
    const bool isCampaign = FightManager::instance().fs == player::FightState::CampaignFightingBoss;
    Need<Mirrored>("")->SetHome(isCampaign ? KBesideSkill : KAlone);
    Fill(this).Picture("Dial/Icon", XConsts::KAtlasHeroIcon, pet->RecordPet->image());
}

void PetSkill::OnUpdate() {
    if (auto pet = CurPet())
        Need<Image>("Dial/Ring")->SetFilled(pet->currentEnergy() / KFullEnergy);
}

void PetSkill::CastOrTell() {
    const auto pet = CurPet();
    if (!pet) return;
    // Anything below 100 counts as not ready: at 99.5 the tap still explains the skill.
    if (pet->currentEnergy() < KFullEnergy) {
        _info = UIManager::instance().Show<PetSkillInfoUI>();
        return _info->SetPetDes(InfoOf(*pet), &Host());
    }
    // The cast waits for the end of the step, and the pet is tested again because it may be gone
    // by then.
    FightManager::instance().steps.AtEnd([pet = Ref(pet)] {
        if (pet) pet->CastPetSkill();
    });
}

}  // namespace ui
