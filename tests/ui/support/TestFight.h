#pragma once

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"

// The battle that the game's client has, for forms that read it. Nobody decides anything
// until a test sets its campaign up.
struct TestFight {
    TestFight() {
        battle::FightManager::SetInstance(&manager);
        battle::CopyManager::SetInstance(&director);
    }
    ~TestFight() {
        battle::CopyManager::SetInstance(nullptr);
        battle::FightManager::SetInstance(nullptr);
    }
    battle::FightManager* operator->() { return &manager; }

    battle::FightManager manager{1};
    battle::CopyManager director{manager};
};
