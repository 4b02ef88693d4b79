/*
 * Measures frames of the running game with a player logged in. Each benchmark first builds a
 * MainScreen, which starts the client, waits until it is playing and lets it settle for three
 * seconds, all outside the timed loop. Some then time the engine's frame without a window, others
 * a window that also draws, or the opening and closing of one form. Counters beside the times tell
 * how much there was to paint.
 */
#include <benchmark/benchmark.h>

#include "battle/FightManager.h"
#include "engine/core/Assets.h"
#include "engine/draw/Cameras.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Painter.h"
#include "engine/window/Window.h"
#include "framework/UIManager.h"
#include "tests/boot/support/Filling.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/NextCopies.h"
#include "tests/engine/support/StageTimes.h"

using namespace engine;

namespace {

// A fixture used as a plain object, hence the empty TestBody. The using lines make members of
// LoginTest public, so that the benchmark functions can reach them.
struct MainScreen : LoginTest {
    explicit MainScreen(const std::string& player = "newcomer") : LoginTest(FreshFolder(), player) {
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
        Run(3);
    }
    void TestBody() override {}
    using LoginTest::engine;
    using LoginTest::Run;
    using LoginTest::server;
    using LoginTest::Step;
    using LoginTest::WaitUntil;
};

// What the processor does for a frame, without a graphics card.
void MainScreenFrame(benchmark::State& state) {
    Screen::SetSize({1080, 1920});
    MainScreen main;
    auto& cameras = main.engine.Use<Cameras>();
    state.counters["pixel filled by forms"] = FillingOf(main.engine.Use<Painter>().List());
    double scene = 0;
    for (auto camera : cameras.InOrder()) scene += FillingOf(camera->Paint());
    state.counters["by the scene"] = scene;
    for (auto _ : state) {
        main.engine.Frame(1 / 30.0);
        // The lists are asked for in each round, as drawing would do, and passed on so that the
        // compiler cannot drop unused results.
        benchmark::DoNotOptimize(main.engine.Use<Painter>().List());
        for (auto camera : cameras.InOrder()) benchmark::DoNotOptimize(camera->Paint());
    }
}
BENCHMARK(MainScreenFrame)->Unit(benchmark::kMicrosecond);

// Ten units and more, in a fight with all of its controls: the whole frame but for the drawing, in
// microseconds by stage.
void TenUnitsFight(benchmark::State& state) {
    MainScreen main("veteran");
    auto& fight = battle::FightManager::instance();
    // The fight has to last: 2000 frames of a thirtieth of a second are about 67 seconds, and
    // fallen units would make later frames cheaper.
    fight.healthForTest = 1e8f;  // nobody falls meanwhile
    NextCopies::Start(NextCopies::Arena());
    main.WaitUntil("the fight", [&] { return fight.IsFighting() && fight.battleStarted(); });
    main.Run(5);
    StageTimes times(main.engine);
    for (auto _ : state) {
        times.Begin();
        main.engine.Frame(1 / 30.0);
        // With manual time only this number counts. The server is polled after it is read, so its
        // work stays out of the result.
        state.SetIterationTime(times.Seconds());
        main.server->Poll();
    }
    times.Tell(state);
    state.counters["units"] =
        static_cast<double>(fight.left.Units().size() + fight.right.Units().size());
}
BENCHMARK(TenUnitsFight)->Unit(benchmark::kMicrosecond)->UseManualTime()->Iterations(2000);

// The whole frame for a screen that is so wide. Where there is no graphics card, the processor
// fills the pixels.
void MainScreenDrawn(benchmark::State& state) {
    const int width = static_cast<int>(state.range(0));
    MainScreen main;
    Window window({"bench", width, width * 16 / 9, true});
    // Ten frames go by untimed, so that what is done only at the first drawing does not count.
    for (int i = 0; i < 10; ++i) window.Frame(1 / 30.0);
    for (auto _ : state) window.Frame(1 / 30.0);
    state.counters["draw calls"] = window.GetRenderer().DrawCalls();
}
// Gives windows of 540 by 960 and 1080 by 1920. The time of the whole process is taken because
// filling pixels may be spread over several threads.
BENCHMARK(MainScreenDrawn)
    ->Arg(540)
    ->Arg(1080)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime();

// Shown, drawn once and closed again.
void OpenForm(benchmark::State& state, const char* name) {
    MainScreen main;
    auto& forms = framework::UIManager::instance();
    for (auto _ : state) {
        forms.ShowUIForms(name);
        main.engine.Frame(1 / 30.0);
        benchmark::DoNotOptimize(main.engine.Use<Painter>().List());
        // The steps between opening and closing are not timed; the result holds the two calls, a
        // frame after each and one painting of the forms.
        state.PauseTiming();
        for (int i = 0; i < 15; ++i) main.Step();
        state.ResumeTiming();
        forms.CloseUIForms(name);
        main.engine.Frame(1 / 30.0);
        state.PauseTiming();
        for (int i = 0; i < 15; ++i) main.Step();
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(OpenForm, NoticeBoardUI, "NoticeBoardUI")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(OpenForm, MainUIForm_New, "MainUIForm_New")->Unit(benchmark::kMicrosecond);

}  // namespace
