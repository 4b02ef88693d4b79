#pragma once

#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/core/Engine.h"

// Where the time of a frame goes: microseconds up to the end of each stage.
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
    double Seconds() const { return std::chrono::duration<double>(_last - _begin).count(); }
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
    using Clock = std::chrono::steady_clock;
    static constexpr int KStages = static_cast<int>(engine::Stage::Count);
    static Clock::time_point Now() { return Clock::now(); }
    void End(int stage) {
        const auto now = Now();
        _microseconds[stage] += std::chrono::duration<double, std::micro>(now - _last).count();
        _last = now;
    }

    Clock::time_point _begin = Now(), _last = _begin;
    double _microseconds[KStages] = {};
};
