#pragma once

#include "battle/FightManager.h"

// The battle that the game's client has, for tests of what reads it. Nobody decides in it.
struct TestFight : battle::FightManager {
    TestFight() : FightManager(1) { SetInstance(this); }
    ~TestFight() override { SetInstance(nullptr); }
};
