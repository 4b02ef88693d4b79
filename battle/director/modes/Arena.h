/*
 * A duel that adds only its own report.
 */
#pragma once

#include "battle/director/modes/Duel.h"

namespace battle {

class Arena final : public Duel {
 public:
    using Duel::Duel;

 private:
    engine::RoutineOf<bool> Report() override;
};

}  // namespace battle
