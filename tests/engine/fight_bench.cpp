#include <benchmark/benchmark.h>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "tests/Places.h"
#include "tests/engine/support/Skirmish.h"

using namespace engine;

// Seconds of fight in a second of the machine, before any rule of battle, for so many figures at so
// many frames a second.
static void FightHeadless(benchmark::State& state) {
    constexpr int KSteps = 10000;
    const double frame = 1.0 / static_cast<double>(state.range(1));
    Assets::AddSource(FolderSource(Places::assets));
    for (auto _ : state) {
        state.PauseTiming();
        Engine engine;
        Skirmish fight(engine, static_cast<int>(state.range(0)) / 2, 1);
        engine.Frame(frame);  // makes the ground
        state.ResumeTiming();
        while (fight.Steps() < KSteps) engine.Frame(frame);
        state.counters["blows"] = fight.Blows();
    }
    state.counters["x real time"] =
        benchmark::Counter(KSteps * Clock::KFixedStep * static_cast<double>(state.iterations()),
                           benchmark::Counter::kIsRate);
    Assets::ClearSources();
}
BENCHMARK(FightHeadless)
    ->Unit(benchmark::kMillisecond)
    ->Args({12, 60})
    ->Args({12, 10})
    ->Args({30, 60});
