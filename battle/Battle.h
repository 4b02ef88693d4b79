#pragma once

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"

namespace battle {

// The battle that the player sees, whole. One line for the client and for tests of screens.
struct Battle {
    Battle() {
        FightManager::SetInstance(&fight);
        CopyManager::SetInstance(&director);
    }
    ~Battle() {
        CopyManager::SetInstance(nullptr);
        FightManager::SetInstance(nullptr);
    }

    FightManager fight;
    CopyManager director{fight};
};

}  // namespace battle
