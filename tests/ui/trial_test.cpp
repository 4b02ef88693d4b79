/*
 * Tests the trial, a path of stages with fights, buffs, helpers and chests, with client and
 * practice server together. Come puts both sides at a stage: it changes the server's run, places
 * the enemies, hands the run to the client and tells the forms. The tests then enter a stage
 * through its row in TrialMainUI, choose in the form that opens and compare the client's trail
 * with the server's run. A change to run() alone stays on the server until SetTrailInfo or an
 * answer brings it over.
 */
#include <gmock/gmock.h>

#include <limits>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/quest_award.pb.h"
#include "config/tables/trail.pb.h"
#include "engine/core/Assets.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Stack.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/Post.h"
#include "player/parts/Quests.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Trail.pb.h"
#include "server/TrialRun.h"
#include "server/answers/Trail.h"
#include "tests/ui/support/GameTest.h"
#include "ui/copies/trial/SelectAssistHeroUI.h"
#include "ui/copies/trial/SelectTrailBuffUI.h"
#include "ui/copies/trial/TrailBuffListUI.h"
#include "ui/copies/trial/TrailCheckPointUI.h"
#include "ui/copies/trial/TrialMainUI.h"
#include "ui/copies/trial/TrialbloodUI.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/welfare/ItemBattlePass.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

// Picked for what these stages hold: a choice of buffs, a choice of helpers and a chest.
constexpr int32_t KBuffStage = 2, KHelperStage = 5, KChestStage = 10;

struct TrialTest : GameTest {
    TrialTest() : GameTest("veteran") { Come(1); }

    // The player has come so far.
    void Come(int32_t stage) {
        run().set_curstage(stage);
        // The stage is set before the enemies are placed, and both are done before the client gets
        // the run, so that it receives the finished stage.
        server::TrialRun(there()).PlaceEnemies();
        player().trail->SetTrailInfo(run());
        player::Post(framework::NotificationMsg::TrialStatechange);
        fight->Assume(player::FightState::CampaignFightingMobs);
        Settle();
    }
    // The server's run, open to change, while trail() below is the client's side and read-only. A
    // test can move one and leave the other behind.
    Msg::TrailInfo& run() { return *server::trail(there()).mutable_ti(); }
    const player::Trail& trail() { return *player().trail; }

    Ref<Node> RowOf(int32_t stage) {
        auto list = Forms().Get<TrialMainUI>()->Need<RecyclingList>("Stages");
        // The list begins with the last stage: with 40 rows, stage 40 is in row 0 and stage 1 in
        // row 39.
        return list->RowOf(list->Count() - stage);
    }
    bool CanEnter(int32_t stage) {
        return RowOf(stage)->Need<Button>("CustomClickBtn")->IsInteractable();
    }
    void Enter(int32_t stage) {
        RowOf(stage)->Need<Button>("CustomClickBtn")->Click();
        Settle();
    }
    template <class Form>
    void ChooseRow(int index) {
        Forms()
            .Get<Form>()
            ->template Need<RecyclingList>("Cards")
            ->RowOf(index)
            ->template Need<Button>("")
            ->Click();
        Settle();
    }
    // A hero who has been wounded in an earlier fight.
    void Wound(int64_t id, int32_t health) {
        auto& hero = *proto::EntryFor(run().mutable_selfheroes(), id)->mutable_value();
        hero.set_heroid(id);
        hero.set_curhp(health);
        // Hands over the whole run and not just this hero, so an earlier change to run(), such as
        // another count of flasks, reaches the client with it.
        player().trail->SetTrailInfo(run());
    }
};

}  // namespace

TEST_F(TrialTest, OnlyTheCurrentStageOpens) {
    Come(3);
    Show<TrialMainUI>();
    EXPECT_FALSE(CanEnter(2));
    EXPECT_TRUE(CanEnter(3));
    EXPECT_FALSE(CanEnter(4));
    Enter(3);
    EXPECT_TRUE(IsOpen<TrailCheckPointUI>());
}

