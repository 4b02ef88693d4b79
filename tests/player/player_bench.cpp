/*
 * Times the work a big account causes: filling the player, fighting power, a team's figures, red
 * dots, the search for a star-up and the storing of server texts. RichPlayer builds the login
 * answers, and Fill plays them into a new PlayerData. The player, the tables and the folders are
 * shared by the whole process, so each benchmark fills the player anew, and the one that changes a
 * table and the writable folder tidies up after itself. The library may run a function several
 * times to settle its iterations, so its preparation must bear repeating.
 */
#include <benchmark/benchmark.h>
#include <gtest/gtest.h>

#include "config/LanguageManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/language_dync.pb.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"
#include "proto/PlayerData.pb.h"
#include "tests/Places.h"
#include "tests/player/support/RedDots.h"

using player::PlayerData;

namespace {

// It outlives the players, and may not outlive the rest.
void StartEngine() {
    // Made on the first call and never deleted, so its destructor can't run among those of other
    // statics at exit. Later calls only run a frame.
    static auto& engine = *new engine::Engine;
    engine.Frame(0);
}

// The answers of a login with so many heroes, and 2,000 things in the bags.
struct RichPlayer {
    explicit RichPlayer(int heroCount) {
        StartEngine();
        engine::Log::SetSilent(true);
        engine::Folders::builtIn = Places::assets;
        config::LuaFunc::instance().Reload();
        auto& info = *login.mutable_playerinfo();
        info.set_level(100);
        info.set_armorid(1);
        info.set_star(1);
        info.set_idleformation(1);
        info.mutable_copy()->set_copyid(10101);
        for (int function = 1; function <= 41; ++function)
            login.mutable_conf()->add_gamefunctionunlockcopy()->set_key(function);
        for (int place = 0; place < 5; ++place) login.mutable_conf()->add_formationunlocklevel(1);

        auto rows = config::CfgMgr::GetTable<Config::heroes>();
        auto formation = snapshot.add_formationmap();
        formation->set_key(1);
        for (int i = 1; i <= heroCount; ++i) {
            auto& hero = *heroes.add_herolist();
            hero.set_id(i);
            // Kinds are taken from the real table in turn, and the remainder starts again when
            // there are more heroes than rows.
            hero.set_staticid(rows->records(i % rows->records_size()).id());
            hero.set_level(i % 200 + 1);
            hero.set_tier(i % 6);
            // Equipment ids stay within 1 to 80, the same range as the bag below: hero 1 wears 5
            // to 8, hero 19 wears 77 to 80, hero 20 wears 1 to 4.
            for (int place = 1; place <= 4; ++place) hero.add_equiponlist(i % 20 * 4 + place);
            hero.mutable_crystal()->set_level(i % 30);
            hero.mutable_crystal()->add_propertylist(Msg::EHeroPropertyType_HP);
            // Only the first five stand in formation 1, the idle one, each at the place of his own
            // number.
            if (i > 5) continue;
            auto place = formation->mutable_value()->add_formation();
            place->set_key(i);
            place->set_value(i);
        }
        for (int i = 1; i <= 1000; ++i) {
            auto item = snapshot.add_usableitemlist();
            item->set_key(i);
            item->set_value(i);
            auto fragment = snapshot.add_fragmentlist();
            fragment->set_key(400000000 + i);
            fragment->mutable_value()->set_num(1);
        }
        for (int i = 1; i <= 80; ++i) {
            auto equip = snapshot.add_equipbaglist();
            equip->set_key(i);
            equip->set_value(2);
        }
    }
    // Starts from an empty player each time and leaves the messages as they are, so they can be
    // played again. The heroes go in before the snapshot, whose formation names heroes 1 to 5.
    void Fill() const {
        PlayerData::ClearInstance();
        auto& player = PlayerData::instance();
        player.InitPlayerData(login);
        player.InitHeroList(heroes);
        player.InitPlayerBag(snapshot);
    }
    Msg::PlayerLoginA login;
    Msg::GetHeroListA heroes;
    Msg::GetPlayerDataA snapshot;
};

// Built on first use, when a benchmark runs, not while the program starts.
const RichPlayer& Rich() {
    static const RichPlayer rich(300);
    return rich;
}

void FillRichPlayer(benchmark::State& state) {
    // Throwing away the previous player is part of the time measured.
    for (auto _ : state) Rich().Fill();
}
BENCHMARK(FillRichPlayer)->Unit(benchmark::kMillisecond);

void FightingPowerOf300Heroes(benchmark::State& state) {
    Rich().Fill();
    // One iteration goes through the whole list, so the time is for 300 heroes, not for one.
    // DoNotOptimize keeps the compiler from dropping results nobody reads.
    for (auto _ : state)
        for (auto& [id, hero] : PlayerData::instance().HeroesList())
            benchmark::DoNotOptimize(hero->GetFighting());
}
BENCHMARK(FightingPowerOf300Heroes)->Unit(benchmark::kMicrosecond);

// What a fight asks at each blow.
void FiguresOfTheTeam(benchmark::State& state) {
    Rich().Fill();
    auto& player = PlayerData::instance();
    for (auto _ : state)
        for (int64_t id = 1; id <= 5; ++id)
            benchmark::DoNotOptimize(player.GetHeroByID(id)->GetATK(true) +
                                     player.GetHeroByID(id)->GetCrit(true));
}
BENCHMARK(FiguresOfTheTeam);

void AllRedDots(benchmark::State& state) {
    Rich().Fill();
    for (auto _ : state) benchmark::DoNotOptimize(RedDots());
}
BENCHMARK(AllRedDots)->Unit(benchmark::kMicrosecond);

// Nobody can rise: all are of one kind, which takes heroes of another.
void LookForAStarUp(benchmark::State& state) {
    // Needs its own copy, since the number of heroes varies and their kinds are overwritten below;
    // the shared one must stay as it is.
    RichPlayer rich(static_cast<int>(state.range(0)));
    int32_t lonely = 0;
    auto rows = config::CfgMgr::GetTable<Config::heroes>();
    // Looks for a kind that has a next star and takes heroes, but not its own kind. Without a
    // break, the last such row wins.
    for (auto& row : rows->records())
        if (row.starup_type() == Msg::EHeroStarUpMaterialType_Hero && row.next_id() &&
            row.starup_param() != row.id())
            lonely = row.id();
    // Must come before Fill, which hands the messages to the player.
    for (auto& hero : *rich.heroes.mutable_herolist()) hero.set_staticid(lonely);
    rich.Fill();
    for (auto _ : state)
        benchmark::DoNotOptimize(PlayerData::instance().heroes->CheckHeroStarUp(false));
}
BENCHMARK(LookForAStarUp)->Arg(10)->Arg(100)->Arg(1000)->Unit(benchmark::kMicrosecond);

// A text of the server comes, when so many are known.
void OneMoreServerText(benchmark::State& state) {
    Rich().Fill();
    // Moved to a folder of its own, so that whatever is written there can be removed whole at the
    // end.
    engine::Folders::writable = testing::TempDir() + "player_bench";
    const std::string text(200, 'x');
    auto table = config::CfgMgr::ChangeTable<Config::language_dync>();
    for (int64_t i = 0; i < state.range(0); ++i) {
        auto record = table->add_records();
        record->set_id("DYNC_" + std::to_string(i));
        record->set_en(text);
        record->set_cn(text);
    }
    // The id is that of the first record made above, so the text comes for an id that is already
    // known.
    for (auto _ : state)
        config::LanguageManager::instance().AddDyncLanguageData("DYNC_0",
                                                                {text, text, text, text, text});
    // The made-up records sit in the shared table. Unloading drops them, so the next run doesn't
    // start with the texts of this one.
    config::LanguageManager::ClearInstance();
    config::CfgMgr::Unload();
    engine::Files::Remove(engine::Folders::writable);
    engine::Folders::writable.clear();
}
BENCHMARK(OneMoreServerText)->Arg(10)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
