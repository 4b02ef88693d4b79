// Many first evenings, each played in seconds: how far a newcomer comes, where he waits, what he
// has left over.
//     build/tests/evenings [EVENINGS] [MINUTES] [campaign|curious|eager] [FIRST SEED]
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

using engine::Clock;

namespace {

constexpr int KPassed[] = {112, 212, 302, 316};
constexpr int KAtOnce = 7;

struct Evening : LoginTest {
    Evening() { TieClocks(); }
    void TestBody() override {}

    // What changes when he has done something useful.
    static std::vector<int64_t> Growth() {
        auto& player = player::PlayerData::instance();
        std::vector<int64_t> growth{player.PlayerInfo->copy().copyid(),
                                    static_cast<int64_t>(player.HeroesList().Size())};
        for (auto& [id, hero] : player.HeroesList())
            growth.insert(growth.end(), {id, hero->Level(), hero->Tier(), hero->Star()});
        return growth;
    }

    // One line: minutes at which the stages were passed, the longest wait of the first hour with
    // its minute and stage, gold and points after an hour.
    void Play(double minutes, bool isCurious, bool isEager, bool tells, std::FILE* out) {
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
        Onlooker player;
        player.reads = isEager ? 0 : 30;
        const double begin = Clock::RealTime();
        auto now = [&] { return (Clock::RealTime() - begin) / 60; };
        auto& info = *player::PlayerData::instance().PlayerInfo;
        std::map<int, double> passed;
        double last = 0, wait = 0, waitAt = 0, next = 0;
        int waitStage = 0, stage = 0;
        int64_t money = 0, points = 0;
        std::vector<int64_t> growth;
        while (now() < minutes) {
            Step();
            player.Look();
            player.Train();
            if (isCurious) player.Explore();
            if (now() < next) continue;
            next = now() + 1 / 12.0;
            for (int one : KPassed)
                if (info.copy().copyid() > one && !passed[one]) passed[one] = now();
            if (tells && stage != info.copy().copyid()) {
                std::string team;
                auto& data = player::PlayerData::instance();
                for (auto& hero : data.formations->HeroesOf(info.defaultformation()))
                    team +=
                        " " + std::to_string(hero->Star()) + "*" + std::to_string(hero->Level());
                std::fprintf(stderr, "%5.1f  %d  level %d  gold %ld  points %ld  advance %ld %s\n",
                             now(), info.copy().copyid(), info.level(), long(info.money()),
                             long(info.heroupgradeexp()), long(info.heroadvanceexp()),
                             team.c_str());
            }
            stage = info.copy().copyid();
            auto grown = Growth();
            if (grown != growth) last = now();
            growth = std::move(grown);
            if (now() < 60) {
                if (now() - last > wait) wait = now() - last, waitAt = last, waitStage = stage;
                money = info.money(), points = info.heroupgradeexp();
            }
        }
        for (int one : KPassed) std::fprintf(out, "%.1f ", passed[one] ? passed[one] : 999);
        std::fprintf(out, "%.1f %.0f %d %ld %ld %d\n", wait, waitAt, waitStage, long(money),
                     long(points), stage);
    }
};

}  // namespace

int main(int count, char** words) {
    const int evenings = count > 1 ? std::atoi(words[1]) : 20;
    const double minutes = count > 2 ? std::atof(words[2]) : 90;
    const bool isEager = count > 3 && std::string(words[3]) == "eager";
    const bool isCurious = count > 3 && std::string(words[3]) == "curious";
    const uint64_t first = count > 4 ? std::strtoull(words[4], nullptr, 10) : 1;
    std::FILE* results = std::tmpfile();
    for (int i = 0; i < evenings; ++i) {
        if (i >= KAtOnce) ::wait(nullptr);
        if (::fork()) continue;
        engine::Random::Seed(static_cast<uint64_t>(i) + first);
        char line[200] = "";
        std::FILE* own = ::fmemopen(line, sizeof line, "w");
        std::fprintf(own, "%lu ", first + i);
        Evening().Play(minutes, isCurious, isEager, evenings == 1, own);
        std::fclose(own);
        [[maybe_unused]] auto written = ::write(::fileno(results), line, std::string(line).size());
        ::_exit(0);
    }
    while (::wait(nullptr) > 0) {
    }
    std::rewind(results);
    std::vector<std::vector<double>> rows;
    std::vector<double> row(11);
    while (std::fscanf(results, "%lf %lf %lf %lf %lf %lf %lf %lf %lf %lf %lf", &row[0], &row[1],
                       &row[2], &row[3], &row[4], &row[5], &row[6], &row[7], &row[8], &row[9],
                       &row[10]) == 11)
        rows.push_back(row);
    std::printf("%zu evenings; 999: not that evening\n", rows.size());
    if (rows.empty()) return 1;
    const char* names[] = {"",
                           "1-12",
                           "2-12",
                           "3-2",
                           "3-16",
                           "longest wait",
                           "from minute",
                           "at stage",
                           "gold after an hour",
                           "points",
                           "last stage"};
    std::printf("%20s %8s %8s %8s %8s\n", "", "best", "median", "9 of 10", "worst");
    for (size_t i = 1; i < row.size(); ++i) {
        std::vector<double> all;
        for (auto& one : rows) all.push_back(one[i]);
        std::ranges::sort(all);
        std::printf("%20s %8.0f %8.0f %8.0f %8.0f\n", names[i], all.front(), all[all.size() / 2],
                    all[(all.size() * 9 + 9) / 10 - 1], all.back());
    }
    for (auto& one : rows)
        if (one[5] > 5)
            std::printf("(%.0f) %.1f min from %.0f at %.0f; ", one[0], one[5], one[6], one[7]);
    std::printf("\n");
}
