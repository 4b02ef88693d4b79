// Many first evenings, each played in seconds: how far a newcomer comes, where he waits, what he
// has left over.
//     build/tests/evenings [EVENINGS] [MINUTES] [campaign|curious|eager] [FIRST SEED]
#include "tests/boot/support/Evenings.h"

#include <cstdio>
#include <cstdlib>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

using engine::Clock;

namespace {

// A stage counts as passed once the player's stage id is greater than the one here, so 112 is
// passed at 113 or 201. The order must match the first four headings in main.
constexpr int KPassed[] = {112, 212, 302, 316};

// Borrows the login fixture outside a test run. TestBody is pure virtual in the test library, so
// without the empty one no Evening could be made.
struct Evening : LoginTest {
    void TestBody() override {}

    // What changes when he has done something useful.
    static std::vector<int64_t> Growth() {
        auto& player = player::PlayerData::instance();
        std::vector<int64_t> growth{player.PlayerInfo->copy().copyid(),
                                    static_cast<int64_t>(player.HeroesList().Size())};
        // Four numbers for each hero, so one level gained anywhere makes the whole list unequal to
        // the last. Gold is left out: income alone does not end a wait.
        for (auto& [id, hero] : player.HeroesList())
            growth.insert(growth.end(), {id, hero->Level(), hero->Tier(), hero->Star()});
        return growth;
    }

    // Minutes at which the stages were passed, the longest wait of the first hour with
    // its minute and stage, gold and points after an hour.
    evenings::Row Play(double minutes, bool isCurious, bool isEager, bool tells) {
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
            // The game steps on each round, but the bookkeeping below runs only every twelfth of a
            // minute, five seconds, so the times noted can be that much late.
            next = now() + 1 / 12.0;
            // Zero in passed means not yet, which keeps the first time and lets the row show
            // KNever for a stage that was not reached.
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
            // The first round always differs from the empty list, so waiting is counted from
            // there.
            if (grown != growth) last = now();
            growth = std::move(grown);
            if (now() < 60) {
                // A wait is measured while it lasts: with the last growth at minute 20, minute
                // 26.5 gives a wait of 6.5 from 20. What lies beyond minute 60 is not counted, and
                // gold and points keep their last values before it.
                if (now() - last > wait) wait = now() - last, waitAt = last, waitStage = stage;
                money = info.money(), points = info.heroupgradeexp();
            }
        }
        evenings::Row row;
        // Four times and then six numbers, in the order of the ten headings in main; a new number
        // needs its heading at the same place.
        for (int one : KPassed) row.push_back(passed[one] ? passed[one] : evenings::KNever);
        for (double number :
             {wait, waitAt, double(waitStage), double(money), double(points), double(stage)})
            row.push_back(number);
        return row;
    }
};

}  // namespace

int main(int count, char** words) {
    const int evenings = count > 1 ? std::atoi(words[1]) : 20;
    const double minutes = count > 2 ? std::atof(words[2]) : 90;
    const bool isEager = count > 3 && std::string(words[3]) == "eager";
    // Any third word but these two, "campaign" included, leaves both off; it has to be given if a
    // first seed is to follow.
    const bool isCurious = count > 3 && std::string(words[3]) == "curious";
    const int first = count > 4 ? std::atoi(words[4]) : 1;
    const auto rows = evenings::Play(evenings, first, [&] {
        // Progress is told to stderr only when a single evening is played.
        return Evening().Play(minutes, isCurious, isEager, evenings == 1);
    });
    evenings::Print({"1-12", "2-12", "3-2", "3-16", "longest wait", "from minute", "at stage",
                     "gold after an hour", "points", "last stage"},
                    rows);
    for (auto& one : rows)
        if (one[5] > 5)
            std::printf("(%.0f) %.1f min from %.0f at %.0f; ", one[0], one[5], one[6], one[7]);
    std::printf("\n");
}
