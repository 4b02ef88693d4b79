#pragma once

#include "ui/battle/result/ResultBlock.h"

namespace ui {

// Three cards, of which the player turns one. Whichever he takes, it is the first award.
class ResultCards : public ResultBlock {
 public:
    static bool AreOffered(const battle::FightResult& result);

    bool SetData(const battle::FightResult& result) override;
    bool HoldsButtons() const override { return _isHolding; }

    void OnCreate() override;

 private:
    void TurnOver(int card);
    engine::Routine ShowRewardUnselected(int card);
    void End();

    battle::FightResult _result;
    bool _isChosen = false, _isHolding = false;
    engine::RoutineRef _turning;
};

}  // namespace ui
