#pragma once

#include "battle/FightManager.h"

// The battle that the game's client has, for forms that read it. Nobody decides anything in it.
struct TestFight {
    TestFight() { battle::FightManager::SetInstance(&manager); }
    ~TestFight() { battle::FightManager::SetInstance(nullptr); }
    battle::FightManager* operator->() { return &manager; }

    battle::FightManager manager{1};
};
