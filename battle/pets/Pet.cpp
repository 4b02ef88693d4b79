#include "battle/pets/Pet.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

Pet::Pet(Side& side, const engine::Ref<engine::Node>& model,
         config::RecordRef<Config::pet_Record> record, int32_t level)
    : HeroBase(side, model),
      RecordPet(record),
      RecordPetSkill(config::CfgMgr::GetRecordById<Config::pet_skill>(record->skill_id())),
      Level(level) {}

void Pet::SetCurrentEnergy(float energy) {
    _energy = energy;
    hat.SetEnergySliderValue(energy / 100);
}

void Pet::CastPetSkill() {}
void Pet::SetTeleportingToNextFloor(bool) {}
void Pet::TeleportPetIn() {}
void Pet::PetUpdate() {}

Msg::TCampType Pet::Camp() const {
    return static_cast<Msg::TCampType>(RecordPet->camp());
}

}  // namespace battle
