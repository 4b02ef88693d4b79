#include "battle/FightManager.h"
#include "tests/battle/support/FightFixture.h"

namespace {

// Stands beside its foe and has chosen it, as if it had walked there.
void Face(Hero& hero, Hero& foe) {
    hero.walking.Warp(foe.body.Position() - foe.body.Forward(), foe.body.Yaw());
    hero.targets.SetNormalAttackTarget(&foe);
    hero.fight.SetBattleStarted(true);  // all are healthy then
    for (auto unit : {&hero, &foe}) unit->health.SetCurrentHp(1e9f);
}

}  // namespace

// The clips of some figures strike twice, others are shorter than the interval.
TEST_F(FightFixture, AUnitStrikesOnceInEachInterval) {
    for (auto figure : {"rusk-3", "old-brine-5", "pell-3", "capling"})
        for (float speed : {1.f, 2.5f})
            for (double frame : {0.01, 0.033, 0.1}) {
                Stage(std::string("rusk-3 @5 | ") + figure);
                auto& unit = Right(1);
                Face(unit, Left(5));
                fight().pace.SetBattleSpeed(speed);
                const double interval = unit.figures.normalAttackIntervalWithBuffs();
                const auto begun = fight().steps.Now();
                const int blows = 4;
                while (unit.energy.CurPower() < blows * fight().AttackPowerUp() &&
                       fight().steps.Now() < 3000) {
                    Left(5).casting.SetCasting(true);  // it strikes nobody meanwhile
                    engine.Frame(frame);
                }
                const double seconds = double(fight().steps.Now() - begun) * battle::Steps::KStep;
                EXPECT_NEAR(seconds / interval, blows - 0.5, 0.5)
                    << figure << " at speed " << speed << " in frames of " << frame;
                fight().pace.SetNormalBattleSpeed();
            }
}
