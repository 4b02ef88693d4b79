/*
 * Runs a fight in fixed steps and keeps the state that others read from it. The constructor hooks
 * it into the engine's stages: Step() moves both sides while time runs, StillSteps() takes over
 * while the clock stands, and ShowBetweenSteps() smooths what is drawn in between. Where a change
 * of state is announced, _state is written first, so whoever is told reads the new one through fs.
 * Other changes are silent, and PostState() is there for callers who want them known.
 */
#include "battle/FightManager.h"

#include "battle/pets/Pet.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "framework/UINotificationCenter.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"

namespace battle {

using namespace engine;
using player::FightState;

namespace {

FightManager* theFight = nullptr;

}  // namespace

FightManager& FightManager::instance() {
    return *theFight;
}

void FightManager::SetInstance(FightManager* fight) {
    theFight = fight;
    player::BattleSource::SetCurrent(fight);
}

FightManager::FightManager(uint64_t seed) : dice(seed) {
    auto& engine = Engine::Current();
    engine.At(Stage::Input, this, [this] {
        ForEachBody([](Body& body) { body.BeginSteps(); });
        flights.BeginSteps();
    });
    engine.At(Stage::FixedStep, this, [this] { Step(); });
    engine.At(Stage::FixedWaits, this, [this] { steps.End(); });
    engine.At(Stage::StillSteps, this, [this] { StillSteps(); });
    engine.At(Stage::AfterSteps, this, [this] { ShowBetweenSteps(); });
}

// Clears while all members still live. Left to themselves, the sides would go before the flights,
// which are declared earlier.
FightManager::~FightManager() {
    Clear();
}

void FightManager::Clear() {
    flights.Clear();
    left.DestroyAll();
    right.DestroyAll();
    freeze.ClearSkillFreezeData();
}

// The order decides how a fight ends, so it is the same everywhere. Nobody leaves a list before the
// step's end.
void FightManager::Step() {
    steps.Begin(false);
    _stepTime = Clock::GameTime();
    ForEachBody([](Body& body) { body.BeginStep(); });
    replay->updateFrame();
    for (auto hero : left.Units()) hero->HeroFixedUpdate();
    for (auto hero : right.Units()) hero->HeroFixedUpdate();

    left.lead.Step();
    for (auto hero : left.Units()) hero->HeroUpdate();
    // The right side takes its turns from last to first. Both sides share one set of dice, so
    // another order hands the draws to other units.
    for (auto hero = right.Units().rbegin(); hero != right.Units().rend(); ++hero)
        (*hero)->HeroUpdate();
    for (auto side : {&left, &right})
        if (auto pet = side->CurPet()) pet->PetUpdate();

    flights.Step();

    ForEachBody([](Body& body) { body.Step(); });  // also of those who are falling
    // The engine goes on: agents walk. Then steps.End() resumes what waits.
}

void FightManager::StillSteps() {
    // At a battle speed of 2, a still frame of 0.05 seconds owes 0.1. Whole steps are paid off,
    // and the rest waits for the next frame.
    _owed += Clock::StillDelta() * pace.BattleSpeed();
    // The clock is asked before each step, since a step may set it going again.
    for (; _owed >= Steps::KStep && Clock::Scale() == 0; _owed -= Steps::KStep) StillStep();
    // Time owed from one freeze must not run in the next.
    if (Clock::Scale() != 0) _owed = 0;
}

void FightManager::StillStep() {
    steps.Begin(true);
    flights.Step();
    // In a pause the casting units' bodies stand too. A reference may be empty by now, hence the
    // second test.
    if (!pace.isBattlePaused())
        for (auto& unit : freeze.CastingUnits())
            if (unit) unit->body.Step();
    // A still step closes itself, whereas Step() leaves that to the FixedWaits stage.
    steps.End();
}

void FightManager::ForEachBody(const std::function<void(Body&)>& call) {
    for (auto side : {&left, &right}) {
        for (auto& hero : side->All()) call(hero->body);
        if (auto pet = side->CurPet()) call(pet->body);
    }
}

void FightManager::ShowBetweenSteps() {
    // Unscaled time keeps fading and footwork going while the game clock stands. Footwork then
    // needs the battle speed as a factor of its own.
    freeze.Fade(Clock::UnscaledDelta());
    footwork.Step(Clock::UnscaledDelta() * pace.BattleSpeed());
    // The share of a step that has passed since the last one: half a KStep later gives 0.5. The
    // clamp holds a late frame at 1.
    const auto part = static_cast<float>((Clock::GameTime() - _stepTime) / Steps::KStep);
    ForEachBody([part](Body& body) { body.EndSteps(std::clamp(part, 0.f, 1.f)); });
    flights.EndSteps();
}

Ref<Node> FightManager::Field() {
    // The reference empties when the scene goes. The next call then makes a new node under the
    // active scene, or under the root if there is none.
    if (!_field) {
        const auto scene = Scenes::Active();
        _field = (scene ? *scene : Engine::Current().Root()).AddChild("Field");
    }
    return _field;
}

// ---- state

bool FightManager::IsPVPBattle() const {
    const auto mode = CurrentMode();
    return mode && mode->isBetweenPlayers && (IsFighting() || IsBattleEnd());
}

bool FightManager::WalksInWaves() const {
    return fs == FightState::CampaignFightingMobs ||
           fs == player::FightState{Msg::EBattleType_GuildBoss, player::FightPhase::Fighting};
}

bool FightManager::SkillsFreezeBattle() const {
    return skillFreezeEnabled && !WalksInWaves();
}

bool FightManager::HeroesAutoCastSkills() const {
    // castsByHand outranks the waves, the mode and the saved auto setting.
    if (pace.castsByHand) return false;
    const auto mode = CurrentMode();
    return fs == FightState::CampaignFightingMobs || (mode && mode->castsByItself) ||
           player::PlayerData::instance().PlayerInfo->isautoskill();
}

const Mode* FightManager::CurrentMode() const {
    return ModeOf(fs.mode);
}

void FightManager::PostState() {
    framework::UINotificationCenter::Instance().PostNotification(
        framework::NotificationMsg::FightStateChange, this);
}

void FightManager::StartCampaign() {
    CampaignHeadingToMobs();
}

void FightManager::CampaignHeadingToMobs() {
    _state = FightState::CampaignFightingMobs;
    allOwnUnitsDead = false;
    player::PlayerData::instance().roleUnit->TellOfGodSkill();
    PostState();
}

void FightManager::CampaignHeadingToBoss() {
    _state = FightState::CampaignBossCloseUp;
    PostState();
}

void FightManager::StartBossFight() {
    StartSpecialBattle(Msg::EBattleType_Normal);
}

// Both wait for the way to another stage.
void FightManager::CampaignBossBeaten() {
    _state = FightState::CampaignBossBeatenAboutToTeleport;
}

void FightManager::SwitchIdleCopy() {
    _state = FightState::SwitchingIdleCopyWaitingForTeleport;
}

void FightManager::PauseIdleMobFight() {
    // Pause and resume act only from their matching state, so a late call can't overwrite a boss
    // fight.
    if (fs == FightState::CampaignFightingMobs) _state = FightState::CampaignPaused;
}

void FightManager::ResumeIdleMobFight() {
    if (fs == FightState::CampaignPaused) _state = FightState::CampaignFightingMobs;
}

void FightManager::StartSpecialBattle(Msg::TBattleType type) {
    // Stands first, because director, hub and listeners may read fs when they are told.
    _state = player::FightState{type, player::FightPhase::Fighting};
    allOwnUnitsDead = false;
    if (const auto mode = ModeOf(type)) TellOfDuel(*mode, true);
    director->FightBegins(type);
    hub->FightBegins(type);
    PostState();
}

void FightManager::TellOfDuel(const Mode& mode, bool begins) {
    if (mode.isBetweenPlayers)
        framework::UINotificationCenter::Instance().PostNotification(
            framework::NotificationMsg::PVPStartOrEnd, this, framework::EventOneBool(begins));
}

void FightManager::WatchReplay() {
    _state = FightState::Replay;
}

void FightManager::EndFight(Msg::TBattleType mode) {
    // Asked before _state changes: after a replay, the mode handed in may differ from the one
    // still set.
    if (const auto now = CurrentMode()) TellOfDuel(*now, false);
    _state = player::FightState{mode, player::FightPhase::Over};
    SetBattleStarted(false);
    freeze.ClearSkillFreezeData();
}

void FightManager::Leave() {
    _state = FightState::None;
}

void FightManager::RefreshGodSkillTalent(const std::vector<int32_t>& talents) {
    if (auto role = left.GetRoleHero()) role->casting.RefreshGodSkillTalent(talents);
}

void FightManager::SetBattleStarted(bool started) {
    _battleStarted = started;
    if (!started) return ForgetContact();
    // Contact in the campaign's waves wakes no start talents and no trail buffs.
    if (fs == FightState::CampaignFightingMobs) return;
    calc.TriggerBattleStartTalents();
    calc.trailBuff.TriggerOnBattleStart();
}

// The player's units fight again; the others are made anew.
void FightManager::ForgetContact() {
    for (auto& hero : left.All()) {
        hero->targets.hasMadeContact = false;
        hero->talents.ResetTriggerTimes();
    }
}

void FightManager::RefreshFightingRatio(float ownFighting, float enemyFighting) {
    // 300 against 200 gives 1.5. An enemy strength of 0 counts as even, which also avoids dividing
    // by it.
    _fightingRatio = enemyFighting > 0 ? ownFighting / enemyFighting : 1;
}

bool FightManager::IsCrushing() const {
    // At the threshold itself nobody crushes, only above it. The campaign's boss fight counts, its
    // waves don't.
    return !IsPVPBattle() && fs != FightState::CampaignFightingMobs &&
           player::PlayerData::instance().PlayerInfo->level() >
               config::GameConfigManager::instance().levelCrushThreshold;
}

// Waves are many and short: behind the third region's first stage they bring less.
int32_t FightManager::EnergyPart() const {
    constexpr int32_t KLastFullStage = 301, KLess = 5;
    // Stage 301 still gives 1, stage 302 gives 5.
    return fs == FightState::CampaignFightingMobs &&
                   player::PlayerData::instance().PlayerInfo->copy().copyid() > KLastFullStage
               ? KLess
               : 1;
}

int32_t FightManager::AttackPowerUp() const {
    // The result is a whole number: a gain of 12 divided by 5 becomes 2.
    return config::LuaFunc::instance().KAttackPowerUp / EnergyPart();
}
int32_t FightManager::BeHitPowerUp() const {
    return config::LuaFunc::instance().KBeHitPowerUp / EnergyPart();
}
int32_t FightManager::KillPowerUp() const {
    return fs == FightState::CampaignFightingMobs ? 0 : config::LuaFunc::instance().KKillPowerUp;
}

}  // namespace battle
