#include <benchmark/benchmark.h>

#include "engine/animation/Actor.h"
#include "engine/core/Assets.h"
#include "engine/core/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/BoxBody.h"
#include "engine/puppet/Puppet.h"
#include "tests/Places.h"

using namespace engine;

namespace {

// A battlefield of 80 by 80 with some walls.
void AddField(Engine& engine) {
    auto field = engine.Root().AddChild("Field");
    auto add = [&](Vec3 at, Vec3 size) {
        auto node = field->AddChild("Box");
        node->SetPosition(at);
        node->Add<BoxBody>()->size = size;
    };
    add(Vec3(0, -0.5f, 0), Vec3(80, 1, 80));
    for (int i = 0; i < 12; ++i) add(Vec3(-30 + i * 5, 1, i * 7 % 40 - 20), Vec3(6, 2, 1));
    field->Add<Ground>();
}

Vec3 AnyPlace() {
    return {Random::Between(-35, 35), 0, Random::Between(-35, 35)};
}

}  // namespace

// 1,000 seconds of game time at 60 frames a second: 30 figures that always walk, each to the place
// of another, and strike on their way, which is the most that a fight asks for, among ten that
// stand.
static void ThirtyAnimatedAgentsFor1000Seconds(benchmark::State& state) {
    Assets::AddSource(FolderSource(Places::assets));
    for (auto _ : state) {
        Random::Seed(1);
        Engine engine;
        AddField(engine);
        std::vector<Ref<Agent>> agents;
        int hits = 0;
        for (int i = 0; i < 30; ++i) {
            auto agent = agents.emplace_back(engine.Root().AddChild("Agent")->Add<Agent>());
            agent->speed = 10;
            agent->Warp(AnyPlace());
            agent->Host().Add<Puppet>()->SetFigure("rusk");
            auto actor = agent->Host().Add<Actor>();
            actor->SetStates("hero");
            actor->Set("Attack", true);
            actor->events.Add(&*actor, [&](const std::string& event) { hits += event == "hit"; });
        }
        for (int i = 0; i < 10; ++i) {
            auto stone = engine.Root().AddChild("Stone");
            stone->SetPosition(AnyPlace());
            stone->Add<Obstacle>();
        }
        engine.At(Stage::FixedStep, &engine.Root(), [&] {
            for (size_t i = 0; i < agents.size(); ++i)
                agents[i]->SetDestination(agents[(i * 7 + 3) % 30]->Host().Position());
            agents[Random::Below(30)]->Warp(AnyPlace());
        });
        engine.RunFor(1000);
        state.counters["hits"] = hits;
    }
    Assets::ClearSources();
}
BENCHMARK(ThirtyAnimatedAgentsFor1000Seconds)->Unit(benchmark::kSecond);

static void MakeTheGroundOfAMap(benchmark::State& state) {
    float place = 0;
    for (auto _ : state) {
        Engine engine;
        AddField(engine);
        // The mesh is kept for the next fight on the same field.
        engine.Root().Find("Field")->SetPosition({++place, 0, 0});
        Navigation::Current().Mesh();
    }
}
BENCHMARK(MakeTheGroundOfAMap)->Unit(benchmark::kMillisecond);

static void FindAWay(benchmark::State& state) {
    Engine engine;
    AddField(engine);
    auto& navigation = Navigation::Current();
    for (auto _ : state) benchmark::DoNotOptimize(navigation.Way(AnyPlace(), AnyPlace()));
}
BENCHMARK(FindAWay)->Unit(benchmark::kMicrosecond);
