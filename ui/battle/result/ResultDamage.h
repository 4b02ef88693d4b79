#pragma once

#include "ui/battle/result/ResultBlock.h"

namespace ui {

// Who of the squad has dealt how much, the best first.
class ResultDamage : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;
};

}  // namespace ui
