#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// How much the guild's monster has suffered in this fight.
class UI_GuildMonsterBattle : public framework::BaseUIForm {
 public:
    void OnUpdate() override;

 private:
    int64_t _damage = -1;
};

}  // namespace ui
