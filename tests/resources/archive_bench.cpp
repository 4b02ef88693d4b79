// Unpacks 100 MB into a folder, and decodes the same archive with the library alone.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>
#include <random>

#include "engine/core/Files.h"
#include "engine/core/MappedFile.h"
#include "resources/LZMA.h"
#include "resources/Unpacking.h"

using namespace engine;
using namespace resources;

namespace {

// A file gets 104857600 / 2000 = 52428 bytes, rounded down, so all of them together are 1600 bytes
// short of KBytes.
constexpr size_t KBytes = 100 << 20, KFiles = 2000;

// Half of it is noise, as in packed pictures, half repeats itself, as in templates.
const std::string& Archive() {
    // Made at the first call and then shared by both benchmarks. The generator starts from its
    // default seed, so the content is the same in each run.
    static const std::string archive = [] {
        std::string folder = "/tmp/archive_bench", content(KBytes / KFiles, 0);
        std::minstd_rand random;
        for (size_t i = 0; i < KFiles; ++i) {
            // Of each 64 bytes the first 32 are random, and the others count upwards with the
            // position.
            for (size_t at = 0; at < content.size(); ++at)
                content[at] = static_cast<char>(at % 64 < 32 ? random() >> 8 : at);
            auto path = folder + "/set/" + std::to_string(i % 20) + "/" + std::to_string(i);
            std::filesystem::create_directories(folder + "/set/" + std::to_string(i % 20));
            std::ofstream(path, std::ios::binary) << content;
        }
        LZMA::Compress({folder + "/set"}, folder + "/archive");
        Files::Remove(folder + "/set");
        return folder + "/archive";
    }();
    return archive;
}

// Megabytes that the program holds for itself: mapped files don't count.
double OwnMemory() {
    // Linux lists its figures here as a name, a number and kB. Words are skipped up to the right
    // name; if it never comes, the result is 0.
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes; word == "RssAnon:" && status >> kilobytes) return kilobytes / 1024;
    return 0;
}

void Unpack(benchmark::State& state) {
    MappedFile archive(Archive());
    // Taken after the archive is mapped and before any unpacking, so that only what is added later
    // counts.
    double before = OwnMemory(), most = 0;
    for (auto _ : state) {
        Unpacking unpacking(archive.Bytes(), "/tmp/archive_bench/out");
        // Looking at the memory costs time that is measured too, so it is done once in 1000 steps.
        // A short peak in between can be missed.
        for (int i = 0; unpacking.Step(); ++i)
            if (i % 1000 == 0) most = std::max(most, OwnMemory());
    }
    state.counters["extra_MB"] = most - before;
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * KBytes));
    Files::Remove("/tmp/archive_bench/out");
}

// Next goes to the following file, and an empty piece from Read ends the current one. Nothing is
// written, so the difference from Unpack is mostly the cost of the files.
void DecodeOnly(benchmark::State& state) {
    MappedFile archive(Archive());
    for (auto _ : state) {
        ArchiveReader reader(archive.Bytes());
        while (reader.Next())
            while (!reader.Read().empty()) {
            }
    }
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * KBytes));
}

BENCHMARK(Unpack)->Unit(benchmark::kMillisecond);
BENCHMARK(DecodeOnly)->Unit(benchmark::kMillisecond);

}  // namespace
