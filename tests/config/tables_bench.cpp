#include <benchmark/benchmark.h>

#include "config/tables/CfgMgr.h"
#include "config/tables/TableKey.h"
#include "config/tables/Tables.h"
#include "config/tables/Xxtea.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Files.h"
#include "tests/Places.h"

// What the start pays for the tables: reading, deciphering and parsing all of them.
static void LoadAllTables(benchmark::State& state) {
    engine::Folders::builtIn = Places::assets;
    engine::Folders::writable = "/nowhere";
    for (auto _ : state) {
        config::CfgMgr::Unload();
        benchmark::DoNotOptimize(config::CfgMgr::GetTableVersion("heroes"));
    }
}
BENCHMARK(LoadAllTables)->Unit(benchmark::kMillisecond);

// The part of it that protobuf alone needs for the same bytes.
static void ParseTheSameBytes(benchmark::State& state) {
    std::vector<std::pair<std::string, std::string>> plain;
    for (const auto& name : config::TableNames())
        plain.emplace_back(
            name,
            *XxteaDecipher(*engine::Files::Read(Places::assets + "/Config/" + name), KTableKey));
    for (auto _ : state)
        for (const auto& [name, bytes] : plain)
            benchmark::DoNotOptimize(config::NewTable(name)->ParseFromString(bytes));
}
BENCHMARK(ParseTheSameBytes)->Unit(benchmark::kMillisecond);

// Battles and lists look records up all the time.
static void FindARecord(benchmark::State& state) {
    engine::Folders::builtIn = Places::assets;
    engine::Folders::writable = "/nowhere";
    for (auto _ : state)
        benchmark::DoNotOptimize(config::CfgMgr::GetRecordById<Config::heroes>(5054600));
}
BENCHMARK(FindARecord);
