// What the main screen looks after by itself, for a player with 300 heroes, without drawing.
#include "player/Post.h"
#include "tests/ui/support/FormBench.h"
#include "ui/hub/HubBeam.h"
#include "ui/hub/HubCounter.h"
#include "ui/hub/HubSideButtons.h"
#include "ui/hub/MainUIForm_New.h"

using namespace ui;

namespace {

struct Bench : FormBench {
    using FormBench::engine;
    Bench() {
        Have300Heroes();
        Show<MainUIForm_New>();
    }

    // A frame in which these parts are drawn anew.
    template <class... Part>
    void Measure(benchmark::State& state) {
        auto& hub = Forms().Get<MainUIForm_New>()->Host();
        for (auto _ : state) {
            (hub.Below<Part>()->Redraw(), ...);
            engine.Frame(0);
        }
    }
};

// What follows each message from the server.
void AskForAllDots(benchmark::State& state) {
    Bench bench;
    for (auto _ : state) {
        player::TellForms();
        bench.engine.Frame(0);
    }
}
BENCHMARK(AskForAllDots)->Unit(benchmark::kMicrosecond);

template <class... Part>
void Check(benchmark::State& state) {
    Bench().Measure<Part...>(state);
}
BENCHMARK(Check<>)->Unit(benchmark::kMicrosecond);  // the frame alone
BENCHMARK(Check<HubBeam>)->Unit(benchmark::kMicrosecond);
BENCHMARK(Check<HubSideButtons>)->Unit(benchmark::kMicrosecond);
BENCHMARK(Check<HubCounter>)->Unit(benchmark::kMicrosecond);
BENCHMARK(Check<HubBeam, HubSideButtons, HubCounter>)->Unit(benchmark::kMicrosecond);

}  // namespace
