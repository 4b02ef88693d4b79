#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace Config {
class mythical_copy_Record;
}

namespace battle {

// A stage that gives up to three stars, the more the fewer of the squad have fallen.
class MythicalCopy final : public SpecialFight {
 public:
    MythicalCopy(CopyManager& director, FightStart start);
    int32_t Place() const override;

 private:
    Field Points() const override;
    void CreateFoes(const Spot& spot) override;
    float FoesFighting() const override;
    engine::RoutineOf<bool> Report() override;

    const config::RecordRef<Config::mythical_copy_Record> _stage;
};

}  // namespace battle
