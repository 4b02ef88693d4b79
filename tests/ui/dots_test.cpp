#include "player/Dots.h"

#include <gtest/gtest.h>

#include "player/parts/Copies.h"
#include "player/parts/Mail.h"
#include "player/parts/Missions.h"
#include "player/parts/Rankings.h"
#include "player/parts/RedDots.h"
#include "player/parts/Titles.h"
#include "player/parts/Trail.h"
#include "player/parts/Welfare.h"
#include "proto/Copies.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/MainScreenTest.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/offers/Offer.h"

using player::Dots;
using player::Shines;

namespace {

// Far in the campaign, and nothing of the town waits for him.
struct DotsTest : MainScreenTest {
    DotsTest() {
        player().mail->MailList.Clear();
        player().copies->EventCopyMap.Clear();
        player().missions->SetHeroMissions({});
        player().trail->SetTrailCurStage(2);
        const auto heroes = player().HeroesList();
        for (auto& [id, hero] : heroes) player().RemoveHero(id);
        auto& rankings = *player().rankings;
        rankings.IsCopyRankingAward = rankings.IsChallengeRankingAward =
            rankings.IsFightingRankingAward = false;
        Know([](Msg::PlayerInfo& info) {
            info.set_miraclegem(0);
            info.set_forgestone(0);
        });
    }
};

}  // namespace

TEST_F(DotsTest, FollowWhateverTheServerTells) {
    Show<ui::MainUIForm_New>();
    EXPECT_FALSE(Sees("BtnMail/RedDot"));
    Msg::NotifyNewMail letter;
    letter.mutable_newmail()->add_attachlist()->set_objtype(Msg::EObject_VRmb);
    there().Push(letter);
    Settle();
    EXPECT_TRUE(Sees("BtnMail/RedDot"));
}

TEST_F(DotsTest, TheWayToTheTownTellsOnlyOfSomeBuildings) {
    EXPECT_FALSE(Shines(Dots::WayToTown));
    Know([](Msg::PlayerInfo& info) { info.set_heroicsummonscroll(1); });
    EXPECT_TRUE(Shines(Dots::Tavern));
    EXPECT_FALSE(Shines(Dots::WayToTown));
    Know([](Msg::PlayerInfo& info) { info.set_miraclegem(1); });
    EXPECT_TRUE(Shines(Dots::Colossus));
    EXPECT_TRUE(Shines(Dots::WayToTown));
}

TEST_F(DotsTest, AParentShinesWithAnyOfItsChildren) {
    for (auto& [id, title] : player().titles->TitleList()) player::Change(title).set_isnew(false);
    for (bool isNew : {false, true}) {
        auto title = std::make_shared<Msg::TitleUnit>();
        title->set_id(1);
        title->set_isnew(isNew);
        player().titles->Add(title);
        EXPECT_EQ(Shines(Dots::Titles), isNew);
        EXPECT_EQ(Shines(Dots::Leader), isNew);
    }
}

namespace {

struct OffersDotTest : GameTest, testing::WithParamInterface<const char*> {
    OffersDotTest() : GameTest(GetParam()) {}
    static bool AnyShines(std::initializer_list<ui::OfferList> groups) {
        return std::ranges::any_of(
            groups, [](auto& offers) { return std::ranges::any_of(offers, &ui::Offer::hasDot); });
    }
};

}  // namespace

// Who follows the dot finds a tab that has one, too.
TEST_P(OffersDotTest, LeadToAnOfferThatWaits) {
    auto compare = [](const char* when) {
        EXPECT_EQ(Shines(Dots::Store), AnyShines({ui::LimitedOffers(), ui::LastingOffers()}))
            << when;
        EXPECT_EQ(Shines(Dots::Events), AnyShines({ui::RookieOffers(), ui::EventOffers()})) << when;
    };
    compare("at first");
    for (int daily = 1; daily < Msg::TDailyRedPointType_ARRAYSIZE; ++daily)
        player().redDots->DailyRPChecked(static_cast<Msg::TDailyRedPointType>(daily));
    compare("with the day's reminders seen");
    Know([](Msg::PlayerInfo& info) {
        info.set_isgetdayfree(true);
        info.set_isgetweekfree(true);
        info.set_isgetmonthfree(true);
        info.mutable_loginaward()->set_awardrecieved(info.loginaward().awardcanrecieve());
    });
    for (auto& [times, isClaimed] : player().welfare->AccumulatedCheckInStatus) isClaimed = true;
    compare("with all gifts taken");
}
INSTANTIATE_TEST_SUITE_P(, OffersDotTest,
                         testing::Values("newcomer", "team", "veteran", "collector"));
