/*
 * Times one frame of all that hangs over two full teams while numbers keep coming. Crowd builds
 * the paused fight and gives each unit its view; the loop then adds a number, shifts the picture,
 * runs a frame and asks the painter for its list.
 */
#include <benchmark/benchmark.h>

#include "battle/testbench/HeadlessFight.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "engine/ui/Painter.h"
#include "tests/framework/support/FormTest.h"
#include "ui/battle/units/OverUnits.h"

using battle::HitInfo;

namespace {

struct Crowd : FormTest {
    Crowd() {
        config::CfgMgr::Unload();
        config::LuaFunc::instance().Reload();
        one.emplace(
            "rusk-3, pell-3, isla-3, marlis-3, bram-3, fenn-3 | "
            "capling, capling, capling, capling, capling, capling",
            1);
        one->fight.cc = &eye;
        one->fight.Assume(player::FightState::CampaignPaused);  // only what hangs over them moves
        for (auto side : {&one->fight.left, &one->fight.right})
            for (auto unit : side->Units()) unit->hat.SetView(over.ViewOf(*unit));
    }
    // Test fixtures are abstract without a body; this one is built by hand and never run as a
    // test.
    void TestBody() override {}
    using FormTest::engine;

    struct Eye : battle::CameraController {
        engine::Vec3 ToScreen(const engine::Vec3& place, float) const override {
            // Sixty pixels for each unit of length, around (540, 960): x 2, z -1 and shift 3 give
            // (660, 903).
            return {540 + place.x * 60, 960 + place.z * 60 + shift, 10};
        }
        float shift = 0;
    } eye;
    ui::OverUnits& over = ui::OverUnits::Current();
    // Declared after eye, so it is destroyed first: the fight holds a pointer to eye.
    std::optional<battle::HeadlessFight> one;
};

// Twelve units that move, and forty numbers in the air: all but the drawing.
void UnitsWithFortyTexts(benchmark::State& state) {
    Crowd crowd;
    const auto& foes = crowd.one->fight.right.Units();
    auto& painter = crowd.engine.Use<engine::Painter>();
    size_t next = 0;
    for (auto _ : state) {
        ++next;  // each text lives for 40 frames
        foes[next % foes.size()]->hat.View().SetHitInfo(
            {HitInfo::NormalAttackHit, static_cast<int32_t>(next * 37 % 9000)});
        // Runs from 0 to 6 and starts again, so the bars have a new place in each frame.
        crowd.eye.shift = static_cast<float>(next % 7);
        crowd.engine.Frame(1 / 40.0);
        benchmark::DoNotOptimize(painter.List());
    }
    state.counters["texts"] = static_cast<double>(crowd.over.TextCount());
}
BENCHMARK(UnitsWithFortyTexts)->Unit(benchmark::kMillisecond);

}  // namespace