TEST_F(TrialTest, ABuffIsChosenAndUnlocksTheNextStage) {
    Come(KBuffStage);
    Show<TrialMainUI>();
    Enter(KBuffStage);
    Click("BtnConfirm");
    EXPECT_TRUE(IsOpen<SelectTrailBuffUI>()) << "nothing is chosen yet";
    ChooseRow<SelectTrailBuffUI>(0);
    // The second choice takes the place of the first: only the buff at index 2 is expected in the
    // end.
    ChooseRow<SelectTrailBuffUI>(2);
    // Asked before the choice is confirmed, while the run still stands at this stage.
    const auto offered = server::TrialRun(there()).OfferedBuffs();
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<SelectTrailBuffUI>());
    EXPECT_THAT(trail().TrailBuffs, ElementsAre(offered[2]));
    EXPECT_FALSE(CanEnter(KBuffStage + 1)) << "it is still locked";
    // The unlocking is played before the row opens, and this second is enough for it to end.
    engine.RunFor(1);
    EXPECT_TRUE(CanEnter(KBuffStage + 1));
    ExpectTheSameAfterALogin();
}

TEST_F(TrialTest, AHelperJoinsWholeAndWithoutEnergy) {
    Come(KHelperStage);
    Show<TrialMainUI>();
    Enter(KHelperStage);
    ChooseRow<SelectAssistHeroUI>(1);
    const auto helper = server::TrialRun(there()).OfferedHelpers()[1];
    Click("BtnConfirm");
    // The helper stands in front of the player's own heroes.
    EXPECT_EQ(trail().Contenders().front(), helper.hi().id());
    EXPECT_EQ(trail().HeroOf(helper.hi().id()).CurHP, helper.curhp());
    ExpectTheSameAfterALogin();
}

TEST_F(TrialTest, AHelperWhomTheTablesLackIsLeftOut) {
    Come(KHelperStage);
    Show<TrialMainUI>();
    // Changes the answer on its way to the client, where the first helper now has an id without a
    // row. The server's own offer still counts him, hence the - 1 below.
    Alter<Msg::GetAssistHeroListA>([](auto& answer) {
        answer.mutable_assistlistselect(0)->mutable_hi()->set_staticid(9990011);
    });
    Enter(KHelperStage);
    EXPECT_EQ(Forms().Get<SelectAssistHeroUI>()->Need<RecyclingList>("Cards")->Count(),
              server::TrialRun(there()).OfferedHelpers().size() - 1);
}

TEST_F(TrialTest, AChestGivesWhatItHoldsOnce) {
    Come(KChestStage);
    const int before = trail().TrailItem();
    Show<TrialMainUI>();
    // Only the server moves on, so the client asks for a stage that the server has left. The
    // client must stay at 10 and get nothing.
    run().set_curstage(KChestStage + 1);  // the server knows better
    Enter(KChestStage);
    EXPECT_EQ(trail().TrailCurStage(), KChestStage);
    Click("BtnConfirm");
    // Both sides are at stage 10 again, and now the same chest opens.
    run().set_curstage(KChestStage);
    Enter(KChestStage);
    EXPECT_TRUE(IsOpen<GainObjectMultipleUI>());
    // Compared with the count from before both attempts, so this also shows that the first one
    // gave nothing.
    EXPECT_EQ(trail().TrailItem(), before + 1);
    engine.RunFor(5);
    Click("BtnConfirm");
    // This is still within the unlocking; the further second below reaches past its end.
    engine.RunFor(0.4);
    EXPECT_FALSE(CanEnter(KChestStage + 1)) << "it unlocks before the player's eyes";
    engine.RunFor(1);
    EXPECT_TRUE(CanEnter(KChestStage + 1));
    ExpectTheSameAfterALogin();
}

TEST_F(TrialTest, FlasksHealWhoStandsAndRaiseWhoHasFallen) {
    // The client learns of the three flasks through Wound, which passes the whole run on.
    run().set_trailitem(3);
    Wound(1, 0);
    Wound(2, 10);
    Show<TrialbloodUI>();
    Click("BtnHeal");
    EXPECT_EQ(trail().HeroOf(1).CurHP, 0);
    EXPECT_GT(trail().HeroOf(2).CurHP, 10);
    Click("BtnRevive");
    EXPECT_GT(trail().HeroOf(1).CurHP, 0);
    // Healing and reviving together have used up all three.
    EXPECT_EQ(trail().TrailItem(), 0);
    // From here on heard has only new requests; if it stays empty, the client didn't even ask the
    // server.
    heard.clear();
    Click("BtnHeal");
    EXPECT_THAT(heard, ElementsAre()) << "no flask is left";
    ExpectTheSameAfterALogin();
}

