#pragma once

#include "ui/battle/result/ResultBlock.h"

namespace ui {

// Of so many cells, five in a row: of a third row one sees that it goes on.
float HeightOfCells(size_t count);

// What the fight has brought.
class ResultAwards : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;
};

}  // namespace ui
