/*
 * Sends heroes on errands, fills the board by the day and by scrolls, and tries the hero book and
 * the college seats. The fixture's clock reads a field of the test, so adding to that field moves
 * the server's time as well. Boards and heroes are mostly prepared in the player's data directly,
 * and the rules are then tried through requests and their error codes.
 */
#include "config/Errands.h"

#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "engine/core/Clock.h"
#include "proto/HeroMissions.pb.h"
#include "proto/Heroes.pb.h"
#include "server/ErrandBoard.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct ErrandsTest : ServerTest {
    // The field with the time has its value before this body runs, so the clock can read it at
    // once. The server is polled here to get the change of day over with; later it would replace
    // the errands that a test puts on the board.
    ErrandsTest() {
        Begin("veteran");
        LogIn("my phone");
        Clock::SetWallClock([this] { return now; });
        server->Poll();  // a new day brings other errands
    }

    Msg::StartHeroMissionA Send(int32_t errand, std::initializer_list<int64_t> heroes) {
        Msg::StartHeroMissionR wish;
        wish.set_missionid(errand);
        for (int64_t id : heroes) wish.add_heroidlist(id);
        return Ask<Msg::StartHeroMissionA>(wish);
    }
    // Serves the requests that name just an errand. Neither type can be deduced from the number,
    // so callers give both, the answer first.
    template <class Answer, class Request>
    Answer About(int32_t errand) {
        Request wish;
        wish.set_missionid(errand);
        return Ask<Answer>(wish);
    }
    void PutOnBoard(std::initializer_list<int32_t> errands) {
        There().data.clear_heromissionlist();
        for (int32_t id : errands) There().data.add_heromissionlist()->set_missionid(id);
    }

    double now = 1'800'000'000;
};

}  // namespace

TEST_F(ErrandsTest, OnlyWhoeverFitsAndIsFreeIsSent) {
    PutOnBoard({11, 12});
    const auto before = There().ToText();
    // The refusals in turn: an errand that isn't on the board, nobody sent, two sent where one is
    // wanted, and a hero he doesn't own. His data must be the same after all four.
    EXPECT_EQ(Send(99, {9}).err(), Msg::ERR_HeroMissionData);
    EXPECT_EQ(Send(11, {}).err(), Msg::ERR_HeroMissionRequirement);
    EXPECT_EQ(Send(11, {9, 10}).err(), Msg::ERR_HeroMissionRequirement) << "one too many";
    EXPECT_EQ(Send(11, {77}).err(), Msg::ERR_HeroID);
    EXPECT_TRUE(There().ToText() == before);
    EXPECT_EQ(Send(11, {9}).err(), Msg::ERR_OK);
    // Two different locks with one code: first another hero for the errand that runs, then the
    // hero who is away for another errand.
    EXPECT_EQ(Send(11, {10}).err(), Msg::ERR_HeroDoingMission) << "it runs";
    EXPECT_EQ(Send(12, {9}).err(), Msg::ERR_HeroDoingMission) << "he is away";
}

TEST_F(ErrandsTest, ItIsPaidOnceAndWhenItIsOver) {
    PutOnBoard({11});
    Send(11, {9});
    using End = Msg::CompleteHeroMissionA;
    // The errand takes 7200 s, and this is one second before its end. The call below stands in
    // parentheses because the macro would take the comma between the template's types for one
    // between its own arguments.
    now += 7199;
    EXPECT_EQ((About<End, Msg::CompleteHeroMissionR>(11).err()), Msg::ERR_HeroDoingMission);
    now += 1;
    EXPECT_EQ((About<Msg::SpeedUpHeroMissionA, Msg::SpeedUpHeroMissionR>(11).err()),
              Msg::ERR_HeroMissionComplete)
        << "nobody pays for what is over";
    const auto end = About<End, Msg::CompleteHeroMissionR>(11);
    EXPECT_EQ(end.err(), Msg::ERR_OK);
    EXPECT_GT(end.award().num(), 0);
    // Once paid, the errand is gone from the board, so a second claim doesn't find it.
    EXPECT_EQ((About<End, Msg::CompleteHeroMissionR>(11).err()), Msg::ERR_HeroMissionData);
}

TEST_F(ErrandsTest, TheDaysBoardKeepsWhatRunsAndWhatIsLocked) {
    PutOnBoard({11, 12, 13, 14, 15, 16, 21, 22, 23, 24});
    auto& errands = *There().data.mutable_heromissionlist();
    // Number 12 now runs and number 14 is locked. The other eight may be exchanged.
    errands[1].set_starttime(1);
    errands[3].set_islocked(true);
    server::ErrandBoard(There()).BeginDay();
    std::set<int32_t> ids;
    for (auto& errand : errands) ids.insert(errand.missionid());
    // A set drops repeated numbers, so equal sizes mean that the new errands repeat neither each
    // other nor the two that were kept.
    EXPECT_EQ(std::ssize(ids), errands.size()) << "none twice";
    EXPECT_EQ(errands.size(), 5 + 1) << "and one for the VIP level";
    EXPECT_TRUE(ids.contains(12) && ids.contains(14));
}

