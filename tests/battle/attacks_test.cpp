/*
 * Checks how many blows land when a unit strikes, by letting fights run and counting in what
 * HitTexts collected. Duel sets one unit against another before the fight goes on, and HitTexts
 * must be there before the blows that it is to collect. A blow leaves one space in its text, so
 * counting spaces counts blows.
 */
#include "engine/animation/Actor.h"
#include "tests/battle/support/Duel.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/battle/support/HitTexts.h"

// Some clips are shorter than the interval, some longer.
TEST_F(FightFixture, AUnitStrikesOnceInEachInterval) {
    for (auto figure : {"rusk-3", "dawnplate-5", "nightglass-5", "pell-3", "capling"})
        for (float speed : {1.f, 2.5f})
            for (double frame : {0.01, 0.033, 0.1}) {
                Stage(std::string("rusk-3 @5 | ") + figure);
                auto& unit = Right(1);
                Duel(unit, Left(5));
                unit.casting.SetSkill(nullptr);
                HitTexts blows(Left(5));
                fight().pace.SetBattleSpeed(speed);
                // Nearly six intervals, as a number of steps of 0.02 seconds: an interval of 1
                // second gives 295. Six blows fit in, with the seventh still a tenth of an
                // interval away. The end is counted in steps, so neither speed nor frame length
                // may change the result.
                const auto end =
                    fight().steps.Now() +
                    std::lround(5.9 * unit.figures.normalAttackIntervalWithBuffs() / 0.02);
                while (fight().steps.Now() < end) engine.Frame(frame);
                const auto texts = blows.Take();
                EXPECT_EQ(std::ranges::count(texts, ' '), 6)
                    << figure << " at speed " << speed << " in frames of " << frame << ": "
                    << texts;
                fight().pace.SetNormalBattleSpeed();
            }
}

TEST_F(FightFixture, OnlyWhatIsThrownReachesOthers) {
    struct Case {
        const char* figure;
        int struck;
    };
    for (auto& [figure, struck] : {Case{"pell-3", 3}, {"rusk-3", 1}}) {
        Stage(std::string(figure) + " @5 | capling, capling, capling");
        auto& unit = Left(5);
        std::vector<HitTexts> blows;
        for (auto foe : fight().right.Units()) {
            Duel(unit, *foe);
            blows.emplace_back(*foe);
        }
        // More than there are foes, so the number struck depends on the kind of attack alone.
        unit.talents.ExtraNormalAttackTargetCount = 5;
        // Strikes at once, without waiting for a clip; the steps after it give what was thrown the
        // time to arrive.
        unit.attacks.OnNormalAttackHitFrame();
        Steps(50);
        EXPECT_EQ(std::ranges::count_if(blows, [](auto& one) { return !one.Take().empty(); }),
                  struck)
            << figure;
    }
}

TEST_F(FightFixture, AClipThatStrikesTwiceIsOneBlow) {
    Stage("fenn-3 | capling");
    Duel(Left(1), Right(1));
    HitTexts blows(Right(1));
    // Plays the clip directly, so that no second attack by the unit's own choice is asked for
    // here.
    Left(1).body.Model().Below<engine::Actor>()->Play("Attack_2");
    Steps(30);
    EXPECT_EQ(std::ranges::count(blows.Take(), ' '), 1);
}
