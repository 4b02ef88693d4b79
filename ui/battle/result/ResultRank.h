#pragma once

#include "ui/battle/result/ResultBlock.h"

namespace ui {

// A better rank than ever on the ladder, and the diamonds for it.
class ResultRank : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;
};

}  // namespace ui
