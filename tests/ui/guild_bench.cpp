/*
 * Measures how long the page of a large guild and the portrait form take to open. The guild is
 * fetched once, before the rounds; each round closes the old page with the timer stopped.
 */
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "tests/ui/support/FormBench.h"
#include "ui/guild/GuildAUI.h"
#include "ui/guild/GuildPortraitUI.h"

using namespace ui;

namespace {

struct GuildBench : FormBench {
    // The iron geese are forty.
    void Run(benchmark::State& state) {
        constexpr int32_t KLargest = 13;
        auto& guild = *player::PlayerData::instance().guild;
        guild.FetchGuildInfo(KLargest, &engine.Root(), [] {});
        Settle();
        const auto& base = guild.viewedGuild->guild().baseinfo();
        for (auto _ : state) {
            state.PauseTiming();
            Forms().CloseUIForms("GuildAUI");
            Settle();
            state.ResumeTiming();
            Forms().Show<GuildAUI>()->ShowOtherGuild(base);
            // This frame is timed too, so that work which showing the form leaves to the next
            // frame counts.
            engine.Frame(0);
        }
    }
};

void OpeningAGuildOfForty(benchmark::State& state) {
    GuildBench().Run(state);
}

}  // namespace

BENCHMARK(OpeningAGuildOfForty)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<GuildPortraitUI>)->Unit(benchmark::kMillisecond);
