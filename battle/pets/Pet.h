#pragma once

#include "battle/pets/PetAgent.h"
#include "battle/units/HeroBase.h"

namespace Config {
class pet_Record;
class pet_skill_Record;
}  // namespace Config

namespace battle {

// A side's pet: flies behind its squad, can't be struck, and casts whenever its bar is full. Time
// doesn't stand still for it.
class Pet final : public HeroBase {
 public:
    Pet(Side& side, const engine::Ref<engine::Node>& model,
        config::RecordRef<Config::pet_Record> record, int32_t level);

    const config::RecordRef<Config::pet_Record> RecordPet;
    const config::RecordRef<Config::pet_skill_Record> RecordPetSkill;
    int32_t Level;

    float currentEnergy() const { return _energy; }  // 0 to 100
    void SetCurrentEnergy(float energy);
    void CastPetSkill();  // when its bar is full

    void SetTeleportingToNextFloor(bool teleporting);
    void TeleportPetIn();

    void PetUpdate();  // one step
    void PlayPetFlyAnimation();
    void Warp(const engine::Vec3& place) { _agent.Warp(place); }

    Pet* AsPet() override { return this; }
    Msg::TCampType Camp() const override;
    void OnClipEvent(std::string_view event) override;

 private:
    void GainEnergy();
    void OnPetSkillKeyFrame();
    void ShowTeleport();
    engine::Routine Appear();

    PetAgent _agent{*this};
    float _energy = 0;
    bool _isTeleportingToNextFloor = false;
};

}  // namespace battle
