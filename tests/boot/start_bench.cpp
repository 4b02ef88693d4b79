#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <algorithm>
#include <chrono>

#include "engine/core/Clock.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;

namespace {

struct FirstStart : LoginTest {
    using Moment = std::chrono::steady_clock;

    void TestBody() override {
        client->Start();
        while (!IsPlaying()) {
            auto begin = Moment::now();
            Step();
            longest =
                std::max(longest, std::chrono::duration<double>(Moment::now() - begin).count());
        }
    }
    double longest = 0;
};

}  // namespace

// From the first scene to the main one, without drawing. The time is what the client and the server
// work; "waits" are the seconds on the clock of a player with 30 frames a second, which the scenes,
// their transitions and the loading bar take.
static void StartToMainScene(benchmark::State& state) {
    double waits = 0, longest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        auto start = std::make_unique<FirstStart>();
        state.ResumeTiming();
        start->TestBody();
        state.PauseTiming();
        waits = Clock::RealTime();
        longest = start->longest;
        start.reset();
        state.ResumeTiming();
    }
    rusage usage{};
    ::getrusage(RUSAGE_SELF, &usage);
    state.counters["waits"] = waits;
    state.counters["longest frame ms"] = longest * 1000;
    state.counters["peak MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
}
BENCHMARK(StartToMainScene)->Unit(benchmark::kMillisecond);
