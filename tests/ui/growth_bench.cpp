// What opening the screens of hero growth costs with a full bag, without drawing.
#include "player/parts/Heroes.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/FormBench.h"
#include "ui/heroes/altar/HeroDecomposeMultiUI.h"
#include "ui/heroes/altar/HeroDecomposeUI.h"
#include "ui/heroes/stars/HeroStarUpNewUI.h"

using namespace ui;

namespace {

struct Bench : FormBench {
    Bench() {
        std::vector<Msg::HeroInfo> heroes;
        constexpr int KHeroes[] = {3030021, 3040024, 3030031, 5050041, 3050052, 3030015};
        for (int id = 1000; id < 1200; ++id) {
            auto& hero = heroes.emplace_back();
            hero.set_id(id);
            hero.set_staticid(KHeroes[id % std::size(KHeroes)]);
            hero.set_level(2);
        }
        player().heroes->AddHeroesToUnBattle(heroes);
    }
};

template <class Form>
void With300Heroes(benchmark::State& state) {
    Bench().Open<Form>(state);
}
BENCHMARK(With300Heroes<HeroStarUpNewUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(With300Heroes<HeroDecomposeUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(With300Heroes<HeroDecomposeMultiUI>)->Unit(benchmark::kMillisecond);

}  // namespace
