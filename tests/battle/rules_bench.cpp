/*
 * Measures how fast whole fights run without a display. Each iteration draws twelve heroes from
 * the table, stages them and runs the fight. The dice and the seeds start from fixed values, so
 * with the same tables the same fights are measured again. The counter is a rate: 200 seconds
 * fought in 2 seconds show as 100.
 */
#include <benchmark/benchmark.h>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Dice.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"

namespace {

// Opens the fixture to a plain function: TestBody has to exist for an object to be made, and the
// using lines make the protected members public.
struct Fights : FightFixture {
    void TestBody() override {}
    using FightFixture::one;
    using FightFixture::Stage;
};

std::vector<std::string> AllHeroes() {
    std::vector<std::string> all;
    const auto table = config::CfgMgr::GetTable<Config::heroes>();
    for (auto& hero : table->records())
        if (hero.classes() != Msg::EClassesType_Role && hero.star() >= 3 && !hero.image().empty())
            all.push_back(hero.image() + "-" + std::to_string(hero.star()) + " lv 40");
    return all;
}

// Six against six with all rules, one fight after the other, at 30 frames a second.
void FightsInARow(benchmark::State& state) {
    Fights fights;
    const auto heroes = AllHeroes();
    engine::Dice dice(7);
    uint64_t seed = 0;
    double seconds = 0;
    for (auto _ : state) {
        std::string teams;
        for (int unit = 0; unit < 12; ++unit) {
            // The bar comes before the seventh unit, with index 6, and parts the teams.
            if (unit > 0) teams += unit == 6 ? " | " : ", ";
            teams += heroes[static_cast<size_t>(dice.Below(static_cast<int>(heroes.size())))];
        }
        fights.Stage(teams, ++seed);
        fights.one().Run(90, 1 / 30.0);
        seconds += fights.one().Seconds();
    }
    state.counters["x real time"] = {seconds, benchmark::Counter::kIsRate};
}
BENCHMARK(FightsInARow)->Unit(benchmark::kMillisecond)->Iterations(200);

}  // namespace
