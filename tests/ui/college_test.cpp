/*
 * Seats a hero in the college, sees him grow stronger there and sends him home again, and checks
 * what a seat costs and how long it rests afterwards. The tests tap a seat by its number and then
 * answer the page that comes up, so a hero can be chosen only after a tap on a free seat. The
 * player's side and the server's are prepared alike, because a login afterwards has to give the
 * same.
 */
#include "player/parts/College.h"

#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "engine/ui/RecyclingList.h"
#include "framework/ReconfirmUI.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/college/HeroCollegeMainUI.h"
#include "ui/college/HeroCollegeSelectHeroUI.h"
#include "ui/formation/ItemFormationGrid.h"

using namespace engine;
using namespace ui;

namespace {

struct CollegeTest : GameTest {
    // Two seats are there, and crystals for a third.
    CollegeTest() : GameTest("collector") {
        there().data.clear_heroidincollege();
        there().data.clear_collegeblocktimestamps();
        for (int seat : {1, 2}) there().data.add_collegeblocktimestamps()->set_key(seat);
        there().info.set_collegemoney(160);
        auto& college = *player().college;
        college.SetHeroIDInCollege({});
        college.CollegeBlockLastAt = {{1, 0}, {2, 0}};
        player::Change(player().PlayerInfo).set_collegemoney(160);
    }

    Ref<Node> Seat(int seat) {
        // Seats count from 1, rows from 0.
        return Forms().Get<HeroCollegeMainUI>()->Need<RecyclingList>("Lsr")->RowOf(seat - 1);
    }
    void TapSeat(int seat) {
        Seat(seat)->Get<Button>()->Click();
        Settle();
    }
    void ChooseTheFirst() {
        auto cards = Forms().Get<HeroCollegeSelectHeroUI>()->Need<RecyclingList>("Cards");
        cards->RowOf(0)->Get<Button>()->Click();
        Settle();
        Click("HeroCollegeSelectHeroUI/ObjectBg/BtnConfirm");
    }
    // Gives the hero of the first entry, or null when the college is empty, so the tests also use
    // it to ask whether anybody sits there. It suits tests with one student at a time.
    player::HeroRef Student() {
        auto& seats = player().college->HeroIDInCollege();
        return seats.IsEmpty() ? nullptr : player().GetHeroByID(seats.begin()->first);
    }
    void PassTime(double seconds) {
        // The moment is worked out once, so the clock stands still there until it is set again.
        Clock::SetWallClock([to = Clock::UtcNow() + seconds] { return to; });
        Settle();
    }
};

}  // namespace

TEST_F(CollegeTest, WhoeverSitsThereIsStrongerUntilHeLeaves) {
    Show<HeroCollegeMainUI>();
    TapSeat(2);
    Click("HeroCollegeSelectHeroUI/ObjectBg/BtnConfirm");
    EXPECT_TRUE(IsOpen<HeroCollegeSelectHeroUI>()) << "nobody is chosen";
    ChooseTheFirst();
    const auto student = Student();
    ASSERT_TRUE(student);
    // Level() includes what the seat gives, while HeroInfo() keeps the hero's own level.
    EXPECT_GT(student->Level(), student->HeroInfo()->level());
    const auto power = student->GetFighting();
    ExpectTheSameAfterALogin();

    Show<HeroCollegeMainUI>();
    TapSeat(2);
    Look("college-leave");
    Click("BtnCancel");
    EXPECT_TRUE(Student());
    TapSeat(2);
    // Held before he leaves, since Student() gives null afterwards and his power is still to be
    // compared.
    const auto hero = Student();
    Click("BtnConfirm");
    EXPECT_FALSE(Student());
    EXPECT_LT(hero->GetFighting(), power);
    TapSeat(2);
    EXPECT_FALSE(IsOpen<HeroCollegeSelectHeroUI>()) << "the seat is being cleaned";
    Look("college-cooling");
    // Twelve hours in seconds, after which the seat takes somebody again.
    PassTime(43200);
    TapSeat(2);
    EXPECT_TRUE(IsOpen<HeroCollegeSelectHeroUI>());
}

TEST_F(CollegeTest, WhoeverBecomesOneOfTheBestGivesHisSeatBack) {
    Show<HeroCollegeMainUI>();
    TapSeat(1);
    ChooseTheFirst();
    const auto student = Student();
    // The server's copy is raised by hand to match the SetLevel below; otherwise the two sides
    // would differ after the login.
    for (auto& hero : *there().heroes.mutable_herolist())
        if (hero.id() == student->DyncID()) hero.set_level(99);
    student->SetLevel(99);
    EXPECT_FALSE(Student());
    ExpectTheSameAfterALogin();
}

TEST_F(CollegeTest, SeatsCostCrystalsElseDiamonds) {
    Show<HeroCollegeMainUI>();
    TapSeat(7);  // any that isn't there yet
    Look("college-price");
    Click("ReconfirmUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().college->CollegeUnlockBlockNum(), 3);
    // The third seat took 150 of the 160 crystals. The 10 that are left cannot pay for the fourth,
    // which takes 500 diamonds instead.
    EXPECT_EQ(player().PlayerInfo->collegemoney(), 10);
    const int diamonds = player().PlayerInfo->vrmb();
    TapSeat(4);
    Look("college-diamonds");
    server->troubles.Add("refuse OpenCollegeBlockA ERR_VRmbNotEnough");
    Click("ReconfirmUI/ObjectBg/BtnCancel");
    // Lifted before the seat is bought in earnest, so that no refusal is left over for that.
    server->troubles.Clear();
    TapSeat(4);
    Click("ReconfirmUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds - 500);
    ExpectTheSameAfterALogin();

    // One diamond short of the price, with 10 crystals left.
    player::Change(player().PlayerInfo).set_vrmb(499);
    Show<HeroCollegeMainUI>();
    TapSeat(5);
    Click("ReconfirmUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().college->CollegeUnlockBlockNum(), 4) << "neither is enough";
}

TEST_F(CollegeTest, ARefusalLeavesTheSeatFree) {
    Show<HeroCollegeMainUI>();
    for (int tries = 0; tries < 2; ++tries) {
        server->troubles.Add("refuse SetCollegeHeroA ERR_HeroCollegePos");
        TapSeat(tries + 1);
        ChooseTheFirst();
        Click("DialogPromptUI/ObjectBg/BtnConfirm");
        EXPECT_FALSE(Student());
    }
}

TEST_F(CollegeTest, LooksRight) {
    Show<HeroCollegeMainUI>();
    TapSeat(1);
    Look("college-choice");
    ChooseTheFirst();
    Look("college");
    // Taken by value, so that removing heroes does not disturb the loop.
    const auto heroes = player().HeroesList();
    for (auto& [id, hero] : heroes) player().RemoveHero(id);
    player().heroes->AddHeroToUnBattle(there().heroes.herolist(0));
    Show<HeroCollegeMainUI>();
    Look("college-one");
}
