/*
 * Plays through the tower, the event copies and the mythical copies by clicking their forms, then
 * takes pictures of them. A test first brings the client's player and the server's data to the
 * same state, either through Know or by writing to both sides. After the clicks it looks at the
 * forms and at the player. Where something was claimed, won or bought, it ends with a login, after
 * which the state must be the same.
 */
#include "player/parts/Copies.h"

#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_copy.pb.h"
#include "engine/ui/Button.h"
#include "framework/FillRows.h"
#include "player/parts/ServerTime.h"
#include "tests/ui/support/CopiesTest.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/copies/ChallengeCopyUI.h"
#include "ui/copies/CopyExtraAwardUI.h"
#include "ui/copies/CopyListUI.h"
#include "ui/copies/EventCopyUI.h"
#include "ui/copies/MythicalCopyCustomsUI.h"
#include "ui/copies/MythicalCopyUI.h"
#include "ui/dialogs/DailyWeekAwardUI.h"

using namespace engine;
using namespace ui;
using testing::Contains;

// ---------------------------------------------------------------- the tower

TEST_F(CopiesTest, TheTowersMilestonesComeFromItsChest) {
    Know([](Msg::PlayerInfo& info) { info.set_challengecopyid(12); });
    // Taken milestones are kept on both sides, so both lists are emptied. Otherwise client and
    // server would disagree on what can still be claimed.
    player().copies->ChallengeAwardRecieved.clear();
    there().data.clear_challengeextraawardidreceived();
    Show<ChallengeCopyUI>();
    EXPECT_TRUE(Sees("BtnAwardBox/RedDot"));
    Click("BtnAwardBox");
    EXPECT_THAT(Texts("Milestones", "Title_Text"), Contains("5"));
    ClickRow("Milestones", 0, "GetButton/BtnClaim");
    ClickRow("Milestones", 1, "GetButton/BtnClaim");
    EXPECT_TRUE(IsShownIn("Milestones", 0, "GetButton/Taken"));
    // With floor 12 as the current one, two milestones are within reach. The third was not claimed
    // and must not look taken.
    EXPECT_FALSE(IsShownIn("Milestones", 2, "GetButton/Taken"));
    Forms().CloseUIForms("CopyExtraAwardUI");
    Settle();
    // Both waiting milestones are taken, so the dot on the tower's button has nothing left to
    // tell.
    EXPECT_FALSE(Sees("BtnAwardBox/RedDot"));
    ExpectTheSameAfterALogin();
}

TEST_F(CopiesTest, TheTowerAlwaysShowsTheFloorThatCanBeFought) {
    // The height comes from the table, so the cases near the top still fit when floors are added.
    const int32_t top = config::CfgMgr::GetTable<Config::challenge_copy>()->records_size();
    struct Case {
        int32_t current, lowest, highest;
    };
    // The list reaches from one floor below the current one to five above it, within the tower: 10
    // gives 9 to 15. Near the top it still keeps three floors, so both the last floor and a
    // finished tower, top + 1, begin at top - 2.
    for (auto [current, lowest, highest] :
         {Case{1, 1, 6}, Case{2, 1, 7}, Case{10, 9, 15}, Case{top - 4, top - 5, top},
          Case{top, top - 2, top}, Case{top + 1, top - 2, top}}) {
        Know([&](Msg::PlayerInfo& info) { info.set_challengecopyid(current); });
        Show<ChallengeCopyUI>();
        EXPECT_EQ(List("Floors")->Count(), highest - lowest + 1) << current;
        // The highest floor stands first, so the lowest one is the last row.
        EXPECT_EQ(Texts("Floors", "TextRank").back(), std::to_string(lowest)) << current;
        Forms().CloseUIForms("ChallengeCopyUI");
        Settle();
    }
}

