/*
 * Checks the two ways to wait in a fight: For goes by the time of the battle and ForReal by real
 * time. Small routines add a word to a text as their wait ends, and the tests run frames of chosen
 * lengths and look when the word appears.
 */
#include "engine/core/Clock.h"
#include "tests/battle/support/FightFixture.h"

using battle::Steps;

namespace {

// A routine keeps only the references, so the steps and the text must outlive its wait.
engine::Routine Note(Steps& steps, std::string& notes) {
    co_await steps.For(0.1);
    notes += "battle ";
}

engine::Routine NoteReal(Steps& steps, std::string& notes) {
    co_await steps.ForReal(0.1);
    notes += "real ";
}

}  // namespace

TEST_F(FightFixture, WaitsEndInTheSameStepAtAnyFrameRate) {
    for (double frame : {0.01, 0.033, 0.1}) {
        Stage("rusk-3 | capling");
        auto& steps = fight().steps;
        std::string notes;
        int64_t end = 0;
        engine::Routines::Start(&fight(), Note(steps, notes));
        // The limit ends the loop even if the wait doesn't.
        while (notes.empty() && steps.Now() < 100) {
            engine.Frame(frame);
            end = steps.Now();
        }
        EXPECT_EQ(notes, "battle ") << frame;
        // 0.1 seconds are 5 steps. A long frame plays several at once, so the end may be seen
        // later by as many steps as one frame holds.
        EXPECT_LE(end, 5 + frame / Steps::KStep) << frame;
    }
}

// Twice as fast, real time needs twice the steps.
TEST_F(FightFixture, RealTimeGoesOnInAPauseAndBattleTimeRests) {
    Stage("rusk-3 | capling");
    auto& fight = this->fight();
    std::string notes;
    fight.pace.SetBattleSpeed(2);
    engine::Routines::Start(&fight, Note(fight.steps, notes));
    engine::Routines::Start(&fight, NoteReal(fight.steps, notes));
    fight.pace.FightPause();
    const auto before = fight.steps.Now();
    engine.RunFor(0.09, 0.01);
    EXPECT_EQ(notes, "");
    engine.RunFor(0.02, 0.01);
    EXPECT_EQ(notes, "real ");
    EXPECT_EQ(fight.steps.Now(), before);

    fight.pace.FightResume();
    EXPECT_EQ(engine::Clock::Scale(), 2);
    // At double speed 0.06 seconds are 0.12 of the battle, enough for its wait of 0.1.
    engine.RunFor(0.06, 0.01);
    EXPECT_EQ(notes, "real battle ");
    // The scale belongs to the clock and not to this fight, so it would last beyond the test.
    fight.pace.SetNormalBattleSpeed();
}
