#pragma once

#include "battle/FightView.h"
#include "battle/director/CopyManager.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/SpecialFight.h"

// The whole client, in which a veteran fights in one special mode.
struct FightOf : LoginTest, battle::FightView {
    explicit FightOf(const SpecialFight& kind);
    ~FightOf() override { fight().view = &FightView::Nobody(); }

    battle::FightManager& fight() { return battle::FightManager::instance(); }
    battle::CopyManager& director() { return battle::CopyManager::instance(); }
    void ShowResult(const battle::FightResult& result) override { results.push_back(result); }

    // After another login, on a trial that is new, too.
    void Begin();
    long Reports();
    void ExpectHome();
    void ExpectEnd(battle::Outcome outcome, bool isReported = true);

    const SpecialFight kind;
    std::vector<battle::FightResult> results;
};