TEST_F(CopiesTest, AFarStrongerTeamWinsAFloorAtOnce) {
    Know([](Msg::PlayerInfo& info) { info.set_challengecopyid(1); });
    Show<ChallengeCopyUI>();
    // On floor 1 nothing lies below, so the player's own floor is the last row: six floors are
    // shown and its index is 5.
    const int own = List("Floors")->Count() - 1;
    EXPECT_TRUE(IsShownIn("Floors", own, "JumpBattle"));
    ClickRow("Floors", own, "BtnStartCopy");
    // No battle is played here; the click alone must move the player on from floor 1 to 2.
    EXPECT_EQ(player().PlayerInfo->challengecopyid(), 2);
    EXPECT_TRUE(IsOpen<BattleSettlementNewUI>());
    Look("copies-sweep");
    Click("BtnOne");
    EXPECT_TRUE(IsOpen<ChallengeCopyUI>());
    // For floor 2 the list runs from 1 to 7. Seven rows show that the tower was filled anew after
    // the win.
    EXPECT_EQ(List("Floors")->Count(), 7);
    ExpectTheSameAfterALogin();
}

// ---------------------------------------------------------------- event copies

TEST_F(CopiesTest, WhatWasWonBeforePaysWithoutAFightAFewTimesADay) {
    const int most = config::LuaFunc::instance().KEventCopyLimitTimes;
    Know([](Msg::PlayerInfo& info) {
        info.set_vrmb(1000);
        info.set_viplevel(3);
    });
    // The record is prepared on the server's side and then copied to the client's entry with key
    // 1, which the form shows in row 0.
    auto& info = *there().data.mutable_eventcopyinfolist(0);
    // A rank passed earlier is what turns the fight into a mere collecting.
    info.set_passcopyrank(2);
    info.set_passtimes(0);
    info.set_boughttimes(0);
    player::Change(player().copies->EventCopyMap.Get(1)) = info;
    Show<EventCopyUI>();
    EXPECT_EQ(Texts("Copies", "BtnStartCopy/TextReqLevel")[0], "Collect");
    for (int times = 0; times < most; ++times) ClickRow("Copies", 0, "BtnStartCopy");
    EXPECT_EQ(player().copies->EventCopyMap.Get(1)->passtimes(), most);
    // With the limit used up the button must be dead, so a further collect can't even be asked
    // for.
    EXPECT_FALSE(List("Copies")->RowOf(0)->Need<Button>("BtnStartCopy")->IsInteractable());

    Click("BtnAddTimes");
    Look("copies-buy");
    Click("BtnConfirm");
    EXPECT_EQ(player().copies->EventCopyMap.Get(1)->boughttimes(), 1);
    // One bought visit is enough to bring the button back, and the open form has to notice it
    // without being shown again.
    EXPECT_TRUE(List("Copies")->RowOf(0)->Need<Button>("BtnStartCopy")->IsInteractable());
    ExpectTheSameAfterALogin();
}

TEST_F(CopiesTest, ANewDayBringsTheVisitsBackWhileTheCellarIsOpen) {
    // 99 is taken as far more than a day allows, so the button starts dead.
    player::Change(player().copies->EventCopyMap.Get(1)).set_passtimes(99);
    Show<EventCopyUI>();
    // The row is looked up at each call, since the list may fill its rows anew when the day
    // changes.
    auto button = [&] { return List("Copies")->RowOf(0)->Need<Button>("BtnStartCopy"); };
    EXPECT_FALSE(button()->IsInteractable());
    // The form stays open over the change of day and must refresh by itself.
    player().serverTime->DailyUpdate({});
    Settle();
    EXPECT_TRUE(button()->IsInteractable());
}

// ---------------------------------------------------------------- mythical copies

