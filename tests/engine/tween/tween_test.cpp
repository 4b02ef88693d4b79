/*
 * Checks single tweens on a real engine: when they read their start, what they show in each frame,
 * how they stop, repeat and end, and what becomes of them when a node is hidden or destroyed. Most
 * tests start a tween between frames, run a fixed number of frames of 0.05 seconds and compare the
 * value with one worked out by hand. The last two do the same with tweens that a template
 * describes, and EasingTest checks the curves without an engine.
 */
#include "engine/tween/Tween.h"

#include <gtest/gtest.h>

#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Template.h"
#include "engine/tween/PreparedTween.h"

using namespace engine;

namespace {

struct TweenTest : testing::Test {
    // Frames of 0.05 seconds. What is started between two frames runs through all of the next.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) engine.Frame(0.05);
    }
    float X() const { return node->LocalPosition().x; }

    Engine engine;
    Ref<Node> node = engine.Root().AddChild("Node");
    int ended = 0;
    std::function<void()> countEnd = [this] { ++ended; };
};

}  // namespace

TEST_F(TweenTest, BeginsAtTheValueItFindsWhenItsTimeComesAndSlowsDownTowardsItsEnd) {
    Tween::Move(node, Vec3(10, 0, 0), 0.2).Delay(0.1).OnEnd(&*node, countEnd);
    Frames(1);
    // This falls into the delay, so it becomes the start: half the time later x is 2 + 0.75 * 8 =
    // 8.
    node->SetLocalPosition(Vec3(2, 5, 0));
    Frames(1);
    EXPECT_EQ(node->LocalPosition(), Vec3(2, 5, 0));
    Frames(2);
    EXPECT_FLOAT_EQ(X(), 8);  // 3/4 of the way in half the time
    EXPECT_EQ(ended, 0);
    Frames(2);
    EXPECT_EQ(node->LocalPosition(), Vec3(10, 0, 0));
    EXPECT_EQ(ended, 1);
}

TEST_F(TweenTest, EveryWayToChangeANodeArrives) {
    // A parent away from the origin tells world from local: world x 100 is local 0.
    engine.Root().SetLocalPosition(Vec3(100, 0, 0));
    node->SetLocalPosition(Vec3(1, 2, 3));
    struct Case {
        const char* name;
        Tween tween;
        std::function<Vec3(Node&)> read;
        Vec3 half, whole;
    };
    auto other = [this] {
        auto made = engine.Root().AddChild("Other");
        made->SetLocalPosition(Vec3(1, 2, 3));
        made->SetLocalAngles(Vec3(0, 0, 350));
        return made;
    };
    auto place = [](Node& n) { return n.LocalPosition(); };
    auto scale = [](Node& n) { return n.LocalScale(); };
    auto angles = [](Node& n) { return n.LocalAngles(); };
    std::vector<Ref<Node>> nodes;
    // Braces evaluate the cases in their written order, so nodes[i] belongs to cases[i] as long as
    // every case calls next() just once.
    auto next = [&] { return nodes.emplace_back(other()); };
    // All last two frames, so the first shows the half. The short way from 350 to 30 is 40 degrees
    // forward, with its half at 370, which reads as 10.
    std::vector<Case> cases{
        {"y", Tween::MoveY(next(), 10, 0.1), place, {1, 6, 3}, {1, 10, 3}},
        {"by", Tween::MoveX(next(), 10, 0.1).Relative(), place, {6, 2, 3}, {11, 2, 3}},
        {"world", Tween::MoveWorld(next(), Vec3(100), 0.1), place, {0.5, 51, 51.5}, {0, 100, 100}},
        {"scale", Tween::Scale(next(), 3, 0.1), scale, Vec3(2), Vec3(3)},
        {"scale x", Tween::ScaleX(next(), 3, 0.1), scale, {2, 1, 1}, {3, 1, 1}},
        {"short", Tween::Rotate(next(), Vec3(0, 0, 30), 0.1), angles, {0, 0, 10}, {0, 0, 30}},
        {"short from",
         Tween::Rotate(next(), Vec3(0, 0, 40), 0.1).From(Vec3(0, 0, 20)),
         angles,
         {0, 0, 30},
         {0, 0, 40}},
        // 2,490 degrees to go: 1,245 back from 350 is 185
        {"whole", Tween::Turn(next(), Vec3(0, 0, -2140), 0.1), angles, {0, 0, 185}, {0, 0, 20}},
    };
    for (auto& one : cases) one.tween.Ease(Easing::Linear);
    for (bool isHalf : {true, false}) {
        Frames(1);
        for (size_t i = 0; i < cases.size(); ++i) {
            Vec3 wanted = isHalf ? cases[i].half : cases[i].whole;
            Vec3 found = cases[i].read(*nodes[i]);
            EXPECT_LT(glm::distance(found, wanted), 1e-3) << cases[i].name << " half: " << isHalf;
        }
    }
}

