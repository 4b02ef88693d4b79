#pragma once

#include "ui/battle/result/ResultBlock.h"

namespace ui {

// Who fought whom in arena or ladder, and what it did to their scores or ranks.
class ResultDuel : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;

 private:
    void ShowPlayer(const std::string& side);
    void ShowOpponent(const std::string& side, const battle::FightResult& result);
};

}  // namespace ui
