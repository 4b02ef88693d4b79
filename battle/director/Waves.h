#pragma once

#include "battle/sides/FormationGrid.h"
#include "battle/units/Hero.h"
#include "config/tables/RecordRef.h"

namespace Config {
class copy_Record;
}

namespace battle {

// The waves of foes on a stage: who comes, how many have fallen, and whether that is enough for the
// stage's boss.
class Waves {
 public:
    explicit Waves(FightManager& battle) : _battle(battle) {}

    config::RecordRef<Config::copy_Record> RecordCurCopy() const { return _copy; }
    int32_t wavesPassed() const;
    int32_t MaxWaves() const;
    int32_t MobsKilled() const;
    int32_t MobsToKill() const;
    bool IsBossReady() const;

    void SetStage(const config::RecordRef<Config::copy_Record>& copy, int32_t progress);
    void SetWavesPassed(int32_t waves);
    // What has passed while the player was elsewhere.
    void AdvanceIdleProgress();

    void CreateMobs(const Spot& spot);  // one more wave
    void OnMobDie(Hero& mob);

 private:
    void CreateMob(int32_t location, const Spot& spot);
    void ShowLoot(const engine::Vec3& place);

    FightManager& _battle;
    config::RecordRef<Config::copy_Record> _copy;
    int32_t _wavesPassed = 0, _killedOfWave = 0;
};

}  // namespace battle
