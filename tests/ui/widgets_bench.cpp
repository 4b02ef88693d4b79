// What opening the large lists costs, without drawing.
#include <benchmark/benchmark.h>

#include "engine/core/Assets.h"
#include "engine/window/Window.h"
#include "player/ShownHero.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/FormBench.h"
#include "ui/bag/BagNewUI.h"
#include "ui/equipment/EquipComposeUI.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/pets/PetMainUI.h"
#include "ui/widgets/HeroPicker.h"

using namespace engine;
using namespace ui;

namespace {

// GameTest is a test fixture, so TestBody has to be overridden before an object can be made
// outside TEST_F. The using lines make the fixture's members reachable from the free functions
// below.
struct Bench : GameTest {
    void TestBody() override {}
    using FormTest::engine;
    using FormTest::Forms;
    using FormTest::Settle;
    using FormTest::Show;
    using GameTest::player;
};

// Opens a window of its own and draws frames until one of them makes a draw call, then answers
// that frame's count. It would not return for a scene that draws nothing. Call it after the timed
// loop, so that neither the window nor the waiting is measured.
double DrawCalls() {
    Window window({"bench", 1080, 1920, true});
    while (window.GetRenderer().DrawCalls() == 0) window.Frame(0);  // pictures come first
    return window.GetRenderer().DrawCalls();
}

void PickerWith300Heroes(benchmark::State& state) {
    Bench game;
    player::HeroList heroes;
    // The five ids repeat in turn, so the list holds each of them 60 times.
    constexpr int KHeroes[] = {5050011, 5050023, 5050034, 5050041, 5050053};
    while (heroes.size() < 300) heroes.push_back(player::ShownHero(KHeroes[heroes.size() % 5]));
    auto picker =
        Assets::Create("Sample/Widgets/Picker", game.Forms().trans_PopUp)->Below<HeroPicker>();
    // One picker is filled again and again, so creating it isn't measured. The frame belongs to
    // the timing.
    for (auto _ : state) {
        picker->SetHeroes(heroes);
        game.engine.Frame(0);
    }
    game.Settle();
    state.counters["draw calls"] = DrawCalls();
}
BENCHMARK(PickerWith300Heroes)->Unit(benchmark::kMillisecond);

void EditorWith300Heroes(benchmark::State& state) {
    Bench game;
    // The size of the list ends the loop, not the id, so heroes the player already has count
    // towards the 300. Ids stay unique, while the static ids take turns: 1000 gives 5050012, 1001
    // gives 5050013 and 1002 gives 5050011.
    for (int64_t id = 1000; game.player().HeroesList().Size() < 300; ++id) {
        Msg::HeroInfo hero;
        hero.set_id(id);
        hero.set_staticid(5050011 + static_cast<int32_t>(id % 3));
        hero.set_level(30);
        game.player().heroes->AddHeroToUnBattle(hero);
    }
    // Opened once before the loop, so that the first round has a form to close and the very first
    // opening isn't timed.
    game.Show<ChangeFormationUI_New>()->SetType(ChangeFormationUI_New::EFormationUIType_Normal);
    for (auto _ : state) {
        // Closing and settling happen with the clock stopped; only the opening and its first frame
        // count.
        state.PauseTiming();
        game.Forms().CloseUIForms("ChangeFormationUI_New");
        game.Settle();
        state.ResumeTiming();
        game.Forms().Show<ChangeFormationUI_New>()->SetType(
            ChangeFormationUI_New::EFormationUIType_Normal);
        game.engine.Frame(0);
    }
    game.Settle();
    state.counters["draw calls"] = DrawCalls();
}
BENCHMARK(EditorWith300Heroes)->Unit(benchmark::kMillisecond);

void FullBag(benchmark::State& state) {
    Bench game;
    Msg::LootObject fragments;
    fragments.set_objtype(Msg::EObject_Fragment);
    fragments.set_param1(Msg::EFragmentType_CampRandom);
    fragments.set_num(3);
    // Gives 60 different pairs, param2 from 1 to 5 and param3 from 1 to 12. Kind 7, for example,
    // becomes 3 and 2.
    for (int kind = 0; kind < 60; ++kind) {
        fragments.set_param2(kind % 5 + 1);
        fragments.set_param3(kind / 5 + 1);
        game.player().bag->GainObject(fragments, Msg::EObjectSourceType_NULL);
    }
    game.Show<BagNewUI>();
    for (auto _ : state) {
        state.PauseTiming();
        game.Forms().CloseUIForms("BagNewUI");
        game.Settle();
        state.ResumeTiming();
        game.Forms().Show<BagNewUI>();
        game.engine.Frame(0);
    }
    game.Settle();
    state.counters["draw calls"] = DrawCalls();
}
BENCHMARK(FullBag)->Unit(benchmark::kMillisecond);

BENCHMARK(Opening<EquipComposeUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<PetMainUI>)->Unit(benchmark::kMillisecond);

void DialogWith100Gains(benchmark::State& state) {
    Bench game;
    std::vector<Msg::LootObject> gains(100);
    for (int i = 0; i < 100; ++i) {
        // The types run from 9 to 18 and start again, and the amounts from 1 to 100: gain 23 has
        // type 12 and amount 24.
        gains[i].set_objtype(static_cast<Msg::TObjectType>(9 + i % 10));
        gains[i].set_num(i + 1);
    }
    auto form = game.Show<GainObjectMultipleUI>();
    for (auto _ : state) {
        // The dialog stays open and gets the same gains each round, so this times the filling and
        // not the opening.
        form->SetData(gains);
        game.engine.Frame(0);
    }
    game.Settle();
    state.counters["draw calls"] = DrawCalls();
}
BENCHMARK(DialogWith100Gains)->Unit(benchmark::kMillisecond);

}  // namespace
