/*
 * Runs coroutines on a component and checks when they resume, who stops them and what becomes of
 * their memory. Run executes a routine up to its first wait inside the call; later parts run in
 * the frame, or in a StepTime step, that ends the wait. Stopping a routine or destroying its owner
 * lets code that is running go on to its next wait and no further. Tests note the parts in a diary
 * and compare its order.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Callback.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/StepTime.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct Worker : Component {};

struct RoutineTest : testing::Test {
    Engine engine;
    Ref<Node> node = engine.Root().AddChild("Node");
    Ref<Worker> worker = node->Add<Worker>();
    std::vector<std::string> diary;

    // The wait and the name are taken by value, so they live in the routine's own memory while it
    // is suspended.
    Routine WaitAndNote(Wait wait, std::string name) {
        diary.push_back(name + " begins");
        co_await wait;
        diary.push_back(name);
    }
    // Ends only from outside, and count must outlive it because it is held by reference.
    Routine Forever(int& count) {
        while (true) {
            ++count;
            co_await NextFrame();
        }
    }
};

}  // namespace

TEST_F(RoutineTest, RunsToItsFirstWaitInsideTheCallAndResumesInTheOrderOfWaits) {
    worker->Run(WaitAndNote(Seconds(0.01), "a"));
    worker->Run(WaitAndNote(Seconds(0), "b"));
    worker->After(0, [this] { diary.push_back("c"); });
    EXPECT_THAT(diary, ElementsAre("a begins", "b begins"));
    diary.clear();
    engine.Frame(0.02);
    // All three are due in this frame and resume in the order in which they began to wait, not by
    // their times: a, with 0.01 seconds, comes before b with 0.
    EXPECT_THAT(diary, ElementsAre("a", "b", "c"));
}

TEST_F(RoutineTest, GameWaitsStandStillAtScaleZeroAndRealOnesGoOn) {
    Clock::SetScale(0);
    worker->Run(WaitAndNote(Seconds(0.05), "game"));
    worker->Run(WaitAndNote(RealSeconds(0.05), "real"));
    worker->Run(WaitAndNote(NextFixedStep(), "step"));
    diary.clear();
    engine.RunFor(1);
    EXPECT_THAT(diary, ElementsAre("real"));
    Clock::SetScale(1);
    engine.RunFor(0.1);
    // The next fixed step is due after at most 0.02 seconds, before the 0.05 of the game wait.
    EXPECT_THAT(diary, ElementsAre("real", "step", "game"));
}

TEST_F(RoutineTest, AnEndOfFrameWaitBegunAtTheEndOfAFrameResumesAtTheEndOfTheNext) {
    // The diary is a parameter and not a capture, because captures stay in the lambda object,
    // while parameters are kept by the routine itself.
    auto twice = [](std::vector<std::string>& diary) -> Routine {
        co_await EndOfFrame();
        diary.push_back("first end");
        co_await EndOfFrame();
        diary.push_back("second end");
    };
    engine.At(Stage::Layout, worker.Get(), [this] { diary.push_back("layout"); });
    worker->Run(twice(diary));
    engine.Frame(0.01);
    EXPECT_THAT(diary, ElementsAre("layout", "first end"));
    engine.Frame(0.01);
    EXPECT_THAT(diary, ElementsAre("layout", "first end", "layout", "second end"));
}

TEST_F(RoutineTest, IsBoundToItsOwnersLifeOrToItsBeingShown) {
    int whileAlive = 0, whileShown = 0;
    worker->Run(Forever(whileAlive));
    worker->RunWhileShown(Forever(whileShown));
    engine.Frame(0.01);
    node->SetActive(false);
    node->SetActive(true);
    engine.Frame(0.01);
    // Once inside Run and once in each of the two frames.
    EXPECT_EQ(whileAlive, 3);
    // Once in its call and once in the first frame. Hiding stops it for good; showing the node
    // again does not bring it back.
    EXPECT_EQ(whileShown, 2);
    node->Destroy();
    engine.Frame(0.01);
    EXPECT_EQ(whileAlive, 3);
}

TEST_F(RoutineTest, CodeOfADestroyedOwnerFinishesUpToItsNextWait) {
    auto last = std::make_shared<int>(0);
    auto destroysItself = [](RoutineTest& test, std::shared_ptr<int> last) -> Routine {
        co_await NextFrame();
        // This destroys the owner of the routine that is running. The line after it still runs,
        // the one after the next wait does not.
        test.node->Destroy();
        *last = 1;
        co_await NextFrame();
        *last = 2;
    };
    worker->Run(destroysItself(*this, last));
    engine.RunFor(0.1);
    EXPECT_EQ(*last, 1);
    // The routine held a copy of the pointer, so a count of 1 shows that its parameters are gone
    // too.
    EXPECT_EQ(last.use_count(), 1) << "the routine's memory is freed";
}

TEST_F(RoutineTest, AnotherRoutineIsWaitedForAndItsErrorReachesTheCaller) {
    auto fails = []() -> Routine {
        co_await NextFrame();
        throw Error("lost");
    };
    // The routine maker is passed by value and thus stays alive in the caller while it waits. The
    // error comes out of co_await like that of a plain call and can be caught there.
    auto caller = [](auto fails, std::vector<std::string>& diary) -> Routine {
        try {
            co_await fails();
        } catch (const Error& error) {
            diary.push_back(error.what());
        }
        co_await NextFrame();
        diary.push_back("goes on");
    };
    auto running = worker->Run(caller(fails, diary));
    engine.Frame(0.01);
    // The first frame ends the inner routine, and the caller then waits for another frame.
    EXPECT_TRUE(running.IsRunning());
    engine.Frame(0.01);
    EXPECT_THAT(diary, ElementsAre("lost", "goes on"));
    EXPECT_FALSE(running.IsRunning());
}

TEST_F(RoutineTest, StopsFromOutsideAndFromWithin) {
    int count = 0;
    auto outside = worker->Run(Forever(count));
    outside.Stop();
    engine.Frame(0.01);
    EXPECT_EQ(count, 1);

    RoutineRef self;
    // A reference, because self is filled in when Run returns, after the routine has begun. The
    // wait for a frame makes sure that Stop finds it set.
    auto stopsItself = [](RoutineRef& self, int& count) -> Routine {
        co_await NextFrame();
        self.Stop();
        count = 10;
        co_await NextFrame();
        count = 20;
    };
    self = worker->Run(stopsItself(self, count));
    engine.RunFor(0.1);
    EXPECT_EQ(count, 10);
}

TEST_F(RoutineTest, HandsItsValueToTheOneThatAwaitsItAndGoesOnInsideACall) {
    RoutineCall ring;
    // Suspends whoever awaits it and leaves the means to go on in ring, so that a plain call
    // resumes the routine without a frame.
    struct Bell {
        RoutineCall& ring;
        bool await_ready() const { return false; }
        void await_suspend(RoutineHandle waiting) const { ring = RoutineCall(waiting); }
        void await_resume() const {}
    };
    auto count = [](RoutineCall& ring) -> RoutineOf<std::string> {
        co_await Bell{ring};
        co_return "rung";
    };
    auto listen = [](auto count, RoutineCall& ring, RoutineTest& test) -> Routine {
        test.diary.push_back(co_await count(ring));
        co_await NextFrame();
        test.diary.push_back(co_await count(ring));
    };
    worker->Run(listen(count, ring, *this));
    engine.Frame(0.01);
    EXPECT_THAT(diary, ElementsAre());
    ring();
    // The wait is already over, so a second call does nothing.
    ring();
    EXPECT_THAT(diary, ElementsAre("rung"));
    // Lets the listener reach its second wait, which puts a new call into ring. The owner is
    // destroyed before that one is rung, so it resumes nothing.
    engine.RunFor(0.1);
    node->Destroy();
    ring();
    EXPECT_THAT(diary, ElementsAre("rung"));
}

TEST_F(RoutineTest, AMemberFunctionThatIsOneMayBeACallback) {
    struct Button : Component {
        int pressed = 0;
        Routine Press(int strength) {
            co_await NextFrame();
            pressed += strength;
        }
    };
    auto button = node->Add<Button>();
    Callback<int> press(button.Get(), &Button::Press);
    press(3);
    // The callback returned at the first wait, so the strength is added a frame later; the second
    // frame shows that it is added once.
    EXPECT_EQ(button->pressed, 0);
    engine.Frame(0.01);
    engine.Frame(0.01);
    EXPECT_EQ(button->pressed, 3);
}

TEST_F(RoutineTest, AWaitForStepsEndsInItsStepWhateverTheFramesDo) {
    StepTime time;
    // Begin moves the number of the step on, and End resumes the waits that are due in it.
    auto step = [&] {
        time.Begin();
        diary.push_back(std::to_string(time.Now()));
        if (time.Now() == 1) worker->Run(WaitAndNote(time.For(0.04), "a"));
        time.End();
    };
    step();
    worker->Run(WaitAndNote(time.Steps(0), "b"));
    engine.RunFor(1);
    for (int i = 0; i < 3; ++i) step();
    // 0.04 seconds are two steps, so a, begun in step 1, ends in step 3. Steps(0), begun between
    // two steps, ends with the next one, and the second of frames in between moves neither.
    EXPECT_THAT(diary, ElementsAre("1", "a begins", "b begins", "2", "b", "3", "a", "4"));
}

TEST_F(RoutineTest, AWaitForStepsOutlivesItsTime) {
    {
        StepTime time;
        // The wait must not reach back into the StepTime it came from, which is gone after this
        // block. The steps of another one do not end it.
        worker->Run(WaitAndNote(time.Steps(1), "a"));
    }
    StepTime other;
    other.Begin();
    other.End();
    EXPECT_THAT(diary, ElementsAre("a begins"));
}
