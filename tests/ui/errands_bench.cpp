// What choosing a team among 300 heroes costs, without drawing.
#include <benchmark/benchmark.h>

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"
#include "player/parts/Heroes.h"
#include "tests/ui/support/GameTest.h"
#include "ui/missions/HeroMissionDispatchUI.h"
#include "ui/missions/QuickTeam.h"

using namespace engine;
using namespace ui;

namespace {

// The benchmarks below use this one errand, so their costs can be set side by side.
constexpr int32_t KErrand = 72;  // five heroes, one of a camp, one with six stars

// Borrows the game of the test fixture without a test runner: the empty TestBody lets it be built
// as a local object, and the using lines open its members to the free functions below.
struct Bench : GameTest {
    Bench() : GameTest("veteran") {
        constexpr int32_t KHeroes[] = {5050011, 5050023, 5050034, 5050041, 5050053};
        std::vector<Msg::HeroInfo> heroes(300);
        // The five records repeat, so hero 7 gets KHeroes[7 % 5], the third, and each record
        // occurs 60 times; the ids run from 1000 to 1299, so no two heroes share one.
        for (size_t i = 0; i < heroes.size(); ++i) {
            heroes[i].set_id(static_cast<int64_t>(1000 + i));
            heroes[i].set_staticid(KHeroes[i % std::size(KHeroes)]);
            heroes[i].set_level(1);
        }
        player().heroes->AddHeroesToUnBattle(heroes);
    }
    void TestBody() override {}
    using FormTest::engine;
    using FormTest::Show;
    using GameTest::player;
};

void OpeningTheChoice(benchmark::State& state) {
    Bench game;
    auto form = game.Show<HeroMissionDispatchUI>();
    for (auto _ : state) {
        // The form is opened once, outside the loop; what is timed is the choice of the errand and
        // one frame of zero length.
        form->SetData(KErrand);
        game.engine.Frame(0);
    }
}
BENCHMARK(OpeningTheChoice)->Unit(benchmark::kMillisecond);

void QuickChoice(benchmark::State& state) {
    Bench game;
    const auto errand = config::CfgMgr::NeedRecordById<Config::hero_mission>(KErrand);
    for (auto _ : state)
        benchmark::DoNotOptimize(QuickTeam(*errand, game.player().heroes->SortedHeroList(), {}));
}
BENCHMARK(QuickChoice)->Unit(benchmark::kMillisecond);

}  // namespace
