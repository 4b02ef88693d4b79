// Each row of each lesson, disturbed: the player is never stuck.
#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Input.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/parts/Guide.h"
#include "proto/Player.pb.h"
#include "scenes/LockScreen.h"
#include "tests/boot/support/GuideJourneyTest.h"
#include "tests/boot/support/Onlooker.h"
#include "ui/guide/Tutor.h"
#include "ui/hub/MainUIForm_New.h"

using namespace engine;
using player::PlayerData;

namespace {

struct DisturbedLessonTest;
// The fixture is declared ahead because each type needs the other: a disturbance acts on the
// fixture, which takes it as its parameter. A plain function pointer accepts only lambdas without
// captures.
struct Disturbance {
    const char* name;
    void (*happens)(DisturbedLessonTest&);
};

// Brings the guide to a chosen row of a lesson so that a disturbance can strike there. The using
// lines make Run and server public, as the lambdas in KDisturbances call them from outside the
// class.
struct DisturbedLessonTest : GuideJourneyTest, testing::WithParamInterface<Disturbance> {
    DisturbedLessonTest() : GuideJourneyTest("veteran") {}
    using LoginTest::Run;
    using LoginTest::server;

    static const ui::Tutor& Teacher() {
        return static_cast<const ui::Tutor&>(player::GuideManager::Current());
    }
    // What covers the guide for long is closed.
    void Follow(double seconds, const std::function<bool()>& isEnough) {
        constexpr double KPatience = 3;
        const double end = Clock::RealTime() + seconds;
        // Each frame in which the newcomer can follow moves this moment on. After 3 s without one,
        // the top page is closed every frame until he can follow again.
        double alone = Clock::RealTime() + KPatience;
        while (Clock::RealTime() < end && !isEnough()) {
            Step();
            if (newcomer.Follow()) alone = Clock::RealTime() + KPatience;
            if (Clock::RealTime() > alone) CloseTopPage();
        }
    }
    // Starts the lesson anew and follows it until the tutor stands at the given row, for 15 s at
    // most. Rows are compared by address, so the lesson must be the tutor's own and not a copy.
    void Teach(const ui::Lesson& lesson, size_t row) {
        auto& guide = *PlayerData::instance().guide;
        guide.GuideStatus.Set(lesson.step, false);
        guide.Begin(lesson.step);
        Step();
        Follow(15, [&] { return Teacher().Row() == &lesson.rows[row]; });
        // A row that wasn't reached is no failure here; the test checks the sum at its end.
        reached += Teacher().Row() == &lesson.rows[row];
        Run(0.2);
    }

    size_t reached = 0;
};

const Disturbance KDisturbances[] = {
    {"BackKey", [](DisturbedLessonTest&) { Input::Get().back.Post(); }},
    {"Dialog",
     [](DisturbedLessonTest&) { framework::TipsMgr::ShowDialogPrompt("?", "?", false, {}); }},
    {"Loss", [](DisturbedLessonTest&) { net::MainClient::instance().Disconnect(false); }},
    {"NoAnswers",
     [](DisturbedLessonTest& test) {
         // For 3 s the server's hook returns false for whatever is sent, while the newcomer goes
         // on. The usual hook is put back, or the rest of the test would get no answers either.
         const auto usual = std::exchange(test.server->onSend, [](auto&) { return false; });
         test.Follow(3, [] { return false; });
         test.server->onSend = usual;
     }},
    {"EmptyPurse",
     [](DisturbedLessonTest&) {
         // Empties the purse in the player's data while a lesson is on, so a step that needs to
         // pay finds nothing there.
         auto& purse = player::Change(PlayerData::instance().PlayerInfo);
         purse.set_money(0);
         purse.set_heroupgradeexp(0);
         purse.set_heroicsummonscroll(0);
         purse.set_vrmb(0);
     }},
    {"OpenPage",
     [](DisturbedLessonTest&) {
         if (auto hub = framework::UIManager::instance().Get<ui::MainUIForm_New>())
             hub->ToggleTeam();
     }},
    {"ManyTaps",
     [](DisturbedLessonTest& test) {
         for (int tap = 0; tap < 9; ++tap) {
             // Nine taps, 0.1 s apart, on a slanting line from (60, 100) to (1020, 1700).
             Finger().Click(Vec2(60 + 120 * tap, 100 + 200 * tap));
             test.Run(0.1);
         }
     }},
};

}  // namespace

// One login serves all rows of all lessons, so each round has to end on the main screen with the
// guide broken off. After the disturbance, the lesson must be over or wait unseen, with the clock
// running.
TEST_P(DisturbedLessonTest, IsOverOrWaitsWithoutHoldingAnything) {
    LogIn();
    size_t rows = 0;
    for (auto& lesson : ui::Lesson::All())
        for (size_t row = 0; row < lesson.rows.size(); ++row, ++rows) {
            SCOPED_TRACE("lesson " + std::to_string(lesson.step) + ", row " + std::to_string(row));
            Teach(lesson, row);
            GetParam().happens(*this);
            WaitUntil(
                "the main screen",
                [&] {
                    // Done in each frame of the wait, since a disturbance may leave a dialog, a
                    // lesson in progress or a battle result in the way.
                    AnswerDialogs();
                    newcomer.Follow();
                    Onlooker::CloseResult();  // a lesson may have called the boss
                    return IsPlaying() && !scenes::LockScreen::instance().IsLocked();
                },
                400);
            // Both waits end early when their condition holds. Running out of time isn't an error
            // in itself; the assertions below decide.
            Follow(20, [] { return !Teacher().Row(); });
            // A skill that is being cast stops time for a moment, too.
            Follow(10, [] { return !Teacher().IsShown() && Clock::Scale() > 0; });
            ASSERT_FALSE(Teacher().IsShown());
            ASSERT_GT(Clock::Scale(), 0);
            // A lesson that is still waiting would otherwise reach into the next round.
            PlayerData::instance().guide->BreakOff();
            for (int step = 0; step < 4; ++step) {
                GoHome();
                Run(0.5);
            }
        }
    // Complaints about a silent server are expected from some disturbances; any other line in the
    // log fails the test. An empty log passes.
    EXPECT_THAT(log.Take(), testing::Each(testing::HasSubstr("the server doesn't answer")));
    // Guards against a test that passes because it hardly got anywhere: of 40 rows, at least 30
    // must have been reached.
    EXPECT_GE(reached, rows * 3 / 4) << "of " << rows;
}

// The name becomes the last part of the test's name, as in
// IsOverOrWaitsWithoutHoldingAnything/BackKey, so it must be unique and made of letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(All, DisturbedLessonTest, testing::ValuesIn(KDisturbances),
                         [](auto& info) { return info.param.name; });
