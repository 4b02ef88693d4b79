/*
 * Runs particle sources through simulated time and compares how many particles live with what
 * rate, bursts and delay should give. Make sets a life of 100 seconds, longer than the first two
 * tests run, so there Count is the sum of what has come until a source is cleared. The second test
 * stops the clock and moves time by hand with Advance, and the last follows one particle up and
 * down to its end.
 */
#include "engine/draw/Particles.h"

#include "engine/core/Clock.h"
#include "engine/draw/Quality.h"
#include "tests/engine/draw/DrawTest.h"

using namespace engine;

namespace {

struct ParticlesTest : DrawTest {
    Ref<Particles> Make(const Ref<Node>& parent) {
        auto source = parent->AddChild("Particles")->Add<Particles>();
        source->life = Vec2(100);
        return source;
    }
};

}  // namespace

TEST_F(ParticlesTest, AsManyComeAtAnyFrameRate) {
    for (double frame : {0.004, 1 / 60.0, 0.07}) {
        for (bool loops : {false, true}) {
            auto source = Make(&engine.Root());
            source->delay = 0.5f;
            source->duration = 1;
            source->loops = loops;
            source->rate = 10;
            source->bursts = {{0, 5}, {0.25f, 7}};
            engine.RunFor(0.42, frame);
            EXPECT_EQ(source->Count(), 0u);
            engine.RunFor(3.5, frame);  // 3.4 seconds after the delay
            // Looping, 3.42 seconds at 10 a second give 34, and four rounds of both bursts, the
            // last at 3 and 3.25, give 4 * 12 = 48. Without loops it is one second of the rate and
            // one round.
            EXPECT_NEAR(static_cast<float>(source->Count()), loops ? 34 + 48 : 10 + 12, 1)
                << frame << loops;
            source->Host().Destroy();
        }
    }
}

TEST_F(ParticlesTest, StopsPlaysAndAdvancesWithThoseBelow) {
    auto upper = Make(&engine.Root()), lower = Make(&upper->Host());
    for (auto& source : {upper, lower}) {
        source->rate = 10;
        source->loops = true;
    }
    Clock::SetScale(0);
    engine.RunFor(1);
    EXPECT_EQ(lower->Count(), 0u);
    upper->Advance(2);
    EXPECT_NEAR(static_cast<float>(lower->Count()), 20, 1);
    upper->Advance(1, false, false);
    EXPECT_NEAR(static_cast<float>(upper->Count()), 30, 1);
    EXPECT_NEAR(static_cast<float>(lower->Count()), 20, 1);

    Clock::SetScale(1);
    upper->Stop();
    engine.RunFor(1);
    EXPECT_NEAR(static_cast<float>(lower->Count()), 20, 1);
    upper->Stop(true, true);
    EXPECT_FALSE(lower->IsAlive());
    upper->Play(false);
    engine.RunFor(1);
    EXPECT_TRUE(upper->IsAlive());
    EXPECT_FALSE(lower->IsAlive());
}

TEST_F(ParticlesTest, EndsByItselfAndMovesAsItIsPulled) {
    auto source = Make(&engine.Root());
    source->bursts = {{0, 1}};
    source->duration = 0.1f;
    source->life = Vec2(1);
    source->speed = Vec2(4);
    source->spread = 0;
    source->pull = {0, -8, 0};
    float highest = 0;
    // The frame runs before the count is asked; asked first, it would be zero and the loop would
    // end at once.
    while (engine.RunFor(0.01, 0.01), source->Count())
        source->ForEach({1, 0, 0}, {0, 1, 0},
                        [&](const auto& one) { highest = std::max(highest, one.place.y); });
    // The pull of 8 uses up the speed of 4 after 0.5 seconds, at 4 * 0.5 - 8 * 0.25 / 2 = 1.
    EXPECT_NEAR(highest, 1, 0.05f);
    EXPECT_NEAR(Clock::GameTime(), 1, 0.05);
    EXPECT_FALSE(source->IsAlive());
}