TEST_F(TweenTest, AGivenStartShowsAtOnceAlsoDuringTheDelay) {
    Tween::Scale(node, 1, 0.1).From(0.5).Delay(0.2);
    Frames(1);
    EXPECT_EQ(node->LocalScale(), Vec3(0.5));

    // What a clip event or late update starts is seen right as well.
    auto late = engine.Root().AddChild("Late");
    bool isStarted = false;
    // The stage of the tweens is already over in this frame, so the 0 that Draw finds can only
    // come from From, which writes its value at once.
    engine.At(Stage::Animation, &*node, [&] {
        if (!std::exchange(isStarted, true)) Tween::Scale(late, 1, 0.1).From(0);
    });
    Vec3 drawn(1);
    engine.At(Stage::Draw, &*node, [&] { drawn = late->LocalScale(); });
    Frames(1);
    EXPECT_EQ(drawn, Vec3(0));
}

TEST_F(TweenTest, StoppingByIdLeavesValuesAndCallsNothing) {
    auto other = engine.Root().AddChild("Other");
    Tween::MoveX(node, 10, 0.1).Ease(Easing::Linear).Id("Fly").OnEnd(&*node, countEnd);
    Tween::MoveX(other, 10, 0.1).Id("Fly").OnEnd(&*node, countEnd);
    Frames(1);
    Tween::StopAll("Fly");
    Frames(5);
    // One of two frames was played, so x stays at half of 10.
    EXPECT_FLOAT_EQ(X(), 5);
    EXPECT_EQ(ended, 0);
}

TEST_F(TweenTest, OfTwoTweensOnOneValueBothRunAndTheLaterIsSeen) {
    Tween::MoveX(node, 10, 0.1).OnEnd(&*node, countEnd);
    Tween::MoveX(node, -10, 0.2).From(10).Ease(Easing::Linear).OnEnd(&*node, countEnd);
    Frames(2);
    // The later one is halfway from 10 to -10, while the first has just arrived at 10.
    EXPECT_FLOAT_EQ(X(), 0);
    Frames(2);
    EXPECT_EQ(ended, 2);
}

TEST_F(TweenTest, RealTimeGoesOnWhileGameTimeStandsStill) {
    auto real = engine.Root().AddChild("Real");
    Tween::MoveX(node, 10, 0.1);
    Tween::MoveX(real, 10, 0.1).RealTime();
    Clock::SetScale(0);
    Frames(3);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(real->LocalPosition().x, 10);

    // A frame that took long swallows no animation.
    Tween::MoveX(real, 20, 0.4).Ease(Easing::Linear).RealTime();
    Frames(1);
    engine.Frame(5);
    // 3.75 of 10 units are 0.15 of 0.4 seconds: 0.05 from the first frame and only 0.1 from the
    // one that took 5 seconds.
    EXPECT_FLOAT_EQ(real->LocalPosition().x, 13.75);
}

