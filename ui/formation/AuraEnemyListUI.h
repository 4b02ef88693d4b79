#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// What the camps of the foes give them.
class AuraEnemyListUI : public framework::BaseUIForm {
 public:
    AuraEnemyListUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::AuraList& activeAura);
    void OnCreate() override;

 private:
    player::AuraList _activeAura;
};

}  // namespace ui