TEST_F(TrialTest, AFlaskThatWouldHelpNobodyIsKept) {
    const int32_t flasks = trail().TrailItem();
    Show<TrialbloodUI>();
    heard.clear();
    Click("BtnRevive");
    // No request went out: the client sees by itself that nobody has fallen.
    EXPECT_THAT(heard, ElementsAre());
    EXPECT_EQ(Tip(), "Nobody has fallen.");
    Click("BtnHeal");
    EXPECT_EQ(Tip(), "Nobody is hurt.");
    EXPECT_EQ(trail().TrailItem(), flasks);
}

TEST_F(TrialTest, AWildPriceOfAFlaskStaysWithinItsCount) {
    run().set_trailitem(5);
    Wound(1, 10);
    Show<TrialbloodUI>();
    constexpr auto KMost = std::numeric_limits<int32_t>::max();
    // The first price is the lowest int32_t. Taken from 5 flasks it would give 2147483653, so the
    // count stops at 2147483647. The second price is exactly that number and leaves 0.
    for (auto [price, left] : {std::pair(-KMost - 1, KMost), {KMost, 0}}) {
        Alter<Msg::UseTrailItemA>([price](auto& answer) { answer.set_trailitemconsume(price); });
        Click("BtnHeal");
        EXPECT_EQ(trail().TrailItem(), left);
    }
}

// The reset finds the path open: it shows the new run without being opened again.
TEST_F(TrialTest, ANewRunTakesThePlaceOfTheOldOne) {
    Come(5);
    Show<TrialMainUI>();
    server::TrialRun(there()).Begin();
    Msg::NotifyTrailReset push;
    // The push carries the time of the reset and nothing of the new run, so the client has to
    // fetch the run itself.
    push.set_lasttrailresetat(there().info.lasttrailresetat());
    there().Push(push);
    Settle();
    EXPECT_EQ(trail().TrailCurStage(), 1);
    EXPECT_TRUE(CanEnter(1));
}

// The reset came while another form lay over the path, or during a fight.
TEST_F(TrialTest, ThePathFetchesARunThatItDoesNotKnow) {
    // Stage 40 is far from stage 1 in the list, so after the reset the path also has to bring the
    // first row into sight.
    Come(40);
    Show<TrialMainUI>();
    // The list of buffs lies over the path while the push arrives; closing it brings the path back
    // to the front.
    Click("BtnBuffList");
    server::TrialRun(there()).Begin();
    Msg::NotifyTrailReset push;
    push.set_lasttrailresetat(there().info.lasttrailresetat());
    there().Push(push);
    Settle();
    Click("BtnClose");
    EXPECT_EQ(trail().TrailCurStage(), 1);
    // An assertion that ends the test, because CanEnter follows the row without a check.
    ASSERT_TRUE(RowOf(1)) << "it is in sight";
    EXPECT_TRUE(CanEnter(1));
}

TEST_F(TrialTest, AFightThatOutlivesItsRunCountsOnBothSides) {
    constexpr int32_t KFight = 3;
    Come(KFight);
    Msg::StartTrailBattleR begin;
    begin.set_stage(KFight);
    proto::EntryFor(begin.mutable_heroeslocation(), player().HeroesList().At(0).first)
        ->set_value(1);
    player::Ask<Msg::StartTrailBattleA>(begin);
    Settle();
    // The run is replaced between begin and end of the fight, so the win below is told for stage 3
    // while the new run begins at 1. What counts is that both sides end up with the same.
    server::TrialRun(there()).Begin();
    Msg::NotifyTrailReset push;
    push.set_lasttrailresetat(there().info.lasttrailresetat());
    there().Push(push);
    Settle();
    Msg::EndTrailBattleR end;
    end.set_stage(KFight);
    end.set_battleresult(Msg::EPVPBattleResult_Win);
    player::Ask<Msg::EndTrailBattleA>(end);
    Settle();
    // No path is open here that would fetch the new run, so the test asks for it.
    player::Ask<Msg::GetTrailInfoA>(Msg::GetTrailInfoR());
    Settle();
    ExpectTheSameAfterALogin();
}

