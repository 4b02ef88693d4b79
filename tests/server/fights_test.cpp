/*
 * Plays fights against the server from the opening request to the report of a win, and checks what
 * is paid, counted and refused. The fixture logs the veteran in and holds a team of two, which
 * goes into the requests that begin a fight. Modes() wraps three kinds of fights as pairs of begin
 * and win, so that one test can run the same steps over them; rivals and the dragon are asked
 * directly, because more of their answers is looked at. Where a rule depends on time or level, a
 * test edits the player in There() and runs Chore::DoAll before it looks again.
 */
#include "engine/core/Clock.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "server/Chores.h"
#include "server/LineUp.h"
#include "server/answers/Arena.h"
#include "server/answers/Dragon.h"
#include "server/answers/Mail.h"
#include "tests/server/support/ServerTest.h"

namespace {

// The fights beside the campaign. Each begins with a team and ends with a won report; both return
// what the server said.
struct Mode {
    const char* name;
    // The team comes with the call, so one mode can be tried with a bad team first and with the
    // good one afterwards.
    std::function<Msg::TErrorCode(const Msg::FormationInfo&)> begin;
    std::function<Msg::TErrorCode()> win;
};

struct FightsTest : ServerTest {
    FightsTest() {
        Begin("veteran");
        LogIn("my phone");
        team.set_index(1);
        Place(server::KRoleUnit, 5);
        Place(1, 2);
    }
    void Place(int64_t unit, int32_t place) {
        auto& entry = *team.add_formation();
        entry.set_key(unit);
        entry.set_value(place);
    }
    // The returned function owns a copy of the request and overwrites team and pet in it at each
    // call, so nothing of a refused team is left for the next try. It also holds this, so it must
    // not outlive the fixture.
    template <class Answer, class Request>
    auto Begins(Request request) {
        return [this, request](const Msg::FormationInfo& team) mutable {
            *request.mutable_formation() = team;
            request.set_petid(1);
            auto answer = Ask<Answer>(request);
            // An accepted start repeats team and pet, a refused one leaves both unset: the team of
            // 2 gives 2 and pet 1, a refused team of 3 gives 0 and 0.
            EXPECT_EQ(answer.formation().formation_size(),
                      answer.err() ? 0 : team.formation_size());
            EXPECT_EQ(answer.petid(), answer.err() ? 0 : 1);
            return answer.err();
        };
    }
    template <class Answer, class Request>
    auto Wins(Request request) {
        return [this, request] { return Ask<Answer>(request).err(); };
    }
    std::vector<Mode> Modes();

    Msg::FormationInfo team;
};

// Both requests of a pair must name the same id, such as 25 for the tower. Answer has to be
// spelled out because no argument mentions it; Request is deduced.
std::vector<Mode> FightsTest::Modes() {
    Msg::StartChallengeCopyR floor;
    Msg::EndChallengeCopyR floorEnd;
    floor.set_challengecopyid(25);
    floorEnd.set_challengecopyid(25);
    floorEnd.set_ispass(true);
    Msg::StartEventCopyR copy;
    Msg::PassEventCopyR copyEnd;
    copy.set_eventcopyid(104);
    copyEnd.set_eventcopyid(104);
    Msg::MythicalCopyBattleBeginR puzzle;
    Msg::MythicalCopyBattleEndR puzzleEnd;
    puzzle.set_id(103);
    puzzleEnd.set_id(103);
    puzzleEnd.set_battleresult(Msg::EPVPBattleResult_Win);
    return {
        {"tower", Begins<Msg::StartChallengeCopyA>(floor), Wins<Msg::EndChallengeCopyA>(floorEnd)},
        {"event copy", Begins<Msg::StartEventCopyA>(copy), Wins<Msg::PassEventCopyA>(copyEnd)},
        {"mythical copy", Begins<Msg::MythicalCopyBattleBeginA>(puzzle),
         Wins<Msg::MythicalCopyBattleEndA>(puzzleEnd)}};
}

}  // namespace

// The result shows three cards, of which the first one counts.
TEST_F(FightsTest, WithRivalsMoveThePlayerAndBringOthers) {
    auto info = Ask<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR());
    Msg::StartPVPBattleR begin;
    begin.set_opponentplayerid(info.oppoplayerlist(2).playerid());
    *begin.mutable_formation() = team;
    auto begun = Ask<Msg::StartPVPBattleA>(begin);
    EXPECT_EQ(begun.opponentinfo().name(), info.oppoplayerlist(2).name());
    EXPECT_EQ(begun.opponentinfo().herolist_size(), 1);
    Msg::EndPVPBattleR end;
    end.set_battleid(begun.battleid());
    end.set_opponentplayerid(begin.opponentplayerid());
    end.set_battleresult(Msg::EPVPBattleResult_Win);
    auto ended = Ask<Msg::EndPVPBattleA>(end);
    EXPECT_EQ(ended.awardlist_size(), 3);
    // A smaller rank is the better one, so a win lowers the rank while it raises the score.
    EXPECT_LT(ended.rank(), info.rank());
    EXPECT_GT(ended.score(), info.score());
    EXPECT_EQ(ended.battlerecord().br().battleid(), begun.battleid());
    EXPECT_EQ(ended.oppoplayerlist_size(), 5);
}