TEST_F(CopiesTest, StarsOpenChestsAndTheOthersShowWhatTheyHold) {
    there().data.clear_mythicalcopypassed();
    there().data.clear_mythicalawardreceived();
    player().copies->MythicalCopyPassed.Clear();
    player().copies->MythicalAwardReceived.Clear();
    // Stage 101 has all three stars and 102 has two, five together. Both sides are told, because
    // the server decides on the chests and the client draws the stages.
    for (auto [stage, stars] : {std::pair(101, 3), std::pair(102, 2)}) {
        auto& passed = *there().data.add_mythicalcopypassed();
        passed.set_key(stage);
        passed.set_value(stars);
        player().copies->AddMythicalCopyPass(stage, stars);
    }
    Show<MythicalCopyUI>();
    EXPECT_TRUE(IsShownIn("Copies", 0, "Rp"));
    ClickRow("Copies", 0, "");
    EXPECT_FALSE(List("Customs")->RowOf(0)) << "it has brought all its stars";
    // Row 2 is the first stage not yet passed and can be fought. Row 3 has to wait until that one
    // is won.
    EXPECT_TRUE(List("Customs")->RowOf(2)->Need<Button>("BtnChallenge")->IsInteractable());
    EXPECT_FALSE(List("Customs")->RowOf(3)->Need<Button>("BtnChallenge")->IsInteractable());

    // Chests are looked up among the shown nodes for every tap, so the same helper works after a
    // form was opened over them and closed.
    auto chest = [&](int index) {
        framework::RowsOf(engine.Root().Find("Chests", Search::ShownOnly))
            .RowOf(index)
            ->Need<Button>("")
            ->Click();
        Settle();
    };
    // Takes the stars from the server while the client still believes in them, so the server has
    // to refuse the claim. They are put back below for the second try.
    const auto stars = std::exchange(*there().data.mutable_mythicalcopypassed(), {});
    chest(0);  // refused
    Click("BtnConfirm");
    Settle();
    *there().data.mutable_mythicalcopypassed() = stars;
    // A refused claim must leave the chest waiting; it may not count as taken before the server
    // agrees.
    EXPECT_TRUE(player().copies->HasWaitingChest(1));
    chest(0);
    EXPECT_FALSE(player().copies->HasWaitingChest(1));
    // No chest is waiting any more. Chest 0 is already taken and the others lack stars, so a tap
    // shows the contents instead of claiming.
    for (int index : {0, 1, 4}) {
        chest(index);
        EXPECT_TRUE(IsOpen<DailyWeekAwardUI>());
        Look("copies-chest-" + std::to_string(index));
        Forms().CloseUIForms("DailyWeekAwardUI");
        Settle();
    }
    ExpectTheSameAfterALogin();
}

// ---------------------------------------------------------------- looks

TEST_F(CopiesTest, FitInAllLanguages) {
    Reach(612, 611);
    Show<CopyListUI>();
    Look("copies-stages");
    // The open form gets other data instead of being shown again, and has to settle before its
    // picture is taken.
    Forms().Get<CopyListUI>()->SetData(0, 7);
    Settle();
    Look("copies-stages-locked");
    Forms().CloseUIForms("CopyListUI");
    Show<CopyExtraAwardUI>();
    Look("copies-milestones");
    Forms().CloseUIForms("CopyExtraAwardUI");
    Show<ChallengeCopyUI>();
    Look("copies-tower");
    Forms().CloseUIForms("ChallengeCopyUI");
    Show<EventCopyUI>();
    Look("copies-event");
    for (auto tab : {"UpandAe", "Fragment", "Skill"}) {
        Click(tab);
        Look(std::string("copies-event-") + tab);
    }
    Forms().CloseUIForms("EventCopyUI");
    Show<MythicalCopyUI>();
    Look("copies-mythical");
    // This form opens over the list of mythical copies, which stays open beneath it.
    Show<MythicalCopyCustomsUI>()->SetData(1);
    Settle();
    Look("copies-mythical-stages");
    Forms().Get<MythicalCopyCustomsUI>()->SetData(11);
    Settle();
    Look("copies-mythical-late");
}
