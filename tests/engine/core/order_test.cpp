/*
 * Pins down when things run inside Engine::Frame: the order of the stages, the hooks of a
 * component, the cutting of game time into fixed steps, and how far an exception reaches.
 * Callbacks write lines into one global diary, which the tests compare as a whole, so a missing,
 * extra or misplaced call fails. Tests clear it midway to look at a single step. Tests about
 * errors listen to the log and must take their listener away before the variables it captures are
 * gone.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Signal.h"
#include "engine/core/Template.h"

using namespace engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> theDiary;
void Note(std::string line) {
    theDiary.push_back(std::move(line));
}

// The constructor body runs after the members are built, so the diary starts empty even if making
// the engine or the node wrote into it.
struct OrderTest : testing::Test {
    OrderTest() { theDiary.clear(); }
    Engine engine;
    Ref<Node> node = engine.Root().AddChild("Node");
};

// Writes down every hook that it is given.
struct Diary : Component {
    void OnCreate() override { Note(Host().Name() + " create " + std::to_string(number)); }
    void OnEnable() override { Note(Host().Name() + " enable"); }
    void OnStart() override { Note(Host().Name() + " start " + std::to_string(number)); }
    void OnFixedStep() override { Note("fixed"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisable() override { Note(Host().Name() + " disable"); }
    void OnDestroy() override { Note(Host().Name() + " destroy"); }
    int number = 0;
};
// Registers the class under its name, with number as an attribute that a template can set, as in
// the Diary tag with number 5 further down.
COMPONENT(Diary) {
    it.Has("number", &Diary::number);
}

}  // namespace

TEST_F(OrderTest, AFrameRunsItsStagesInOrder) {
    for (int stage = 0; stage < static_cast<int>(Stage::Count); ++stage)
        engine.At(static_cast<Stage>(stage), node.Get(), [stage] { Note(std::to_string(stage)); });
    // A fixed step is 0.02 seconds long, so this frame holds exactly one and the number of that
    // stage is written once.
    engine.Frame(0.02);
    std::vector<std::string> inOrder;
    for (int stage = 0; stage < static_cast<int>(Stage::Count); ++stage)
        inOrder.push_back(std::to_string(stage));
    EXPECT_EQ(theDiary, inOrder);
}

TEST_F(OrderTest, AComponentIsStartedOnceAfterItsFieldsAreSetAndBeforeAnyStep) {
    node->SetActive(false);
    auto diary = node->Add<Diary>();
    engine.Frame(0.02);
    // OnCreate comes within Add, even on a hidden node, while enabling and starting wait until it
    // is shown.
    EXPECT_THAT(theDiary, ElementsAre("Node create 0"));

    theDiary.clear();
    node->SetActive(true);
    // Set after OnEnable has run but before the frame. Start sees the 7 because it is put off
    // until the next frame, which leaves the caller time to fill in fields.
    diary->number = 7;
    engine.Frame(0.02);
    EXPECT_THAT(theDiary, ElementsAre("Node enable", "Node start 7", "fixed", "update", "late"));

    theDiary.clear();
    node->SetActive(false);
    node->SetActive(true);
    node->Destroy();
    // No frame runs here, so these hooks come inside the calls themselves. Showing the node again
    // does not start it a second time, and destroying it disables it first.
    EXPECT_THAT(theDiary,
                ElementsAre("Node disable", "Node enable", "Node disable", "Node destroy"));
}

TEST_F(OrderTest, WhatIsMadeInOneStageIsStartedBeforeTheNext) {
    struct Newcomer : Component {
        void OnStart() override { Note("started"); }
    };
    // The last stage has no next one within the frame, so it is left out as a maker. A stage in
    // the middle first notes "next" for the pair before it and then makes the newcomer of its own
    // pair, which keeps the diary in strict pairs.
    for (int stage = 0; stage + 1 < static_cast<int>(Stage::Count); ++stage) {
        Engine::Current().At(static_cast<Stage>(stage), node.Get(),
                             [this] { node->AddChild("New")->Add<Newcomer>(); });
        Engine::Current().At(static_cast<Stage>(stage + 1), node.Get(), [] { Note("next"); });
    }
    engine.Frame(0.02);
    const int pairs = static_cast<int>(Stage::Count) - 1;
    ASSERT_EQ(theDiary.size(), 2u * pairs);
    for (int i = 0; i < pairs; ++i) {
        EXPECT_EQ(theDiary[2 * i], "started") << i;
        EXPECT_EQ(theDiary[2 * i + 1], "next") << i;
    }
}

TEST_F(OrderTest, AStartStepMayNeedOthersToBeStartedAndMakeMore) {
    struct Maker : Component {
        void OnStart() override {
            // The first Maker starts the other two from inside its own start. This must neither
            // start a component twice nor lose the ones that are added on the way.
            Engine::Current().StartWaiting();  // as physics by hand does
            Host().AddChild("Late")->Add<Diary>();
        }
    };
    for (int i = 0; i < 3; ++i) node->Add<Maker>();
    // Starting needs no time to pass, so a frame of 0 seconds will do.
    engine.Frame(0);
    EXPECT_EQ(std::count(theDiary.begin(), theDiary.end(), "Late start 0"), 3);
}

TEST_F(OrderTest, CallbacksOfOneKindRunInOrderOfCreation) {
    struct Worker : Component {
        void OnUpdate() override { Note(Host().Name()); }
    };
    auto first = node->AddChild("first"), second = node->AddChild("second");
    first->Add<Worker>();
    second->Add<Worker>();
    // Neither the new place among the siblings nor being hidden and shown again changes the order
    // of updates.
    second->SetSiblingIndex(0);
    first->SetActive(false);
    engine.Frame(0.01);
    first->SetActive(true);
    theDiary.clear();
    engine.Frame(0.01);
    EXPECT_THAT(theDiary, ElementsAre("first", "second"));
}

TEST_F(OrderTest, AHiddenObjectGetsNoUpdatesButItsHandlersAndTimedCallsGoOn) {
    auto diary = node->Add<Diary>();
    Signal<> signal;
    signal.Add(diary.Get(), [] { Note("heard"); });
    diary->After(0.1, [] { Note("later"); });
    // This frame gets the start over with. The lines of hiding are then cleared, so an update of
    // the hidden node would stand out.
    engine.Frame(0.02);
    node->SetActive(false);
    theDiary.clear();
    signal.Post();
    engine.RunFor(0.2);
    EXPECT_THAT(theDiary, ElementsAre("heard", "later"));
}

TEST_F(OrderTest, ADelayedDestroyCountsGameTimeAndComesAtTheEndOfTheFrame) {
    auto now = node->AddChild("now"), later = node->AddChild("later");
    now->Destroy(0);
    later->Destroy(0.5);
    EXPECT_TRUE(now);
    // Destroy(0) still waits for the end of the frame, and callbacks of the EndOfFrame stage come
    // before it.
    engine.At(Stage::EndOfFrame, node.Get(), [&] { Note(now ? "there" : "gone"); });
    engine.Frame(0.01);
    EXPECT_THAT(theDiary, ElementsAre("there"));
    EXPECT_FALSE(now);

    Clock::SetScale(0);
    engine.RunFor(1);
    EXPECT_TRUE(later);
    Clock::SetScale(2);
    // 0.3 real seconds at scale 2 are 0.6 game seconds, past the 0.5 of the delay. The second at
    // scale 0 counted for nothing.
    engine.RunFor(0.3);
    EXPECT_FALSE(later);
}

TEST_F(OrderTest, ACopyIsCreatedWhenAllItsNodesExistWithTheirValues) {
    struct Looker : Component {
        void OnCreate() override {
            // Late stands further down in the template, yet it can be found with its number
            // already set. So nodes and values come first, and OnCreate follows for the whole
            // copy.
            Note("sees " + std::to_string(Need<Diary>("Late").Get()->number));
        }
    };
    Registry::Add<Looker>("Looker", [](ClassOf<Looker>&) {});
    auto form = Template::Parse(R"(<template><node><Looker/>
        <node name="Late"><Diary number="5"/></node></node></template>)",
                                "Form");
    // On a hidden parent the copy is neither enabled nor started, which keeps those lines out of
    // the diary.
    node->SetActive(false);
    form->Create(node, "Form");
    EXPECT_THAT(theDiary, ElementsAre("sees 5", "Late create 5"));
}

TEST_F(OrderTest, FixedStepsAreEqualPiecesOfGameTime) {
    int steps = 0;
    engine.At(Stage::FixedStep, node.Get(), [&] { ++steps; });
    struct Case {
        float scale;
        int steps;
    };
    // One game second holds 50 steps, so scale 2.5 gives 125. Such a frame is 0.025 game seconds
    // long and now and then needs two steps, while at scale 0.5 it takes four frames to fill one.
    for (auto [scale, expected] : {Case{1, 50}, {0, 0}, {2.5f, 125}, {0.5f, 25}}) {
        steps = 0;
        Clock::SetScale(scale);
        engine.RunFor(1, 0.01);
        EXPECT_NEAR(steps, expected, 1) << scale;
    }
}

TEST_F(OrderTest, ALongFrameCountsAsATenthOfASecond) {
    engine.Frame(5);
    EXPECT_FLOAT_EQ(Clock::Delta(), 0.1f);
    EXPECT_DOUBLE_EQ(Clock::GameTime(), 0.1);
    // The limit holds for game time; real time counts the five seconds in full.
    EXPECT_DOUBLE_EQ(Clock::RealTime(), 5);
}

TEST_F(OrderTest, AnErrorEndsOnlyTheCallbackThatThrewIt) {
    struct Faulty : Component {
        void OnUpdate() override { throw Error("broken"); }
    };
    auto fails = [](const char* what) { return [what] { throw Error(what); }; };
    auto faulty = node->Add<Faulty>();
    node->Add<Diary>();
    // Each throwing callback has a healthy neighbour of the same kind, which must still run.
    faulty->After(0, fails("timed"));
    faulty->After(0, [] { Note("timed call"); });
    engine.At(Stage::Tweens, faulty.Get(), fails("stage"));
    Engine::Hand(fails("handed"));
    Engine::Hand([] { Note("handed call"); });

    std::vector<std::string> logged;
    Log::SetListener([&](LogLevel, std::string_view line) { logged.emplace_back(line); });
    engine.Frame(0.01);
    Log::SetListener(nullptr);
    // The prefix tells where the error was caught: a component is named by its class, and a
    // callback of a stage counts as the frame. The order is that in which a frame runs them.
    EXPECT_THAT(logged, ElementsAre("handed work: handed", "Faulty: broken", "routine: timed",
                                    "frame: stage"));
    EXPECT_THAT(theDiary, testing::IsSupersetOf({"handed call", "update", "timed call", "late"}));
}

TEST_F(OrderTest, AFixedStepThatStopsTimeIsTheLastOfItsFrame) {
    int steps = 0;
    engine.At(Stage::FixedStep, node.Get(), [&] {
        // Equality, not at least 2, so that the later steps do not stop the clock again.
        if (++steps == 2) Clock::SetScale(0);
    });
    Clock::SetScale(2);
    // 0.05 seconds at scale 2 are 0.1 game seconds, or five steps. The second one stops time and
    // the other three are dropped.
    engine.Frame(0.05);
    EXPECT_EQ(steps, 2);
    EXPECT_NEAR(Clock::GameTime(), 0.04, 1e-9);
    EXPECT_NEAR(Clock::Delta(), 0.04, 1e-6);
    // Two steps of 0.02 used up 0.02 real seconds at scale 2, so 0.03 of the 0.05 stood still.
    EXPECT_NEAR(Clock::StillDelta(), 0.03, 1e-6) << "real seconds";
    engine.Frame(0.05);
    EXPECT_NEAR(Clock::StillDelta(), 0.05, 1e-6);
    Clock::SetScale(1);
    engine.Frame(0.05);
    // This frame adds two steps of its own. Had the dropped 0.06 been kept, there would be 0.11 to
    // spend and five steps.
    EXPECT_EQ(steps, 4) << "what was left of the first frame is never made up for";
    EXPECT_EQ(Clock::StillDelta(), 0);
}

TEST(Order, WhatThrowsInEachFrameIsToldOnceAndThenCounted) {
    Engine engine;
    bool throws = true;
    engine.At(Stage::Update, &engine.Root(), [&] {
        if (throws) throw Error("no row 7");
    });
    std::vector<std::string> logged;
    Log::SetListener([&](LogLevel, std::string_view line) { logged.emplace_back(line); });
    // Fifty throwing frames make two lines: the message, and once more with the count of ten.
    for (int frame = 0; frame < 50; ++frame) engine.Frame(0.01);
    throws = false;
    // One frame without the error ends the series, so the next throw is told in full again.
    engine.Frame(0.01);
    throws = true;
    engine.Frame(0.01);
    Log::SetListener(nullptr);
    EXPECT_THAT(logged,
                ElementsAre("frame: no row 7", "frame: no row 7 (10 frames)", "frame: no row 7"));
}

TEST(Order, SoIsWhatAComponentThrowsInEachFrame) {
    struct Broken : Component {
        void OnUpdate() override { throw Error("no row 7"); }
    };
    Engine engine;
    engine.Root().Add<Broken>();
    int lines = 0;
    Log::SetListener([&](LogLevel, std::string_view) { ++lines; });
    for (int frame = 0; frame < 50; ++frame) engine.Frame(0.01);
    Log::SetListener(nullptr);
    // The same two lines as for a stage: the first and the one with the count.
    EXPECT_EQ(lines, 2);
}
