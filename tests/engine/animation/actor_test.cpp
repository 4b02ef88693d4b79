/*
 * Tests how an Actor plays clips through the states of a StateMachine: when events are told, how
 * states change and what pose is shown. The fixture builds one figure from the small clips and
 * states below and records its events in told; TellStates adds changes of state to the same list.
 * A test starts a state with Play or a parameter, moves time with Frame, RunFor or Advance, and
 * compares the list or the pose.
 */
#include "engine/animation/Actor.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/ClipBook.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Times are in milliseconds and ! marks an event: attack tells hit at 0.16 s and lasts 0.4 s.
constexpr char KClips[] = R"(
idle loop 500
  0
  250  squash 1.1
attack 400
  0    !start
  100  x -10 !wind
  160  x 40 !hit
  400  !end
hit 400
  0
  120  turn -9
  400
spin loop 90
  0    !a
  30   !b
  60   !c
)";

// Idle comes first and is where a figure begins. Spin has no way out, so it runs until a test
// calls Play.
constexpr char KStates[] = R"(
bool Attack
int Number
trigger Jump
layer Base Layer
state Idle idle
  Attack -> Attack 0.1
  Number = 2 & Jump -> Spin
state Attack attack
  ended -> Idle
state Spin spin
)";

class Clips : public Component, public ClipSource {
 public:
    Found FindClip(std::string_view name) const override { return {book->Find("", name)}; }
    // Each figure has its own here, as a test replaces it in the middle of a clip.
    std::shared_ptr<const ClipBook> book = ClipBook::Parse(KClips, "clips");
};

struct ActorTest : testing::Test {
    ActorTest() {
        node->Add<Clips>();
        actor->SetMachine(StateMachine::Parse(KStates, "states"));
        actor->events.Add(&*node, [this](const std::string& event) { told.push_back(event); });
    }

    void TellStates() {
        actor->left.Add(&*node, [this](const std::string& state) { told.push_back("-" + state); });
        actor->entered.Add(&*node,
                           [this](const std::string& state) { told.push_back("+" + state); });
    }

    Engine engine;
    Ref<Node> node = engine.Root().AddChild("figure");
    Ref<Actor> actor = node->Add<Actor>();
    std::vector<std::string> told;
};

}  // namespace

// From frames that show each event for long to frames that hold many passes.
TEST_F(ActorTest, EachEventFiresOncePerPassAndInOrder) {
    struct {
        float speed;
        double frame;
    } cases[] = {{1, 0.007}, {1, 0.061}, {0.25f, 0.05}, {20, 0.1}};
    for (auto& [speed, frame] : cases) {
        told.clear();
        actor->Play("Spin");
        actor->SetSpeed(speed);
        constexpr int KFrames = 50;
        for (int i = 0; i < KFrames; ++i) engine.Frame(frame);
        // The event at time 0 comes with the first frame, so after n thirds of a pass between n
        // and n + 1 events are told, and n + 0.5 is the middle. Speed 1 with frames of 0.007 s:
        // 0.35 / 0.09 * 3 = 11.7, so 12 events.
        double passes = KFrames * frame * speed / 0.09;
        EXPECT_NEAR(double(told.size()), passes * 3 + 0.5, 1) << speed << " " << frame;
        for (size_t i = 0; i < told.size(); ++i)
            ASSERT_EQ(told[i], std::string(1, "abc"[i % 3])) << speed << " " << frame;
    }
}

TEST_F(ActorTest, BlowsKeepTheirPaceAtAnyFrameRate) {
    actor->Set("Attack", true);
    for (double frame : {0.002, 0.1}) {
        actor->Play("Attack");
        told.clear();
        engine.RunFor(8, frame);
        // 8 s hold 20 attacks of 0.4 s. If the way through Idle cost a frame each time, frames of
        // 0.1 s would leave only 16.
        EXPECT_NEAR(std::count(told.begin(), told.end(), "hit"), 20, 1) << frame;
    }
}

