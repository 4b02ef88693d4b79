#pragma once

#include "battle/FightResult.h"
#include "engine/core/Signal.h"
#include "framework/FormPart.h"

namespace ui {

// A part of the result form with a subject of its own: awards, damage, a choice of cards. Which
// mode shows which stands in BattleSettlementWays.cpp.
class ResultBlock : public framework::FormPart {
 public:
    // False: it has nothing to show and takes no room.
    virtual bool SetData(const battle::FightResult& result) = 0;

    // The form's buttons wait for it until it tells that it is over.
    virtual bool HoldsButtons() const { return false; }
    engine::Signal<> over;
};

}  // namespace ui
