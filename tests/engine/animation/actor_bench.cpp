/*
 * Measures how fast 30 figures play their attacks in simulated time. Clips and states are parsed
 * once before the timed loop; each pass then builds its own engine and figures, sets Attack for
 * good and runs the frames. The hits are reported as a sign that the figures really struck.
 */
#include <benchmark/benchmark.h>

#include "engine/animation/Actor.h"
#include "engine/animation/ClipBook.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"

using namespace engine;

namespace {

std::string Content(const std::string& file) {
    return Files::Read(std::string(SOURCE_DIR) + "/content/puppets/" + file).value();
}

class Clips : public Component, public ClipSource {
 public:
    Found FindClip(std::string_view name) const override { return {book->Find("warrior", name)}; }
    // Shared by all figures, and set before the first of them is made.
    static inline std::shared_ptr<const ClipBook> book;
};

// 1,000 seconds of game time with 30 figures that strike without a pause.
void ThirtyFighters(benchmark::State& state) {
    Clips::book = ClipBook::Parse(Content("clips.txt"), "clips.txt");
    auto machine = StateMachine::Parse(Content("hero.states"), "hero.states");
    for (auto _ : state) {
        Engine engine;
        int hits = 0;
        for (int i = 0; i < 30; ++i) {
            auto node = engine.Root().AddChild("fighter");
            node->Add<Clips>();
            auto actor = node->Add<Actor>();
            actor->SetMachine(machine);
            actor->Set("Attack", true);
            actor->events.Add(&*actor, [&](const std::string& event) { hits += event == "hit"; });
        }
        // 30,000 frames with 30 figures make 900,000 figure updates in a pass.
        engine.RunFor(1000, 1 / 30.0);
        state.counters["hits"] = hits;
    }
}
BENCHMARK(ThirtyFighters)->Unit(benchmark::kMillisecond);

}  // namespace