// The first award of a row is for everybody, the others are for who has bought the pass.
TEST_F(TrialTest, ThePassGivesEachAwardOnce) {
    auto& pass = *there().data.mutable_loopquest2infolist();
    // Enough for the first two rows and too little for the third.
    pass.set_loopquest2money(60);
    // The server's record was changed above; the client gets the same by a copy.
    player::Change(player().quests->LootQuests2) = pass;
    auto rows = Forms().trans_PopUp->AddChild("Rows");
    rows->Add<Widget>()->SetSize({912, 760});
    rows->Add<Column>();
    for (int id : {401, 402, 403, 440})
        Assets::Create("UIForm/ItemBattlePass", rows)
            ->Need<ItemBattlePass>("")
            ->SetData(config::CfgMgr::GetRecordById<Config::quest_award>(id));
    Settle();
    const auto click = [&](int row) {
        rows->Child(row)->Need<Button>("BtnGet")->Click();
        Settle();
    };
    // Looks the claims up at each call, so the checks read them as the latest answer left them.
    const auto& claims = [&]() -> auto& {
        return player().quests->LootQuests2->loopquest2moneyget();
    };
    heard.clear();
    click(2);
    EXPECT_THAT(heard, ElementsAre()) << "too few medals";
    click(0);
    // The value tells how much of a row has been claimed: 1 is the award for everybody, 2 is all
    // of it, as row 402 shows below.
    EXPECT_EQ(proto::EntryOf(claims(), 401)->value(), 1);
    engine.RunFor(4);  // until what it got has risen
    Look("trial-pass");
    click(0);
    // Only the request of the first successful click is there; the second click on the same row
    // sent none.
    EXPECT_THAT(heard, ElementsAre("LoopQuest2AwardGetR")) << "the rest is for buyers";
    // The pass is bought by hand on both sides, as a claim is judged by the server and the button
    // by the client.
    pass.set_loopquest2isbattlepass(1);
    player::Change(player().quests->LootQuests2).set_loopquest2isbattlepass(1);
    const int before = player().PlayerInfo->vrmb();
    click(0);
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 30);
    click(1);
    EXPECT_EQ(proto::EntryOf(claims(), 402)->value(), 2);
    EXPECT_FALSE(rows->Child(1)->Need<Node>("BtnGet")->IsActive());
    ExpectTheSameAfterALogin();
    // The rows were hung into the popup layer without a form, so nothing else in this test removes
    // them before the offer opens.
    rows->Destroy();
    engine.RunFor(4);
    framework::BaseUIForm::OpenUIForm("TrailPassIapUI");
    Settle();
    Look("trial-pass-offer");
}

TEST_F(TrialTest, LooksRight) {
    // Set before Come, which brings the count to the client together with the stage.
    run().set_trailitem(0);
    Come(1);
    Show<TrialMainUI>();
    Look("trial-begin");
    Enter(1);
    Look("trial-fight");
    Click("BtnClose");
    Click("BtnBuffList");
    Look("trial-no-blessing");
    Click("BtnClose");
    run().set_trailitem(12);
    for (int32_t buff : {1, 2, 4, 11, 12, 21, 22, 31, 32, 33, 34, 35, 36, 37, 38, 39})
        proto::EntryFor(run().mutable_bufflist(), buff);
    Come(KHelperStage);
    // The path is closed and opened again, so the picture shows it as somebody sees it who comes
    // to it at this stage.
    Click("BtnClose");
    Show<TrialMainUI>();
    Look("trial-middle");
    Enter(KHelperStage);
    ChooseRow<SelectAssistHeroUI>(1);
    Look("trial-helpers");
    Click("BtnClose");
    Show<TrailBuffListUI>();
    Look("trial-blessings");
    Click("BtnClose");
    Come(KBuffStage);
    Enter(KBuffStage);
    ChooseRow<SelectTrailBuffUI>(0);
    Look("trial-choice");
    Click("BtnClose");
    Wound(1, 0);
    Wound(2, 400);
    Show<TrialbloodUI>();
    Look("trial-flasks");
    Click("BtnClose");
    // The number of rows in the table is also the number of the last stage.
    Come(config::CfgMgr::GetTable<Config::trail>()->records_size());
    Click("BtnClose");
    Show<TrialMainUI>();
    Look("trial-end");
}

TEST_F(TrialTest, AStageUnlocksAlsoWhileMessagesCome) {
    Come(KBuffStage);
    Show<TrialMainUI>();
    Enter(KBuffStage);
    ChooseRow<SelectTrailBuffUI>(0);
    Click("BtnConfirm");
    ASSERT_FALSE(CanEnter(KBuffStage + 1)) << "it is still locked";
    // Tells the forms in the middle of the unlocking. This must neither finish it at once nor stop
    // it: the row is still locked after 0.1 seconds and open a second later.
    player::TellForms();
    engine.RunFor(0.1);
    EXPECT_FALSE(CanEnter(KBuffStage + 1)) << "it still unlocks";
    engine.RunFor(1);
    EXPECT_TRUE(CanEnter(KBuffStage + 1));
}
