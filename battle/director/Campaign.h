#pragma once

#include <vector>

#include "battle/Director.h"
#include "battle/sides/FormationGrid.h"
#include "battle/units/Hero.h"
#include "engine/core/Routine.h"

namespace Config {
class map_Record;
}

namespace battle {

class FightManager;

// The campaign that goes on by itself: the squad walks from point to point of the stage's place and
// fights a wave of foes at each.
class Campaign final : public Director, public engine::Tracked {
 public:
    explicit Campaign(FightManager& fight) : _fight(fight) {}

    int32_t wavesPassed() const { return _wavesPassed; }
    int32_t MaxWaves() const;  // until the stage's boss can be called
    config::RecordRef<Config::copy_Record> RecordCurCopy() const override { return _copy; }

    void SetUpCampaign() override;
    void AdvanceIdleProgress() override;
    void OnUnitDie(Hero& unit) override;
    void OnAllHeroesDead() override;

 private:
    void CreateSquad(const Spot& spot);
    void CreateCampaignMobs();
    void CreateMob(int32_t location, const Spot& spot);
    void OnCampaignWavePassed();
    void SetWavesPassed(int32_t waves);
    engine::Routine BeginAnewAfterDefeat();
    void PutSquadOnItsFeet();

    FightManager& _fight;
    config::RecordRef<Config::copy_Record> _copy;
    config::RecordRef<Config::map_Record> _point;  // where the last wave came from
    int32_t _previousPoint = 0;
    int32_t _wavesPassed = 0;
};

}  // namespace battle
