#pragma once

#include <benchmark/benchmark.h>
#include <time.h>

#include "engine/core/Engine.h"

// Where the time of a frame goes: microseconds up to the end of each stage, of the processor's
// time: others who work on the machine don't count.
//
//     StageTimes times(engine);
//     for (auto _ : state) {
//         times.Begin();
//         engine.Frame(1 / 30.0);
//     }
//     times.Tell(state);
class StageTimes final : public engine::Tracked {
 public:
    explicit StageTimes(engine::Engine& running) {
        for (int stage = 0; stage < KStages; ++stage)
            running.At(static_cast<engine::Stage>(stage), this, [this, stage] { End(stage); });
    }
    void Begin() { _begin = _last = Now(); }
    double Seconds() const { return _last - _begin; }
    void Tell(benchmark::State& state) const {
        constexpr const char* KNames[KStages] = {
            "01 input",        "02 fixed step",  "03 agents",      "04 physics",  "05 fixed waits",
            "06 still steps",  "07 after steps", "08 update",      "09 routines", "10 tweens",
            "11 particles",    "12 animation",   "13 late update", "14 layout",   "15 draw",
            "16 end of frame", "17 free"};
        for (int stage = 0; stage < KStages; ++stage)
            state.counters[KNames[stage]] = {_microseconds[stage],
                                             benchmark::Counter::kAvgIterations};
    }

 private:
    static constexpr int KStages = static_cast<int>(engine::Stage::Count);
    static double Now() {
        timespec time{};
        ::clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
    }
    void End(int stage) {
        const double now = Now();
        _microseconds[stage] += (now - _last) * 1e6;
        _last = now;
    }

    double _begin = Now(), _last = _begin;
    double _microseconds[KStages] = {};
};
