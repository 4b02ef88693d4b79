#pragma once

#include <benchmark/benchmark.h>

#include "tests/ui/support/GameTest.h"

// What opening a form costs in the running game, without drawing.
//
//     BENCHMARK(Opening<PetMainUI>)->Unit(benchmark::kMillisecond);
struct FormBench : GameTest {
    explicit FormBench(const std::string& situation = "collector") : GameTest(situation) {}
    void TestBody() override {}

    template <class Form>
    void Open(benchmark::State& state) {
        Show<Form>();
        for (auto _ : state) {
            state.PauseTiming();
            Forms().CloseUIForms(engine::TypeName(typeid(Form)));
            Settle();
            state.ResumeTiming();
            auto form = Forms().Show<Form>();
            engine.Frame(0);
            if (!form->IsRunning()) return state.SkipWithError("it isn't there in its first frame");
        }
    }
};

template <class Form>
void Opening(benchmark::State& state) {
    FormBench().Open<Form>(state);
}
