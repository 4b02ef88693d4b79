/*
 * Plays attacks and skills of one unit in the preview scene. Requests start clips on the body, and
 * the clips report back through OnClipEvent: "wind" shows the wind-up effects, "hit" replaces them
 * by their second stage and shows the hit. Attacks repeat from the hit event, skills from Step
 * once the body is idle. _repeatNormalAttack and _repeatSkill are never both set, as each request
 * that sets one clears the other.
 */
#include "ui/art/ArtHero.h"

#include "battle/FightManager.h"
#include "battle/units/HeroInit.h"
#include "engine/audio/Audio.h"
#include "engine/core/Random.h"
#include "engine/core/Routine.h"
#include "ui/art/ArtController.h"
#include "ui/art/ArtParticle_BindingLocation.h"
#include "ui/art/UI_ArtHp.h"

namespace ui {

using namespace engine;

namespace {

constexpr int KAttacks = 5;  // of the leader

void PlaySound(const std::string& id) {
    if (!id.empty()) Audio::Play(id);
}

}  // namespace

ArtHero::ArtHero(ArtController& controller, const Ref<Node>& model, CastTargetKind kind,
                 bool isLeader)
    : HeroBase(battle::FightManager::instance().left, model),
      ac(&controller),
      unitKind(kind),
      isProtagonist(isLeader) {
    constexpr int KLayer = 9, KHitDummyLayer = 11;
    model->SetLayer(kind == CastTargetKind::HitDummy ? KHitDummyLayer : KLayer);
}

ArtHero::~ArtHero() {
    // The bar hangs in the browser's form, not below the model, so it has to be removed
    // separately.
    if (ui_artHp) ui_artHp->Host().Destroy();
}

// While it is hidden its clips stand still.
void ArtHero::Step() {
    if (!body.IsShown()) return;
    body.Step();
    if (_repeatSkill && body.IsIdle()) body.StartSkill(_skill);
}

// ---- requests

void ArtHero::FaceAttackTarget() {
    // Without a hit dummy the unit keeps its direction.
    if (ac->hitDummy) body.LookAt(ac->hitDummy->body.Position());
}

// Whoever asks again before the blow gets no second one.
void ArtHero::StartNormalAttack(bool repeat) {
    FaceAttackTarget();
    body.EndSkill();
    _repeatNormalAttack = repeat;
    _repeatSkill = false;
    // The leader draws one of attacks 1 to 5, others use 0. A repeating attack keeps the drawn
    // number until the next request.
    _attackNumber = isProtagonist ? 1 + Random::Below(KAttacks) : 0;
    // During a wind-up the running attack goes on, but the new number and repeat flag already hold
    // for what follows its hit.
    if (!body.IsAboutToStrike()) body.StartAttack(_attackNumber);
}

// One that repeats goes on afterwards.
void ArtHero::StartNewNormalAttack(int32_t number) {
    FaceAttackTarget();
    // Leaves both repeat flags as they are. Numbers outside 1 to 5 become 0.
    body.StartAttack(number >= 1 && number <= KAttacks ? number : 0);
}

void ArtHero::StartSkill(std::string_view skill, bool repeat) {
    FaceAttackTarget();
    PlaySound(body.Init().skillActionSound);
    body.EndAttack();
    body.EndSkill();
    // Otherwise a later hit of an attack would start the old series again.
    _repeatNormalAttack = false;
    _repeatSkill = repeat;
    _skill = skill;
    body.StartSkill(_skill);
}

void ArtHero::TeleportBehind(const ArtHero& destination) {
    constexpr double KVanishes = 0.5, KAppears = 0.2;
    constexpr float KBehind = 3;
    ShowEffect(ac->teleportVanishParticle);
    body.SetShown(false);
    // Holds a reference to check later, as the target may be gone after half a second. The unit
    // then reappears where it was.
    Routines::AfterReal(this, KVanishes, [this, to = Ref<const ArtHero>(&destination)] {
        // Three units behind the target, facing the same way: a target at z 10 that looks along +z
        // gives z 7.
        if (to) body.PlaceAt(to->body.Position() - KBehind * to->body.Forward(), to->body.Yaw());
        ShowEffect(ac->teleportAppearParticle);
        // The effect comes 0.2 seconds before the unit, which is thus hidden for about 0.7 seconds
        // in all.
        Routines::AfterReal(this, KAppears, [this] { body.SetShown(true); });
    });
}

// ---- what its clips have reached. Only the one who is watched shows effects.

void ArtHero::OnClipEvent(std::string_view event) {
    // Asked before any handler runs, since the hit handlers end the skill.
    const bool isSkill = body.IsInSkill();
    if (event == "wind") isSkill ? OnSkillPrepareFrame() : OnNormalAttackPrepareFrame();
    if (event == "hit") isSkill ? OnSkillHitFrame() : OnNormalAttackHitFrame();
}

void ArtHero::OnNormalAttackPrepareFrame() {
    PlaySound(body.Init().normalAttackWindUpSound);
    _activeNormalAttackWindUp = ShowEffect(ac->normalAttackWindUpParticle);
}

// Its body has forgotten the wish as the attack began.
void ArtHero::OnNormalAttackHitFrame() {
    PlaySound(body.Init().normalAttackHitSound);
    BeginSecondStage(_activeNormalAttackWindUp);
    ShowEffect(ac->normalAttackHitFrameParticle);
    body.EndSkill();
    if (_repeatNormalAttack) body.StartAttack(_attackNumber);
}

void ArtHero::OnSkillPrepareFrame() {
    // Shows each wind-up, but holds the last one for the second stage.
    for (auto& name : ac->WindUpsOf(_skill)) _activeSkillWindUp = ShowEffect(name);
}

void ArtHero::OnSkillHitFrame() {
    BeginSecondStage(_activeSkillWindUp);
    ShowEffect(ac->HitFrameOf(_skill));
    // Nothing restarts here; a repeating skill waits for Step to find the body idle.
    body.EndAttack();
    body.EndSkill();
}

Ref<ArtParticle_Base> ArtHero::ShowEffect(const std::string& name) {
    // The dummies get null, which BeginSecondStage accepts.
    if (unitKind != CastTargetKind::PreviewedUnit) return nullptr;
    return ArtParticle_Base::Create(name, ac, this, &ac->Host());
}

// One without a second stage ends by its own lifetime.
void ArtHero::BeginSecondStage(Ref<ArtParticle_Base>& windUp) {
    // Taken out at once, so a further hit without a new wind-up doesn't begin the stage twice.
    const auto effect = std::exchange(windUp, nullptr);
    const auto held = effect ? effect->Host().Get<ArtParticle_BindingLocation>() : nullptr;
    if (!held || held->secondStageParticle.empty()) return;
    const Node& place = effect->Host();
    // Before the destruction, because the second stage is created by the first and at its place.
    effect->Show(held->secondStageParticle, place.Position(), place.Rotation());
    effect->Host().Destroy();
}

}  // namespace ui