TEST_F(ActorTest, LeavingIsToldBeforeEntering) {
    TellStates();
    actor->Set("Attack", true);
    engine.Frame(0.01);
    EXPECT_THAT(told, ElementsAre("-Base Layer.Idle", "+Base Layer.Attack", "start"));
    told.clear();
    actor->Set("Attack", false);
    // Half a second passes the end at 0.4 s; with Attack off, the figure then stays in Idle.
    engine.RunFor(0.5, 0.05);
    EXPECT_THAT(told, ElementsAre("wind", "hit", "end", "-Base Layer.Attack", "+Base Layer.Idle"));
    EXPECT_TRUE(actor->IsIn("Base Layer.Idle"));
}

TEST_F(ActorTest, ACallbackMayLeadOnAndNothingOfTheOldStateFollows) {
    TellStates();
    actor->events.Add(&*node, [this](const std::string& event) {
        if (event == "wind") actor->Play("Spin");
    });
    actor->Play("Attack");
    engine.Frame(0.1);
    told.clear();
    // Spin was begun inside the last frame, but its first event, a, waits for this one.
    engine.Frame(0.001);
    // Runs while Play("Attack") is leaving Spin. It leads to Idle instead, so Attack is never
    // entered; the condition keeps it from calling Play again once Idle is reached.
    actor->left.Add(&*node, [this] {
        if (!actor->IsIn("Idle")) actor->Play("Idle");
    });
    actor->Play("Attack");
    EXPECT_THAT(told, ElementsAre("a", "-Base Layer.Spin", "+Base Layer.Idle"));
}

TEST_F(ActorTest, ATriggerIsUsedUpByTheWayItOpens) {
    actor->Trigger("Jump");
    engine.Frame(0.01);
    EXPECT_TRUE(actor->IsSet("Jump")) << "the number isn't 2 yet";
    // The trigger has waited since the first frame; now both halves of the condition hold.
    actor->Set("Number", 2);
    engine.Frame(0.01);
    EXPECT_TRUE(actor->IsIn("Spin"));
    EXPECT_FALSE(actor->IsSet("Jump"));
}

TEST_F(ActorTest, ShownAgainItBeginsAnewAndKeepsItsParameters) {
    actor->Set("Number", 7);
    actor->Play("Attack");
    engine.Frame(0.1);
    node->SetActive(false);
    told.clear();
    engine.RunFor(1);
    EXPECT_TRUE(told.empty()) << "a hidden figure stands still";
    node->SetActive(true);
    EXPECT_TRUE(actor->IsIn("Idle"));
    EXPECT_EQ(actor->Number("Number"), 7);
    // Tells start again, since the clip doesn't go on from the 0.1 s it had reached when hidden.
    actor->Play("Attack");
    engine.Frame(0.01);
    EXPECT_THAT(told, ElementsAre("start"));
}

TEST_F(ActorTest, UnscaledItPlaysWhileGameTimeStandsStill) {
    Clock::SetScale(0);
    actor->Play("Attack");
    engine.Frame(0.1);
    EXPECT_THAT(told, ElementsAre());
    // Not even start, at time 0 of the clip, was told while time stood still; it comes with the
    // next frame.
    actor->SetUnscaled(true);
    engine.Frame(0.1);
    EXPECT_THAT(told, ElementsAre("start", "wind"));
}

TEST_F(ActorTest, AFadeTakesFixedSecondsAtAnySpeed) {
    actor->Play("Attack");
    engine.Frame(0.1);
    // If the fade followed this speed, it would take 100 s instead of 0.1. After half of it, x is
    // halfway from -10 to 0.
    actor->SetSpeed(0.001f);
    actor->Play("Idle", 0.1f);
    engine.Frame(0.05);
    EXPECT_NEAR(actor->CurrentPose()[Move::X], -5, 0.5);
    engine.Frame(0.05);
    EXPECT_EQ(actor->CurrentPose()[Move::X], 0);
}

