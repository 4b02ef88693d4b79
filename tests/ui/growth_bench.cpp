// What opening the screens of hero growth costs with a full bag, without drawing.
#include "tests/ui/support/FormBench.h"
#include "ui/heroes/altar/HeroDecomposeMultiUI.h"
#include "ui/heroes/altar/HeroDecomposeUI.h"
#include "ui/heroes/stars/HeroStarUpNewUI.h"

using namespace ui;

namespace {

template <class Form>
void With300Heroes(benchmark::State& state) {
    FormBench game;
    game.Have300Heroes();
    game.Open<Form>(state);
}
BENCHMARK(With300Heroes<HeroStarUpNewUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(With300Heroes<HeroDecomposeUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(With300Heroes<HeroDecomposeMultiUI>)->Unit(benchmark::kMillisecond);

}  // namespace
