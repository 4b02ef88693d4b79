#pragma once

#include "engine/core/Routine.h"
#include "ui/battle/result/ResultBlock.h"

namespace ui {

// What the guild's boss has brought: gold and coins at once, the rest in chests that open one after
// the other.
class ResultChests : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;
    bool HoldsButtons() const override { return _isOpening; }

 private:
    engine::Routine Open(int cells);
    void OpenChest(int cell);

    bool _isOpening = false;
    engine::RoutineRef _opening;
};

}  // namespace ui
