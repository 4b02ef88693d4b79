#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace battle {

// A stage of the trial tower. Both sides bring the wounds of the stages before, and nobody heals.
class Trial final : public SpecialFight {
 public:
    Trial(CopyManager& director, FightStart start);
    ~Trial() override;

    int32_t Place() const override;
    void Begin() override;

 private:
    void CreateSquad(const Spot& spot) override;
    void CreateFoes(const Spot& spot) override;
    engine::RoutineOf<bool> Report() override;
};

}  // namespace battle
