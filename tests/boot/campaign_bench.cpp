#include <benchmark/benchmark.h>

#include "tests/boot/support/LoginTest.h"

namespace {

struct Campaign : LoginTest {
    Campaign() {
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
    }
    void TestBody() override {}
    using LoginTest::Run;
};

// The whole client without a display, at 30 frames a second: a minute holds hours of it.
void AnHourOfCampaign(benchmark::State& state) {
    Campaign campaign;
    for (auto _ : state) campaign.Run(3600);
}
BENCHMARK(AnHourOfCampaign)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
