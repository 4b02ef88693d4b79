/*
 * Keeps the pets a player owns and the pet that goes with each formation. Fill brings both in line
 * with the login data. After that the server's answers change the pets: costs and gains go through
 * the bag, the pet is stored or removed, and its id is posted last, so that a listener who looks
 * it up finds the new state.
 */
#include "player/parts/Pets.h"

#include "config/GameConfigManager.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Bag.h"
#include "player/parts/Purchases.h"
#include "player/parts/RedDots.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Role.pb.h"

namespace player {
namespace {

using Things = google::protobuf::RepeatedPtrField<Msg::LootObject>;

void Pay(const Things& price, Msg::TObjectConsumeType type) {
    for (auto& part : price) PlayerData::instance().bag->ConsumeObject(part, type);
}

void TellOfPet(int32_t id) {
    Post(NotificationMsg::PetInfoChange, framework::EventOneInt(id));
}

// Takes any answer with a consumelist and a pet. The cost is paid and the notice posted in any
// case, but the pet is stored only while it is still owned: Set adds unknown ids and would bring
// back one that a reset has removed.
template <class Answer>
void Grow(const Answer& answer, Msg::TObjectConsumeType type) {
    Pay(answer.consumelist(), type);
    auto& pets = *PlayerData::instance().pets;
    if (pets.Owned().Has(answer.pet().id())) pets.Set(answer.pet());
    TellOfPet(answer.pet().id());
}

}  // namespace

void Pets::Fill(const Msg::GetPlayerDataA& msg) {
    // Starts with all known pets and strikes out those in the message. With 1, 2, 3 owned and 2,
    // 3, 4 sent, only 1 is left to remove. Looping over this copy lets Remove change _owned
    // meanwhile.
    auto gone = _owned;
    for (auto& pet : msg.pets()) {
        gone.Remove(pet.id());
        Set(pet);
    }
    for (auto& [id, pet] : gone) Remove(id);
    _ofFormation.Clear();
    for (int i = 0; i < msg.petformations_size(); ++i) Join(i, msg.petformations(i));
}

Kept<Msg::PetInfo> Pets::OfFormation(int32_t index) const {
    auto pet = _ofFormation.Find(index);
    if (!pet || !PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Pet))
        return nullptr;
    // Remove leaves the formation's entry in place, so the id may have no record any more; the
    // formation then has no pet.
    return _owned.Get(*pet);
}

bool Pets::CheckPetPack() const {
    auto& player = PlayerData::instance();
    auto& packs = config::GameConfigManager::instance().PetProductID;
    // The empty test comes first because packs[0] is read next.
    return !packs.empty() && player.purchases->GetIapLeftTime(packs[0]) > 0 &&
           player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_PetPack);
}

// Their talents count for all heroes.
void Pets::Set(const Msg::PetInfo& pet) {
    // A new id gets an empty slot here, which the test below tells from a known pet.
    auto& known = _owned[pet.id()];
    if (known)
        Change(known) = pet;
    else
        known = Share(pet);
    PlayerData::instance().NoteChange();
}

void Pets::Remove(int32_t id) {
    _owned.Remove(id);
    PlayerData::instance().NoteChange();
}

void Pets::Join(int32_t formationIndex, int32_t petID) {
    _ofFormation.Set(formationIndex, petID);
    PlayerData::instance().NoteChange();
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(PetUnlockA) {
    Pay(msg.consumelist(), Msg::EObjectConsumeType_PetUnlock);
    PlayerData::instance().pets->Set(msg.pet());
    TellOfPet(msg.pet().id());
}

ACCEPTED(PetUpgradeA) {
    Grow(msg, Msg::EObjectConsumeType_PetUpgrade);
}

ACCEPTED(PetStarUpA) {
    Grow(msg, Msg::EObjectConsumeType_PetStarUp);
}

ACCEPTED(PetSkillUpA) {
    Grow(msg, Msg::EObjectConsumeType_PetSkillUp);
}

ACCEPTED(PetResetA) {
    PlayerData::instance().bag->GainObjects(msg.objlist(), Msg::EObjectSourceType_PetReset);
    PlayerData::instance().pets->Remove(msg.petid());
    TellOfPet(msg.petid());
}

ACCEPTED(GetNewPetFreeA) {
    PlayerData::instance().bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_NULL);
    Change(PlayerData::instance().PlayerInfo).set_isgetnewpetfree(true);
}

}  // namespace player
