#pragma once

#include "battle/FightResult.h"
#include "framework/BaseUIForm.h"

namespace ui {

// What each unit of both sides has done in a fight.
class FightDataUI : public framework::BaseUIForm {
 public:
    FightDataUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const battle::FightResult& result);

 private:
    void ShowGodSkill(const battle::FightResult& result);
};

}  // namespace ui
