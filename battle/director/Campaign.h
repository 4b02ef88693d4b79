#pragma once

#include "battle/director/Trek.h"
#include "battle/director/Waves.h"
#include "engine/core/Routine.h"

namespace battle {

class CopyManager;

// The campaign that goes on by itself: the squad walks from point to point of the stage's place and
// fights a wave of foes at each, until the player calls the stage's boss, who bars the way to the
// next stage.
class Campaign : public engine::Tracked {
 public:
    explicit Campaign(CopyManager& director);
    ~Campaign() override;

    // ---- what screens read
    config::RecordRef<Config::copy_Record> RecordCurCopy() const { return _waves.RecordCurCopy(); }
    int32_t wavesPassed() const { return _waves.wavesPassed(); }
    int32_t MaxWaves() const { return _waves.MaxWaves(); }  // until the boss can be called
    int32_t MobsKilled() const { return _waves.MobsKilled(); }
    int32_t MobsToKill() const { return _waves.MobsToKill(); }
    bool IsBossReady() const { return _waves.IsBossReady(); }

    // ---- what the player wants
    void CallBoss();
    void LeaveBoss();  // before it has fallen
    // Another stage, which the server has let him choose: PlayerInfo has it already.
    void ChangeIdleCopy();
    // He has seen how a boss fight or a wave ended.
    void OnResultClosed();

    // ---- for the director
    void SetUp();
    void OnPlaceGone();
    void OnMobDie(Hero& mob);
    void OnAllHeroesDead();
    void AdvanceIdleProgress() { _waves.AdvanceIdleProgress(); }
    void EnterStageInScene(int32_t copy, int32_t progress);
    void ResetHeroPositions();
    void ContinueAfterTeleport();
    // From a boss fight that wasn't won, or a lost wave: the squad stands up, and waves go on.
    void RebornAll();

 private:
    void Go(engine::Routine next);  // in place of what was to come
    void SetStage(int32_t copy, int32_t progress);
    void CreateCampaignMobs();
    void OnCampaignWavePassed();
    bool IsLookingAway() const;  // the player: to the town or the guild's hall
    engine::Routine ShowDefeat();
    engine::Routine ReturnBehindClouds();
    engine::Routine PrepareBossAppearance();
    bool IsCloseUpWanted() const;
    void ClearMobsAndStopSquad();
    void CreateCampaignBoss(bool hasCloseUp);
    void OnStageClearSettled();
    engine::Routine ShowWayToRegion(int32_t copy);
    void GoToStage();
    engine::Routine TeleportToStage(int32_t copy, int32_t progress);

    CopyManager& _director;
    FightManager& _battle;
    Waves _waves{_battle};
    Trek _trek;                // to where the last wave came from
    engine::RoutineRef _next;  // what comes after a defeat, a call or a stage
};

}  // namespace battle
