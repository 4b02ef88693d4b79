#pragma once

#include <random>

#include "battle/CameraController.h"
#include "battle/Director.h"
#include "battle/FightView.h"
#include "battle/HubView.h"
#include "battle/calc/BattleCalcMgr.h"
#include "battle/camera/Footwork.h"
#include "battle/flow/Journeys.h"
#include "battle/flow/Modes.h"
#include "battle/flow/Pace.h"
#include "battle/flow/SkillFreeze.h"
#include "battle/flow/Steps.h"
#include "battle/particles/Flights.h"
#include "battle/replay/PVPReplayManager.h"
#include "battle/sides/Side.h"
#include "battle/units/Hero.h"
#include "engine/core/Dice.h"
#include "engine/draw/Atmosphere.h"
#include "player/BattleSource.h"
#include "player/FightState.h"

namespace battle {

// The fight: its two sides, its time, its rules and its state. Everything in it knows it, so there
// may be as many as one likes, one after another or a thousand in a test.
class FightManager final : public player::BattleSource, public engine::Tracked {
 public:
    explicit FightManager(uint64_t seed = std::random_device{}());
    ~FightManager() override;

    // ---- what it is made of
    engine::Dice dice;  // the only ones that decide anything here
    Steps steps;
    Pace pace{*this};
    SkillFreeze freeze{*this};
    Journeys journeys{*this};
    BattleCalcMgr calc{*this};
    Flights flights{*this};
    Footwork footwork{*this};
    Side left{*this, BattleSide::Left}, right{*this, BattleSide::Right};  // left: the player's

    // ---- who is told; never null, and Nobody() by itself
    Director* director = &Director::Nobody();
    FightView* view = &FightView::Nobody();
    HubView* hub = &HubView::Nobody();
    CameraController* cc = &CameraController::Nobody();
    PVPReplayManager* replay = &PVPReplayManager::Nobody();

    // ---- its state, which only this class and Journeys change
    const player::FightState& fs = _state;
    bool IsFighting() const { return player::IsFighting(fs); }
    bool IsBattleEnd() const { return fs.phase == player::FightPhase::Over; }
    bool IsBattleOf(Msg::TBattleType mode) const { return player::IsBattleOf(fs, mode); }
    bool IsPVPBattle() const;
    // Foes come in waves, and the squad walks on between them.
    bool WalksInWaves() const;
    bool SkillsFreezeBattle() const;
    bool HeroesAutoCastSkills() const;

    const Mode* CurrentMode() const;  // none in the campaign

    void StartCampaign();
    void CampaignHeadingToMobs();
    void CampaignHeadingToBoss();
    void StartBossFight();  // after its close-up
    void CampaignBossBeaten();
    void SwitchIdleCopy();
    void PauseIdleMobFight();
    void ResumeIdleMobFight();
    void StartSpecialBattle(Msg::TBattleType type);
    void WatchReplay();
    void EndFight() { EndFight(fs.mode); }                     // whoever has won
    void EndFight(Msg::TBattleType mode);                      // a replay hasn't told whose
    void Leave();                                              // the game, for the login
    void Assume(player::FightState state) { _state = state; }  // in tests
    void PostState();

    // ---- since the first contact of both sides
    bool battleStarted() const { return _battleStarted; }
    void SetBattleStarted(bool started);
    bool allOwnUnitsDead = false;

    // ---- how strong the player's side is beside the other one
    float FightingRatio() const { return _fightingRatio; }
    void RefreshFightingRatio(float ownFighting, float enemyFighting);
    bool IsCrushing() const;  // the stronger side deals more by that alone

    // ---- energy that units gain
    int32_t AttackPowerUp() const;
    int32_t BeHitPowerUp() const;
    int32_t KillPowerUp() const;

    bool skillFreezeEnabled = true;  // a setting
    // For the test bench: added to every unit.
    float crit_for_test = 0, dodge_for_test = 0, healthForTest = 0;

    // Where its units stand in the tree; gone with the scene.
    engine::Ref<engine::Node> Field();
    // No units, nothing in the air, no time that stands still.
    void Clear();

    // The one that the player sees. For screens and scenes: whatever belongs to a fight knows its
    // own.
    static FightManager& instance();
    static void SetInstance(FightManager* fight);

    // ---- for the player state
    player::FightState FightState() const override { return fs; }
    void SetBattleSpeed(float factor) override { pace.SetBattleSpeed(factor); }
    bool IsInSkillFreeze() const override { return freeze.IsInSkillFreeze(); }
    void ShowRandomLoot(const Msg::LootObject& loot) override { view->FlyItem(loot); }
    void RefreshGodSkillTalent(const std::vector<int32_t>& talents) override;

 private:
    friend Journeys;

    void Step();        // one of the engine's fixed steps: everybody has his turn
    void StillSteps();  // while time stands still
    void StillStep();
    void ForEachBody(const std::function<void(Body&)>& call);
    void ShowBetweenSteps();
    void TellOfDuel(const Mode& mode, bool begins);
    int32_t EnergyPart() const;
    void ForgetContact();

    player::FightState _state = player::FightState::None;
    engine::Ref<engine::Node> _field;
    double _owed = 0, _stepTime = 0;
    bool _battleStarted = false;
    float _fightingRatio = 1;
};

}  // namespace battle
