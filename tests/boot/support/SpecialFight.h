#pragma once

#include <string>
#include <vector>

#include "battle/FightResult.h"
#include "engine/core/Routine.h"

// One special mode: how it starts, and what the server hears of its end.
struct SpecialFight {
    const char* name;
    engine::Routine (*next)();
    const char *report, *answer;
    battle::Outcome whenTimeIsUp = battle::Outcome::Draw, whenLost = battle::Outcome::Lost;
    bool isLossReported = true;
    bool canBeSkipped = false;
    bool canBeWon = true;
    bool canBeQuit = true;

    static const std::vector<SpecialFight>& All();
    static const SpecialFight& Of(const std::string& name);
};
