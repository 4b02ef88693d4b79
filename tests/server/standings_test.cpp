// Where everybody stands in arena and ladder, and that all lists tell the same of him.
#include "server/Standings.h"

#include <set>

#include "config/LadderGuard.h"
#include "proto/Friends.pb.h"
#include "proto/Ranking.pb.h"
#include "server/Guilds.h"
#include "server/answers/Arena.h"
#include "server/answers/Ladder.h"
#include "tests/server/support/ServerTest.h"

using server::Standings;

namespace {

struct StandingsTest : ServerTest {
    StandingsTest() {
        Begin("veteran");
        LogIn("my phone");
    }
    // Everybody has one place, and nobody the player's.
    static void Check(const Standings& others, int32_t own) {
        SCOPED_TRACE(own);
        std::set<int32_t> places = {own};
        for (int64_t id = server::KFirstPerson; id < server::KFirstPerson + server::KPeople; ++id) {
            const int32_t place = others.PlaceOf(id);
            if (place == 0) continue;
            EXPECT_TRUE(places.insert(place).second) << place;
            EXPECT_EQ(others.At(place), id);
        }
        for (int32_t first = 1; first <= 50; ++first) EXPECT_TRUE(places.contains(first));
    }
    Msg::EndLadderBattleA Beat(const Msg::PVPOpponentPlayer& holder) {
        Msg::StartLadderBattleR start;
        start.set_opponentplayerid(holder.playerid());
        start.set_ladderrank(holder.rank());
        *start.mutable_formation() = There().data.formationmap(0).value();
        EXPECT_EQ(Ask<Msg::StartLadderBattleA>(start).ladderrank(), holder.rank());
        Msg::EndLadderBattleR end;
        end.set_opponentplayerid(holder.playerid());
        end.set_battleresult(Msg::EPVPBattleResult_Win);
        return Ask<Msg::EndLadderBattleA>(end);
    }
};

}  // namespace

TEST_F(StandingsTest, EverybodyHasOnePlaceWhereverThePlayerStands) {
    for (int32_t own : {0, 1, 3, 8, 58, 812, 5000}) {
        server::arena(There()).set_rank(own);
        server::ladder(There()).set_ladderrank(own);
        Check(Standings::OfArena(There()), own);
        Check(Standings::OfLadder(There()), own);
    }
}

TEST_F(StandingsTest, ArenaRankingGuildAndPageTellTheSameOfSomebody) {
    for (int32_t score : {0, 1240, 2400}) {  // his first visit, halfway, among the best
        auto& own = server::arena(There());
        own.Clear();
        own.set_score(score);
        if (score) own.set_rank(server::ArenaPlaceFor(score));
        const auto ranking = Ask<Msg::GetPVPRankingA>(Msg::GetPVPRankingR());
        std::set<int32_t> places;
        const auto arena = Ask<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR());
        for (auto& rival : arena.oppoplayerlist()) {
            EXPECT_TRUE(places.insert(rival.rank()).second);
            EXPECT_EQ(rival.score() >= own.score(), rival.rank() < own.rank() || !own.rank());
            if (rival.rank() <= ranking.rankplayerlist_size()) {
                auto& row = ranking.rankplayerlist(rival.rank() - 1);
                EXPECT_EQ(row.playerid(), rival.playerid());
                EXPECT_EQ(row.score(), rival.score());
                EXPECT_EQ(row.fighting(), rival.fighting());
            }
            Msg::GetOtherPlayerInfoR page;
            page.set_playerid(rival.playerid());
            EXPECT_EQ(Ask<Msg::GetOtherPlayerInfoA>(page).opi().fighting(), rival.fighting());
            EXPECT_EQ(server::MemberOf(There(), rival.playerid()).pr(), rival.fighting());
        }
    }
}

TEST_F(StandingsTest, AVictoryOnTheLadderBringsThePlaceThatWasFoughtFor) {
    for (auto [own, row] : {std::pair(0, 2), {1840, 1}, {60, 2}, {5, 2}}) {
        SCOPED_TRACE(own);
        server::ladder(There()).Clear();
        server::ladder(There()).set_ladderrank(own);
        const auto offers = Ask<Msg::GetLadderInfoA>(Msg::GetLadderInfoR()).infocurrent();
        std::set<int32_t> places;
        for (auto& holder : offers)
            EXPECT_TRUE(places.insert(holder.rank()).second) << "offered twice";
        EXPECT_EQ(Beat(offers[row]).ladderrank(), offers[row].rank());
    }
}

TEST_F(StandingsTest, GuardsOfTheLadderAreAsStrongAsThoseAroundThem) {
    for (int32_t own : {0, 1840, 300, 60}) {
        server::ladder(There()).Clear();
        server::ladder(There()).set_ladderrank(own);
        const auto offers = Ask<Msg::GetLadderInfoA>(Msg::GetLadderInfoR()).infocurrent();
        for (int i = 1; i + 1 < offers.size() && offers[i].rank() > 50; i += 2) {
            const config::LadderGuard guard(offers[i].playerid());
            EXPECT_LE(guard.power, offers[i + 1].fighting());
            EXPECT_GT(guard.power, offers[i - 1].fighting() * 0.8);
        }
    }
}
