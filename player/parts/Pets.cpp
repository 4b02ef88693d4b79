// What becomes of pets: it concerns their records, the bag, and what their talents give all heroes.
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "proto/Player.pb.h"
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

template <class Answer>
void Grow(const Answer& answer, Msg::TObjectConsumeType type) {
    Pay(answer.consumelist(), type);
    auto& formations = *PlayerData::instance().formations;
    if (formations.Pets().Has(answer.pet().id())) formations.SetPet(answer.pet());
    TellOfPet(answer.pet().id());
}

}  // namespace

ACCEPTED(PetUnlockA) {
    Pay(msg.consumelist(), Msg::EObjectConsumeType_PetUnlock);
    PlayerData::instance().formations->SetPet(msg.pet());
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
    PlayerData::instance().formations->RemovePet(msg.petid());
    TellOfPet(msg.petid());
}

ACCEPTED(GetNewPetFreeA) {
    PlayerData::instance().bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_NULL);
    Change(PlayerData::instance().PlayerInfo).set_isgetnewpetfree(true);
}

}  // namespace player
