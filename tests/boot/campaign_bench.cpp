#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>

#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

namespace {

struct Campaign : LoginTest {
    Campaign() : LoginTest(FreshFolder(), "team") {
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
        player.emplace();
    }
    void TestBody() override {}

    void PlayAnHour() {
        for (int frame = 0; frame < 3600 * 30; ++frame) {
            Step();
            player->Look();
            longestRest = std::max(longestRest, player->SecondsSinceDeath());
        }
        heard = {};
    }
    static double Megabytes() {
        const auto held = ::mallinfo2();
        return static_cast<double>(held.uordblks + held.hblkhd) / 1e6;
    }

    std::optional<Onlooker> player;
    double longestRest = 0;  // in which nobody fell
};

// The whole client without a display, at 30 frames a second: a minute holds hours of it. What it
// holds in memory is the same in the evening as after the first hours.
void Hours(benchmark::State& state) {
    Campaign campaign;
    double early = 0;
    for (auto _ : state)
        for (int hour = 1; hour <= state.range(0); ++hour) {
            campaign.PlayAnHour();
            if (hour <= 3) early = Campaign::Megabytes();
        }
    state.counters["MB early"] = early;
    state.counters["MB at the end"] = Campaign::Megabytes();
    state.counters["longest rest"] = campaign.longestRest;
    state.counters["stage"] = player::PlayerData::instance().PlayerInfo->copy().copyid();
}
BENCHMARK(Hours)->Arg(1)->Arg(6)->Arg(24)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
