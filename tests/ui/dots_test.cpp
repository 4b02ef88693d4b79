/*
 * Checks when the red dots shine, partly on the main screen and partly by asking Shines directly.
 * The fixture first removes what could light a dot by itself, so a test sees just the effect of
 * what it adds.
 */
#include "player/Dots.h"

#include <gtest/gtest.h>

#include "player/parts/Copies.h"
#include "player/parts/Mail.h"
#include "player/parts/Missions.h"
#include "player/parts/Rankings.h"
#include "player/parts/Titles.h"
#include "player/parts/Trail.h"
#include "proto/Copies.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/MainScreenTest.h"
#include "ui/hub/MainUIForm_New.h"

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
        // Walks over a copy of the list, because RemoveHero changes the original while the loop
        // runs.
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
    // The letter comes from the server while the screen is already open, so the dot has to follow
    // the notice without any tap.
    there().Push(letter);
    Settle();
    EXPECT_TRUE(Sees("BtnMail/RedDot"));
}

TEST_F(DotsTest, TheWayToTheTownTellsOnlyOfSomeBuildings) {
    EXPECT_FALSE(Shines(Dots::WayToTown));
    // A scroll lights the tavern but must leave the way to the town dark. The gem added below
    // lights the colossus, and that one does count for the way.
    Know([](Msg::PlayerInfo& info) { info.set_heroicsummonscroll(1); });
    EXPECT_TRUE(Shines(Dots::Tavern));
    EXPECT_FALSE(Shines(Dots::WayToTown));
    Know([](Msg::PlayerInfo& info) { info.set_miraclegem(1); });
    EXPECT_TRUE(Shines(Dots::Colossus));
    EXPECT_TRUE(Shines(Dots::WayToTown));
}

TEST_F(DotsTest, AParentShinesWithAnyOfItsChildren) {
    // Titles that are new from the start would keep the dot lit, so they are all marked as seen
    // first.
    for (auto& [id, title] : player().titles->TitleList()) player::Change(title).set_isnew(false);
    // The seen title is added before the new one with the same id. The dots must stay dark for the
    // first and light up, parent included, for the second.
    for (bool isNew : {false, true}) {
        auto title = std::make_shared<Msg::TitleUnit>();
        title->set_id(1);
        title->set_isnew(isNew);
        player().titles->Add(title);
        EXPECT_EQ(Shines(Dots::Titles), isNew);
        EXPECT_EQ(Shines(Dots::Leader), isNew);
    }
}