TEST_F(TweenTest, RepeatsFromTheStartOrGoesBackAndForth) {
    auto swing = engine.Root().AddChild("Swing");
    Tween::MoveX(node, 4, 0.2).Ease(Easing::Linear).Repeat(2).OnEnd(&*node, countEnd);
    Tween::MoveX(swing, 4, 0.2).Ease(Easing::Linear).BackAndForth();
    std::vector<float> once, both;
    for (int i = 0; i < 11; ++i) {
        Frames(1);
        once.push_back(std::round(X()));
        both.push_back(std::round(swing->LocalPosition().x));
    }
    // Four frames make a pass. The second begins at the moment the first ends, so the fourth frame
    // shows 0 and not 4; after the last pass the 4 stays.
    EXPECT_EQ(once, (std::vector<float>{1, 2, 3, 0, 1, 2, 3, 4, 4, 4, 4}));
    // Here the turn shows the 4, and without a count it goes on after the way back.
    EXPECT_EQ(both, (std::vector<float>{1, 2, 3, 4, 3, 2, 1, 0, 1, 2, 3}));
    EXPECT_EQ(ended, 1);
}

TEST_F(TweenTest, PausesAndRestartsAlsoFromItsOwnEnd) {
    Tween move;
    move.Stop();  // nothing was started yet
    move = Tween::MoveX(node, 2, 0.1).From(1).Ease(Easing::Linear);
    // The first two ends restart the tween, the third doesn't. The callback holds move by
    // reference, so move has to live as long as the tween may end.
    move.OnEnd(&*node, [&] {
        if (++ended < 3) move.Restart();
    });
    Frames(1);
    move.Pause();
    Frames(5);
    EXPECT_FLOAT_EQ(X(), 1.5);
    move.Resume();
    Frames(1);
    EXPECT_EQ(ended, 1);
    // It ended and restarted within this frame, so the start is seen and not the 2.
    EXPECT_FLOAT_EQ(X(), 1);
    Frames(4);
    EXPECT_EQ(ended, 3);
    EXPECT_FALSE(move.IsRunning());
    move.Restart();
    EXPECT_TRUE(move.IsRunning());
}

TEST_F(TweenTest, EndsWithItsOwnerAndGoesOnWhileHidden) {
    auto owner = engine.Root().AddChild("Owner");
    int changes = 0;
    Tween::Number(&*owner, 0, 1e9, 0.2, [&](double) { ++changes; }).OnEnd(&*node, countEnd);
    Frames(2);
    EXPECT_EQ(changes, 2);
    // Half of the 0.2 seconds is over. With the owner gone neither a change nor the end comes any
    // more, though the node given to OnEnd still lives.
    owner->Destroy();
    node->SetActive(false);
    Tween::MoveX(node, 10, 0.1);
    Frames(9);
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(ended, 0);
    EXPECT_EQ(X(), 10);
}

TEST_F(TweenTest, OneThatThrowsIsLoggedAndOver) {
    std::vector<std::string> lines;
    Log::SetListener([&](LogLevel, std::string_view line) { lines.emplace_back(line); });
    // This would run for four frames, so a single line in the log shows that the first throw ended
    // it. The other tween must arrive all the same.
    Tween::Number(&*node, 0, 1, 0.2, [](double) { throw Error("no such picture"); });
    Tween::MoveX(node, 10, 0.2);
    Frames(6);
    // The listener writes into a local vector, so it has to go before the test returns.
    Log::SetListener({});
    EXPECT_EQ(lines.size(), 1);
    EXPECT_EQ(X(), 10);
}

TEST_F(TweenTest, ShakesLieOnTopOfOtherMovesAndLeaveNothingBehind) {
    node->SetLocalPosition(Vec3(5));
    auto first = Tween::Shake(node, 0.5, 10, 20);
    Tween::Shake(node, 0.3, Vec3(0, 20, 0), 20).Delay(0.1);
    auto turn = Tween::ShakeRotation(node, 5, 90);
    float widest = 0;
    for (int i = 0; i < 8; ++i) {
        Frames(1);
        if (i == 4) node->SetLocalPosition(Vec3(7));  // somebody else puts it elsewhere
        widest = std::max(widest, glm::length(node->LocalPosition() - Vec3(5)));
    }
    EXPECT_GT(widest, 3);
    // After 0.4 seconds the second shake is over, as its delay and length add up to that, while
    // the first has 0.1 left. Stopped, it must leave the node at 7, where it was put last, and not
    // at 5.
    first.Stop();
    Frames(2);
    EXPECT_EQ(node->LocalPosition(), Vec3(7));
    EXPECT_NE(node->LocalRotation(), Quat(1, 0, 0, 0));
    // Stop has to put the rotation back by itself, for no frame follows.
    turn.Stop();
    EXPECT_EQ(node->LocalRotation(), Quat(1, 0, 0, 0));
}

