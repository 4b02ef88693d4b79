#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace battle {

// Waves run in from the sides until the time is up, and each kill pays. The squad holds its place
// and goes back to it when nobody is near.
class GuildBoss final : public SpecialFight {
 public:
    using SpecialFight::SpecialFight;

    int32_t Place() const override;
    void Begin() override;
    void OnFoeDie(Hero& boss) override;
    void ReturnSquad() override;

 private:
    Field Points() const override;
    void CreateSquad(const Spot& spot) override;
    void CreateFoes(const Spot&) override {}  // they come as it begins
    float TimeLimit() const override;
    engine::RoutineOf<bool> Report() override;

    void CreateNextWave();
    void CreateWave();
    engine::Routine WaitForNextWave(float seconds);
    engine::Routine RunToPlaces();

    int32_t _wave = 0;
    engine::RoutineRef _nextWave, _wayBack;
    std::vector<std::pair<engine::Ref<Hero>, Spot>> _places;
};

}  // namespace battle
