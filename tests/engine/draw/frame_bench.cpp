#include <benchmark/benchmark.h>

#include "engine/animation/Actor.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/draw/Particles.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/window/Window.h"
#include "tests/Places.h"
#include "tests/engine/support/StageTimes.h"

using namespace engine;

namespace {

constexpr const char* KFigures[] = {"rusk", "old-brine", "fenn", "amara", "velvet", "capling"};

// 20 figures that strike, two fires, and 2,000 nodes of forms with a countdown that changes.
struct Battle {
    explicit Battle(float size) : window({"bench", int(1080 * size), int(1920 * size), true}) {
        Assets::Create("Place/Camera", &engine.Root());
        Assets::Create("Place/LanternWood", &engine.Root());
        for (int i = 0; i < 20; ++i) {
            auto node = engine.Root().AddChild("Figure");
            node->SetPosition({i % 5 * 1.5f - 3, 0, i / 5 * 1.5f - 2});
            node->Add<Puppet>()->SetFigure(KFigures[i % std::size(KFigures)]);
            auto actor = node->Add<Actor>();
            actor->SetStates("hero");
            actor->Set("Attack", true);
        }
        for (int i = 0; i < 2; ++i) {
            auto fire = engine.Root().AddChild("Fire")->Add<Particles>();
            fire->rate = 50;
            fire->loops = true;
        }
        auto canvas = engine.Root().AddChild("Canvas");
        canvas->Add<Canvas>();
        while (CountBelow(*canvas) < 2000) {
            auto page = Assets::Create("Sample/Kit", canvas);
            page->Get<Image>()->SetEnabled(false);  // its ground would hide the figures
        }
        countdown = canvas->AddChild("Countdown")->Add<Text>();
        for (int i = 0; i < 30; ++i) engine.Frame(1 / 60.0);
    }
    static int CountBelow(const Node& node) {
        int count = 1;
        for (size_t i = 0; i < node.ChildCount(); ++i) count += CountBelow(*node.Child(i));
        return count;
    }

    Engine engine;
    Window window;
    Ref<Text> countdown;
};

// The size of the screen in percent: at 100 most of the time goes into filling it, which here is
// the processor's work; at 5 what remains is the work for each thing that is drawn.
void FrameByStage(benchmark::State& state) {
    Assets::AddSource(FolderSource(Places::assets));
    {
        Battle battle(static_cast<float>(state.range(0)) / 100);
        StageTimes times(battle.engine);
        int frame = 0;
        for (auto _ : state) {
            if (++frame % 60 == 0) battle.countdown->SetText(std::to_string(frame));
            times.Begin();
            battle.engine.Frame(1 / 60.0);
        }
        times.Tell(state);
        state.counters["draw calls"] = battle.window.GetRenderer().DrawCalls();
    }
    Assets::ClearSources();
}
BENCHMARK(FrameByStage)->Arg(5)->Arg(100)->Unit(benchmark::kMillisecond);

}  // namespace