// The values between tell the curves apart: at a quarter InQuad gives 0.25 * 0.25 = 0.0625 and
// OutQuad 1 - 0.75 * 0.75 = 0.4375.
TEST(EasingTest, EveryCurveRunsFrom0To1) {
    struct Case {
        Easing easing;
        double quarter, half;
    };
    for (auto [easing, quarter, half] : {Case{Easing::Linear, 0.25, 0.5},
                                         {Easing::InQuad, 0.0625, 0.25},
                                         {Easing::OutQuad, 0.4375, 0.75},
                                         {Easing::InOutQuad, 0.125, 0.5},
                                         {Easing::InSine, 0.0761, 0.2929},
                                         {Easing::OutSine, 0.3827, 0.7071},
                                         {Easing::InOutSine, 0.1464, 0.5},
                                         {Easing::OutExpo, 0.8232, 0.9688},
                                         {Easing::OutCirc, 0.6614, 0.8660},
                                         {Easing::InOutCirc, 0.0670, 0.5}}) {
        EXPECT_EQ(Eased(easing, 0), 0);
        EXPECT_NEAR(Eased(easing, 0.25), quarter, 1e-4) << int(easing);
        EXPECT_NEAR(Eased(easing, 0.5), half, 1e-4) << int(easing);
        // The end is exact even for OutExpo, whose formula 1 - 2^(-10t) alone would reach only
        // 0.999.
        EXPECT_EQ(Eased(easing, 1), 1);
    }
    // Land goes past its goal on the way, by about 6 percent at its highest.
    double highest = 0;
    for (double t = 0; t < 1; t += 0.001) highest = std::max(highest, Eased(Easing::Land, t));
    EXPECT_NEAR(highest, 1.06, 0.001);
}

// One way takes two frames and repeat counts the ways, so 2 means once forth and once back: 3, 4,
// 3, 2. Hiding and showing the node plays it anew.
TEST_F(TweenTest, ATemplatePreparesOneThatPlaysAtEachShowing) {
    auto copy = Template::Parse(R"(<template><node scale="2">
        <PreparedTween kind="scale" to="4" seconds="0.1" ease="linear" repeat="2" backAndForth="true"/>
        </node></template>)",
                                "test")
                    ->Create(&engine.Root(), "Arrow");
    std::vector<float> scales;
    for (int i = 0; i < 4; ++i) {
        Frames(1);
        scales.push_back(copy->LocalScale().x);
    }
    copy->SetActive(false);
    copy->SetActive(true);
    Frames(1);
    scales.push_back(copy->LocalScale().x);
    EXPECT_EQ(scales, (std::vector<float>{3, 4, 3, 2, 3}));
}

// A repeat of 0 means without end. The move makes 0.5 a frame: hidden after two frames it stays at
// 1, and shown again it starts over and reaches 0.5, where going on would give 1.5.
TEST_F(TweenTest, WhatNeverEndsRestsWhileNobodySeesIt) {
    auto copy = Template::Parse(R"(<template><node>
        <PreparedTween kind="move" to="10 0 0" seconds="1" ease="linear" repeat="0"/>
        </node></template>)",
                                "test")
                    ->Create(&engine.Root(), "Rays");
    Frames(2);
    copy->SetActive(false);
    Frames(4);
    EXPECT_EQ(copy->LocalPosition().x, 1);
    copy->SetActive(true);
    Frames(1);
    EXPECT_EQ(copy->LocalPosition().x, 0.5f) << "from its beginning";
}
