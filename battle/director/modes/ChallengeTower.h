/*
 * Fills in a special fight from one row of the table: where it takes place, against whom, and how
 * it is reported.
 */
#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace Config {
class challenge_copy_Record;
}

namespace battle {

// A floor of the tower.
class ChallengeTower final : public SpecialFight {
 public:
    ChallengeTower(CopyManager& director, FightStart start);
    int32_t Place() const override;

 private:
    void CreateFoes(const Spot& spot) override;
    float FoesFighting() const override;
    engine::RoutineOf<bool> Report() override;

    // Found in the constructor and const, so the floor can't change during the fight.
    const config::RecordRef<Config::challenge_copy_Record> _floor;
};

}  // namespace battle
