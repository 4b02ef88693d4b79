#pragma once

#include <optional>

#include "battle/testbench/HeadlessFight.h"
#include "tests/player/support/PlayerFixture.h"

using battle::Hero;
using battle::Heroes;

// Two teams on a plain field, with the game's own tables and without a display:
//
//     Stage("rusk-3 lv 20, pell-3 lv 20 @5 | capling boss lv 20");
//     fight().dice.SetNext({0, 1});     // the next two draws
//     Left(1).health.TakeDamage({.amount = 50, .attacker = &Right(1)});
//     Steps(10);                        // of the battle
class FightFixture : public PlayerFixture {
 protected:
    FightFixture();
    ~FightFixture() override;

    void Stage(std::string_view teams, uint64_t seed = 1);
    void Steps(int count);

    battle::FightManager& fight() { return _one->fight; }
    battle::HeadlessFight& one() { return *_one; }
    // By place on the grid; a test that names nobody fails.
    Hero& Left(int32_t location) { return At(fight().left, location); }
    Hero& Right(int32_t location) { return At(fight().right, location); }
    // "3 1": their places, in order.
    static std::string Places(const Heroes& heroes);

 private:
    static Hero& At(battle::Side& side, int32_t location);
    std::optional<battle::HeadlessFight> _one;
};
