#pragma once

#include "battle/director/modes/Duel.h"

namespace battle {

// For a rank that somebody holds: another player, or one of the guards where no player has come
// yet.
class Ladder final : public Duel {
 public:
    using Duel::Duel;

 private:
    bool IsAgainstPlayer() const override;
    void CreateFoes(const Spot& spot) override;
    float FoesFighting() const override;
    engine::RoutineOf<bool> Report() override;
};

}  // namespace battle