TEST_F(ErrandsTest, ScrollsFillTheBoardUpToTwoDays) {
    // Far more scrolls than places, so what ends the filling is the full board and not a lack of
    // scrolls.
    There().info.set_basicheromissionscroll(99);
    There().info.set_heroicheromissionscroll(1);
    Msg::GetNewHeroMissionR wish;
    wish.set_missionscrolltype(Msg::EHeroMissionScrollType_Heroic);
    const auto fine = Ask<Msg::GetNewHeroMissionA>(wish).mission().missionid();
    EXPECT_GE(config::CfgMgr::NeedRecordById<Config::hero_mission>(fine)->star(), 6);
    wish.set_missionscrolltype(Msg::EHeroMissionScrollType_Basic);
    // Twelve is twice a day's six. The assertion ends the test on a refusal, without which the
    // loop would never finish.
    while (There().data.heromissionlist_size() < 12)
        ASSERT_EQ(Ask<Msg::GetNewHeroMissionA>(wish).err(), Msg::ERR_OK);
    const int scrolls = There().info.basicheromissionscroll();
    EXPECT_EQ(Ask<Msg::GetNewHeroMissionA>(wish).err(), Msg::ERR_HeroMissionMaxNum);
    // A refused request must not cost a scroll.
    EXPECT_EQ(There().info.basicheromissionscroll(), scrolls);
}

TEST_F(ErrandsTest, OnePageOfTheBookRisesNoFurtherThanItsHero) {
    There().info.mutable_copy()->set_copyid(409);
    auto& page = *There().heroes.add_herobookinfo();
    page.set_key(3000021);
    page.mutable_value()->set_herobookid(3000021);
    // The best hero of this page has two stars, and this caps its level: opening it gives 1, one
    // raise gives 2, and the next is refused.
    page.mutable_value()->set_curtopstar(2);
    auto raise = [&] {
        Msg::HeroBookLevelUpR wish;
        wish.set_herobookid(3000021);
        return Ask<Msg::HeroBookLevelUpA>(wish);
    };
    EXPECT_EQ(raise().err(), Msg::ERR_HeroBookNotActive);
    Msg::HeroBookActiveR open;
    open.set_herobookid(3000021);
    EXPECT_EQ(Ask<Msg::HeroBookActiveA>(open).hbu().level(), 1);
    EXPECT_EQ(Ask<Msg::HeroBookActiveA>(open).err(), Msg::ERR_HeroBookActived);
    EXPECT_EQ(raise().hbu().level(), 2);
    EXPECT_EQ(raise().err(), Msg::ERR_HeroBookMaxLevel);
}

TEST_F(ErrandsTest, ASeatIsForOneWhoStillHasToLearn) {
    There().info.mutable_copy()->set_copyid(501);
    auto set = [&](int64_t hero, bool isAdd, int32_t place) {
        Msg::SetCollegeHeroR wish;
        wish.set_heroid(hero);
        wish.set_isadd(isAdd);
        wish.set_pos(place);
        return Ask<Msg::SetCollegeHeroA>(wish);
    };
    // Hero 1 is too good to be taught, hero 9 isn't. The calls build on each other: 9 sits down in
    // seat 1, which keeps 10 out and 9 from a second seat, and then leaves it.
    EXPECT_EQ(set(1, true, 1).err(), Msg::ERR_LogicErr) << "one of the best";
    EXPECT_EQ(set(9, true, 3).err(), Msg::ERR_HeroCollegePos) << "no such seat yet";
    EXPECT_EQ(set(9, true, 1).heroidincollege_size(), 1);
    EXPECT_EQ(set(10, true, 1).err(), Msg::ERR_HeroCollegePos);
    EXPECT_EQ(set(9, true, 2).err(), Msg::ERR_HeroCollegeHeroExist);
    EXPECT_EQ(set(9, false, 1).heroidincollege_size(), 0);
    EXPECT_EQ(set(10, true, 1).err(), Msg::ERR_HeroCollegeInCD);
    // A seat that was left stays closed for a while; twelve hours later it can be taken.
    now += 43200;
    EXPECT_EQ(set(10, true, 1).err(), Msg::ERR_OK);
    // This list counts from 0, so index 9 is the tenth hero. At level 99 he no longer belongs in
    // the college, and the next change of seats sends him out, leaving 9 as the first entry.
    There().heroes.mutable_herolist(9)->set_level(99);
    EXPECT_EQ(set(9, true, 2).heroidincollege(0).key(), 9) << "the best leaves by himself";
}
