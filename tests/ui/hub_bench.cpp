// What the main screen looks after by itself, for a player with 300 heroes, without drawing.
#include <benchmark/benchmark.h>

#include "player/parts/Heroes.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/hub/HubBeam.h"
#include "ui/hub/HubCounter.h"
#include "ui/hub/HubSideButtons.h"
#include "ui/hub/MainUIForm_New.h"

using namespace ui;

namespace {

struct Bench : GameTest {
    Bench() : GameTest("collector") {
        constexpr int KHeroes[] = {3030021, 3040024, 3030031, 5050041, 3050052, 3030015};
        std::vector<Msg::HeroInfo> heroes;
        for (int id = 1000; player().HeroesList.Size() + heroes.size() < 300; ++id) {
            auto& hero = heroes.emplace_back();
            hero.set_id(id);
            hero.set_staticid(KHeroes[id % std::size(KHeroes)]);
            hero.set_level(2);
        }
        player().heroes->AddHeroesToUnBattle(heroes);
        Show<MainUIForm_New>();
    }
    void TestBody() override {}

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