TEST_F(ActorTest, ADrivenOneIsMovedByItsOwnerAloneAndShownSmoothly) {
    actor->SetDriven(true);
    actor->Play("Attack");
    engine.Frame(0.1);
    EXPECT_THAT(told, ElementsAre());
    actor->Advance(0.07f);
    engine.Frame(0.07);
    // One step of 0.02 s over three frames.
    actor->Advance(0.02f);
    // The clip is already at 0.09 s, but the pose still starts from 0.07 s and follows over the
    // next frames, with x falling towards -10.
    std::vector<float> shown{actor->CurrentPose()[Move::X]};
    for (int i = 0; i < 2; ++i) {
        engine.Frame(0.01);
        shown.push_back(actor->CurrentPose()[Move::X]);
    }
    EXPECT_GT(shown[0], shown[1]);
    EXPECT_GT(shown[1], shown[2]);
    EXPECT_THAT(told, ElementsAre("start"));
    // 0.07 + 0.02 + 0.02 = 0.11 s, which passes wind at 0.1; events come with Advance and don't
    // wait for a frame.
    actor->Advance(0.02f);
    EXPECT_THAT(told, ElementsAre("start", "wind"));
}

TEST_F(ActorTest, ABlowIsSeenAndTheOwnAttackGoesOn) {
    actor->Play("Attack");
    engine.Frame(0.1);
    actor->Halt(0.06f);
    actor->Recoil();
    engine.Frame(0.05);
    EXPECT_EQ(actor->CurrentPose()[Move::X], -10) << "both stand still for a moment";
    // The halt has 0.01 s left, so 0.09 s of the hit clip play, most of the way to turn -9 at 0.12
    // s.
    engine.Frame(0.1);
    EXPECT_LT(actor->CurrentPose()[Move::Turn], -4) << "then the struck one tips back";
    engine.RunFor(0.5, 0.05);
    EXPECT_EQ(actor->CurrentPose()[Move::Turn], 0);
    // This hit is the attack's own event; the clip called hit has none.
    EXPECT_THAT(told, ElementsAre("start", "wind", "hit", "end"));
}

// The clips of an archive take the place of the built-in ones while figures play.
TEST_F(ActorTest, AClipOutlivesItsBook) {
    // Replaces the book while one of its clips is telling an event, so the actor must keep alive
    // what it plays.
    actor->events.Add(&*node,
                      [this] { node->Get<Clips>()->book = ClipBook::Parse(KClips, "new"); });
    actor->Play("Attack");
    engine.RunFor(0.2, 0.05);
    node->Get<Clips>()->book = ClipBook::Parse(KClips, "new");
    engine.RunFor(0.5, 0.05);
    EXPECT_THAT(told, ElementsAre("start", "wind", "hit", "end"));
}

TEST_F(ActorTest, NothingMoreIsToldOnceAHandlerDestroyedTheFigure) {
    int heard = 0;
    // Added for the root, so that the handler doesn't go with the figure. The frame holds start
    // and wind; only start may be heard.
    actor->events.Add(&engine.Root(), [&] { ++heard, node->Destroy(); });
    actor->Play("Attack");
    engine.Frame(0.1);
    EXPECT_EQ(heard, 1);
}

TEST(StateMachine, ABrokenOneIsRefusedWithItsLine) {
    struct {
        const char *text, *message;
    } cases[] = {
        {"", "there are no states"},
        {"state A a\n  ended -> B", "line 2: no state is called B"},
        {"state A a\n  Speed > 1 -> A", "line 2: no parameter is called Speed"},
        {"float Speed\nstate A a\n  Speed > x -> A", "line 3"},
        {"state A a\n  ended ->", "line 2: a way is"},
        {"stat A a", "line 1: \"stat\""},
    };
    // Parse must throw; getting past it is the failure. The message has to name the file too.
    for (auto& [text, message] : cases) {
        try {
            StateMachine::Parse(text, "broken.states");
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(message));
            EXPECT_THAT(error.what(), testing::HasSubstr("broken.states"));
        }
    }
}
