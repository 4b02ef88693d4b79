#pragma once

#include "ui/battle/result/ResultBlock.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

// Three ways to grow, for those who have lost. What isn't open yet says when it will be.
class ResultHelp : public ResultBlock {
 public:
    bool SetData(const battle::FightResult& result) override;
    engine::Signal<BattleFailedOperation> chosen;

    void OnCreate() override;
};

}  // namespace ui
