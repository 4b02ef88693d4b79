// The other players, whom the server makes up.
#include "server/People.h"

#include <set>

#include "engine/core/Clock.h"
#include "server/Chores.h"
#include "server/Refusal.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct PeopleTest : ServerTest {
    PeopleTest() {
        Begin("veteran");
        LogIn("my phone");
    }
    static void SetClock(double now) {
        Clock::SetWallClock([now] { return now; });
    }
};

}  // namespace

TEST_F(PeopleTest, EachHasANameOfHisOwnThatThePlayerCantTake) {
    std::set<std::string> names;
    int known = 0;
    for (int i = 0; i < server::KPeople; ++i) {
        const auto person = server::PersonOf(There(), server::PersonAt(i));
        names.insert(person.name);
        known += person.lastLogout == 0;
        EXPECT_GT(person.portrait, 0);
        EXPECT_GE(person.level, 1);
    }
    EXPECT_EQ(names.size(), server::KPeople);
    EXPECT_GT(known, 100) << "some are there";
    EXPECT_LT(known, 500);
    EXPECT_TRUE(server::IsTheNameOfSomebody(*names.begin()));
    const int64_t wren = server::PeopleNamed(" wren", 10).back();
    EXPECT_EQ(server::PersonOf(There(), wren).name, "Wren") << "as people type it";
    EXPECT_THROW(server::PersonOf(There(), 299999), server::Refusal);
    EXPECT_THROW(server::PersonOf(There(), 301000), server::Refusal);
}

TEST_F(PeopleTest, TheyComeAndGoByTheClock) {
    const double now = static_cast<double>(Clock::UtcSeconds());
    int wentOff = 0;
    for (int64_t id = server::KFirstPerson; id < server::KFirstPerson + 50; ++id) {
        int32_t before = 0;
        for (int hour = 0; hour < 48; ++hour) {
            SetClock(now + hour * 3600);
            const auto logout = server::PersonOf(There(), id).lastLogout;
            EXPECT_LE(logout, Clock::UtcSeconds());
            if (logout && before) EXPECT_GE(logout, before);
            wentOff += logout && !before;
            before = logout;
        }
    }
    EXPECT_GT(wentOff, 50);
}

TEST_F(PeopleTest, ThePlayerStandsInARankingWhereHisScorePutsHim) {
    const auto ownPlace = [this](int64_t score) {
        return server::TheBest(There(), 50, score, 1000);
    };
    for (auto [score, place] : std::map<int64_t, int>{{0, 0}, {1, 1001}, {1000, 31}, {2000, 1}}) {
        const auto ranking = ownPlace(score);
        EXPECT_EQ(ranking.own, place) << score;
        ASSERT_EQ(ranking.best.size(), 50u);
        for (size_t i = 0; i < ranking.best.size(); ++i) {
            auto& row = ranking.best[i];
            EXPECT_EQ(row.rank, static_cast<int32_t>(i) + 1);
            EXPECT_EQ(row.who.id == There().info.id(), row.rank == place);
            if (i > 0) EXPECT_LE(row.score, ranking.best[i - 1].score);
        }
    }
}

TEST_F(PeopleTest, SpansAreCountedAlsoWhileThePlayerIsAwayButADayAtMost) {
    const double now = static_cast<double>(Clock::UtcSeconds());
    auto passed = [this] { return server::SpansPassed(There(), "Test", 60); };
    SetClock(now);
    EXPECT_EQ(passed(), 0) << "the first time";
    for (auto [seconds, spans] : std::vector<std::pair<double, int>>{{59, 0},
                                                                     {61, 1},
                                                                     {119, 0},
                                                                     {121, 1},
                                                                     {7321, 120},
                                                                     {7321 + 9 * 86400, 1440},
                                                                     {50, 0}}) {
        SetClock(now + seconds);
        EXPECT_EQ(passed(), spans) << seconds;
    }
    EXPECT_EQ(passed(), 0);
}
