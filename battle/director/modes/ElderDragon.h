#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace battle {

// The week's dragon can't be beaten: it loses layer after layer, each harder than the one before,
// and what counts is the damage until the time is up.
class ElderDragon final : public SpecialFight {
 public:
    using SpecialFight::SpecialFight;

    int32_t Place() const override;
    void OnElderDragonLayerKilled(Hero& dragon) override;

 private:
    Field Points() const override;
    void CreateSquad(const Spot& spot) override;
    void CreateFoes(const Spot& spot) override;
    float TimeLimit() const override;
    engine::RoutineOf<bool> Report() override;
};

}  // namespace battle
