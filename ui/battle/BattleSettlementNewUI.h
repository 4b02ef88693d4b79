#pragma once

#include "battle/FightResult.h"
#include "framework/BaseUIForm.h"

namespace ui {

// How a fight has ended, in any mode: what it brought, who did how much, and where to go on.
class BattleSettlementNewUI : public framework::BaseUIForm {
 public:
    BattleSettlementNewUI() : BaseUIForm(framework::UIType::PopUp()) {}

    // Also for screens whose fights the server has decided by itself.
    void SetDataNormal(const battle::FightResult& result);

    void OnCreate() override;

 private:
    void ShowHeader();

    battle::FightResult _result;
};

}  // namespace ui
