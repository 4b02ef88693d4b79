/*
 * Runs a pet: its energy bar, the skill it casts when that is full, and its coming and going
 * between floors. PetUpdate fills the bar, which may start the cast, and then lets the PetAgent
 * move the pet. The skill takes effect only later, when the attack clip sends its "hit" mark to
 * OnClipEvent, and after that the pet goes back to flying. Teleporting hides the body and brings
 * it back after a short wait.
 */
#include "battle/pets/Pet.h"

#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/units/HeroInit.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/audio/Audio.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

constexpr float KFullEnergy = 100;

}  // namespace

Pet::Pet(Side& side, const engine::Ref<engine::Node>& model,
         config::RecordRef<Config::pet_Record> record, int32_t level)
    : HeroBase(side, model),
      RecordPet(record),
      RecordPetSkill(config::CfgMgr::GetRecordById<Config::pet_skill>(record->skill_id())),
      Level(level) {
    constexpr float KInitialBodyScale = 1.3f;
    model->SetLocalScale(KInitialBodyScale);
    PlayPetFlyAnimation();
}

Msg::TCampType Pet::Camp() const {
    return static_cast<Msg::TCampType>(RecordPet->camp());
}

void Pet::PetUpdate() {
    GainEnergy();
    _agent.Step();
    // Once the own units are all dead in a campaign fight, this ends a running attack in every
    // step, so that the pet just flies.
    if (fight.allOwnUnitsDead && (fight.fs == player::FightState::CampaignFightingMobs ||
                                  fight.fs == player::FightState::CampaignFightingBoss))
        PlayPetFlyAnimation();
}

// Also the way out of a cast: it ends the attack and restores the walking speed that CastPetSkill
// has set to 0.
void Pet::PlayPetFlyAnimation() {
    constexpr float KSpeed = 8;
    body.EndAttack();
    body.SetWalkingSpeed(KSpeed);
}

// ---- its skill

void Pet::SetCurrentEnergy(float energy) {
    _energy = energy;
    hat.SetEnergySliderValue(energy / KFullEnergy);
}

void Pet::GainEnergy() {
    if (!fight.IsFighting()) return;
    const float secondsToFill = config::LuaFunc::instance().KPetSkillPowerTime;
    // Fills evenly over secondsToFill: if that is 20, a step of 0.1 s adds 100 / 20 * 0.1 = 0.5.
    SetCurrentEnergy(_energy + KFullEnergy / secondsToFill * fight.steps.Time());
    CastPetSkill();
}

void Pet::CastPetSkill() {
    // Checked here as well, since the method is public and may be called with a bar that isn't
    // full.
    if (_energy < KFullEnergy || !fight.IsFighting()) return;
    body.SetWalkingSpeed(0);
    body.StartAttack(0);
    body.SetClipSpeed(1);
    fight.flights.CreateParticle("其他粒子/主角技能触发蓄力", *this, nullptr);
    // Emptied as the cast begins, not at its hit; otherwise the next step would cast again. What
    // was above 100 is lost.
    SetCurrentEnergy(0);
    replay.BeginSkill(nullptr);
}

void Pet::OnClipEvent(std::string_view event) {
    if (event == "hit") OnPetSkillKeyFrame();
}

void Pet::OnPetSkillKeyFrame() {
    if (!RecordPetSkill) return;
    const auto& particle = body.Init().skillCastParticleName;
    const Reach reach = ReachOf(*RecordPetSkill);
    // Without a particle name nothing is made, but the hits are still noted for the replay.
    const auto create = [&](Hero* target) {
        if (!particle.empty())
            fight.flights.CreateParticle(particle, *this, target, TParticleType::Pet,
                                         RecordPetSkill->id());
    };
    const Heroes targets = GetSkillParticleTargets(*this, reach);
    replay.SkillHits(particle, targets, {});
    // With nobody to aim at, one particle is still made, without a target.
    if (targets.empty()) create(nullptr);
    for (auto target : targets) create(target);

    // A particle that is only seen never acts, so the effects are carried out here. Their targets
    // are chosen separately and may differ from those the particles were made for.
    if (fight.flights.IsSimpleShow(particle)) {
        for (auto target : GetSkillEffectTargets(*this, reach)) {
            fight.calc.ExecutePetSkillEffects(*RecordPetSkill, *this, *target);
            fight.flights.CreateHitParticle(particle, *this, *target);
        }
    }
    engine::Audio::Play("火球飞行");
    PlayPetFlyAnimation();
}

// ---- from floor to floor

void Pet::SetTeleportingToNextFloor(bool teleporting) {
    _isTeleportingToNextFloor = teleporting;
    if (!teleporting) return TeleportPetIn();
    ShowTeleport();
    body.SetShown(false);
}

void Pet::TeleportPetIn() {
    ShowTeleport();
    engine::Routines::Start(this, Appear());
}

engine::Routine Pet::Appear() {
    constexpr float KSeconds = 0.3f;
    co_await fight.steps.For(KSeconds);
    // Another teleport may have begun during the wait; the pet must then stay hidden.
    if (!_isTeleportingToNextFloor) body.SetShown(true);
}

void Pet::ShowTeleport() {
    fight.flights.CreateParticle("其他粒子/传送_随从", *this, nullptr);
}

}  // namespace battle
