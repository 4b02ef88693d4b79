/*
 * Measures how long a form takes to open in a logged-in game, with the fixture of the tests but
 * outside their runner.
 */
#pragma once

#include <benchmark/benchmark.h>

#include "player/parts/Heroes.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/GameTest.h"

// What opening a form costs in the running game, without drawing.
//
//     BENCHMARK(Opening<PetMainUI>)->Unit(benchmark::kMillisecond);
struct FormBench : GameTest {
    explicit FormBench(const std::string& situation = "collector") : GameTest(situation) {}
    // GoogleTest requires a body before the fixture can be created by hand.
    void TestBody() override {}

    void Have300Heroes() {
        constexpr int KHeroes[] = {3030021, 3040024, 3030031, 5050041, 3050052, 3030015};
        std::vector<Msg::HeroInfo> heroes;
        // The heroes he has count too, so the list is filled up to 300. Id 1000 takes entry 1000 %
        // 6 = 4.
        for (int id = 1000; player().HeroesList().Size() + heroes.size() < 300; ++id) {
            auto& hero = heroes.emplace_back();
            hero.set_id(id);
            hero.set_staticid(KHeroes[id % std::size(KHeroes)]);
            hero.set_level(2);
        }
        player().heroes->AddHeroesToUnBattle(heroes);
    }

    template <class Form>
    void Open(benchmark::State& state) {
        // A first opening outside the loop keeps one-time loading out of the measured times.
        Show<Form>();
        for (auto _ : state) {
            state.PauseTiming();
            Forms().CloseUIForms(engine::TypeName(typeid(Form)));
            Settle();
            state.ResumeTiming();
            auto form = Forms().Show<Form>();
            // A frame without time passing belongs to the cost, as the form must be running by its
            // end.
            engine.Frame(0);
            if (!form->IsRunning()) return state.SkipWithError("it isn't there in its first frame");
        }
    }
};

template <class Form>
void Opening(benchmark::State& state) {
    FormBench().Open<Form>(state);
}