TEST_F(FightsTest, WithRivalsAreAsHardAsTheirListSays) {
    There().info.set_level(1);  // when he first heard of them
    Ask<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR());
    There().info.set_level(42);
    // The list was made at level 1 and the player is now at 42. After the chores an entry must
    // agree with the page that the same rival shows of himself.
    server::Chore::DoAll(There());
    const auto& rival = server::arena(There()).oppoplayerlist(0);
    Msg::GetOtherPlayerInfoR page;
    page.set_playerid(rival.playerid());
    const auto seen = Ask<Msg::GetOtherPlayerInfoA>(page).opi();
    EXPECT_EQ(rival.level(), seen.level());
    EXPECT_EQ(rival.fighting(), seen.fighting());
}

TEST_F(FightsTest, WithTheDragonMoveTheHunterUp) {
    const auto info = [this] { return Ask<Msg::GetHuntingBossInfoA>(Msg::GetHuntingBossInfoR()); };
    EXPECT_EQ(info().selfrank(), 0);
    EXPECT_GT(info().ti().nextweeklyupdatetime(), Clock::UtcSeconds());
    int32_t rank = 1002;  // behind everybody
    // The second hurt must be the larger one: hurtmax is compared with the latest hurt, and the
    // rank has to improve in both rounds, from below 1002 down to 1.
    for (int64_t hurt : {100000, 400000}) {
        Msg::StartHuntingBossBattleR begin;
        begin.set_bossid(info().ti().bossid());
        proto::FromMap(proto::ToMap(team.formation()), begin.mutable_heroeslocation());
        const auto times = info().ti().times();
        EXPECT_EQ(Ask<Msg::StartHuntingBossBattleA>(begin).times(), times);
        Msg::EndHuntingBossBattleR end;
        end.set_bossid(begin.bossid());
        end.set_stage(3);
        end.set_hurt(hurt);
        EXPECT_EQ(Ask<Msg::EndHuntingBossBattleA>(end).lootlist_size(), 6);
        // The same report again is refused. The count is checked after both reports, so it also
        // proves that the second one added nothing.
        EXPECT_EQ(Ask<Msg::EndHuntingBossBattleA>(end).err(), Msg::ERR_LogicErr);
        EXPECT_EQ(info().ti().times(), times + 1);
        EXPECT_EQ(info().ti().hurtmax(), hurt);
        EXPECT_LT(info().selfrank(), rank);
        rank = info().selfrank();
    }
    EXPECT_EQ(rank, 1);
}

TEST_F(FightsTest, AHuntThatOutlivesTheWeekCountsForTheDragonItBeganWith) {
    Msg::StartHuntingBossBattleR begin;
    begin.set_bossid(server::dragon(There()).bossid());
    proto::FromMap(proto::ToMap(team.formation()), begin.mutable_heroeslocation());
    EXPECT_EQ(Ask<Msg::StartHuntingBossBattleA>(begin).err(), Msg::ERR_OK);
    // An update time of this very second is due at once, so the chores turn the week while the
    // hunt is still open.
    server::dragon(There()).set_nextweeklyupdatetime(static_cast<int32_t>(Clock::UtcSeconds()));
    server::Chore::DoAll(There());
    Msg::EndHuntingBossBattleR end;
    end.set_bossid(begin.bossid());
    end.set_hurt(1000000);
    EXPECT_EQ(Ask<Msg::EndHuntingBossBattleA>(end).err(), Msg::ERR_OK);
    server::Chore::DoAll(There());
    EXPECT_EQ(server::mails(There()).maillist().rbegin()->title(), "DYNC_Hunt");
    // The late hurt is answered by a letter and must not appear as the best hurt of the new week.
    EXPECT_EQ(server::dragon(There()).hurtmax(), 0);
}

TEST_F(FightsTest, PayOnceForAnEndWhoseStartWasAccepted) {
    auto stranger = team;
    // Nobody in the player's team list has the key 999, so the whole team is refused, though its
    // other two entries are good.
    stranger.add_formation()->set_key(999);
    for (auto& mode : Modes()) {
        SCOPED_TRACE(mode.name);
        const auto before = There().ToText();
        EXPECT_NE(mode.win(), Msg::ERR_OK) << "without a start";
        EXPECT_EQ(mode.begin(stranger), Msg::ERR_HeroID);
        EXPECT_TRUE(There().ToText() == before);
        EXPECT_EQ(mode.begin(team), Msg::ERR_OK);
        const auto begun = There().ToText();
        EXPECT_EQ(mode.win(), Msg::ERR_OK);
        const auto paid = There().ToText();
        // Without this check a win that pays nothing would also pass the comparison after the
        // second report.
        EXPECT_TRUE(paid != begun);
        EXPECT_NE(mode.win(), Msg::ERR_OK) << "twice";
        EXPECT_TRUE(There().ToText() == paid);
    }
}
