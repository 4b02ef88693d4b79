// The campaign's stages: where the squad idles, and what each stage that was passed pays.
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap_package.pb.h"
#include "engine/core/Assets.h"
#include "engine/ui/Button.h"
#include "framework/DialogPromptUI.h"
#include "player/parts/Copies.h"
#include "player/parts/Purchases.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/CopiesTest.h"
#include "ui/copies/CopyExtraAwardUI.h"
#include "ui/copies/CopyListUI.h"
#include "ui/copies/ItemCopyAndChallengePack.h"

using namespace engine;
using namespace ui;
using testing::Contains;
using testing::Not;

TEST_F(CopiesTest, TheListOfStagesBeginsWhereTheSquadIdles) {
    // The squad has come as far as 305 and idles at 303. Rows count from 0, so stage 3 is row 2,
    // the furthest is row 4, and row 5 is still locked.
    Reach(305, 303);
    Show<CopyListUI>();
    EXPECT_EQ(Texts("Copies", "TextStage")[0], "Stage 3");
    EXPECT_TRUE(IsShownIn("Copies", 2, "NodeCurStatus"));
    EXPECT_TRUE(IsShownIn("Copies", 4, "BtnIdle")) << "the furthest one";
    EXPECT_TRUE(IsShownIn("Copies", 5, "NodeLock"));
    // Opens the list at its beginning, wherever the squad idles.
    Forms().Get<CopyListUI>()->SetData(0, 1);
    Settle();
    EXPECT_EQ(Texts("Copies", "TextStage")[0], "Stage 1");
}

TEST_F(CopiesTest, TheSquadGoesToAnotherStageUnlessItFightsABoss) {
    Reach(305, 303);
    Show<CopyListUI>();
    ClickRow("Copies", 4, "BtnIdle");
    // Without a fight against waves the click must not even ask the server.
    EXPECT_THAT(heard, Not(Contains("ChangeIdleCopyR"))) << "nobody fights waves";
    // Puts the fight into the state in which the squad may leave, without playing up to it.
    fight->Assume(player::FightState::CampaignFightingMobs);
    // The refusal counts for one answer only. The first click leaves the squad at 303 and brings a
    // prompt, the second one moves it to 305 and closes the list.
    server->troubles.Add("refuse ChangeIdleCopyA ERR_LogicErr");
    ClickRow("Copies", 4, "BtnIdle");
    EXPECT_EQ(player().PlayerInfo->copy().idlecopyid(), 303);
    Click("BtnConfirm");
    ClickRow("Copies", 4, "BtnIdle");
    EXPECT_EQ(player().PlayerInfo->copy().idlecopyid(), 305);
    EXPECT_FALSE(IsOpen<CopyListUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(CopiesTest, AMilestoneIsPaidOnceAndThePageStaysUntilAllOfItIsTaken) {
    // Cleared at the server and at the player, so that both agree that no milestone was taken yet.
    there().data.clear_copyextraawardidreceived();
    player().copies->CopyAwardRecieved.clear();
    Reach(2001, 2001);
    Show<CopyExtraAwardUI>();
    EXPECT_EQ(List("Milestones")->Count(), 20);
    // A refused answer and one that never comes must end alike: the milestone is not marked as
    // taken.
    for (auto trouble :
         {"refuse ReceiveCopyExtraAwardA ERR_CopyData", "withhold ReceiveCopyExtraAwardA"}) {
        server->troubles.Add(trouble);
        ClickRow("Milestones", 0, "GetButton/BtnClaim");
        EXPECT_TRUE(player().copies->CopyAwardRecieved.empty()) << trouble;
        // Only some troubles bring a prompt. If one is there it has to go before the next click on
        // the row.
        if (IsOpen<framework::DialogPromptUI>()) Click("BtnConfirm");
    }
}

TEST_F(CopiesTest, AFundPaysItsStepsToWhomeverHasBoughtIt) {
    const std::string fund = config::GameConfigManager::instance().CopyPackProductID;
    // Builds a new row for one step of the fund. SetData is where the row learns its state, so
    // after the purchase the step is built again instead of reusing the old row.
    auto step = [&](int32_t id) {
        auto row = Assets::Create("UIForm/ItemCopyAndChallengePack", Forms().trans_PopUp);
        row->Need<ItemCopyAndChallengePack>("")->SetData(
            config::CfgMgr::GetRecordById<Config::iap_package>(id), fund);
        Settle();
        return row;
    };
    // Far enough for step 0 but not for step 1.
    Reach(113, 113);
    auto reached = step(0), ahead = step(1);
    EXPECT_FALSE(ahead->Need<Button>("BtnReceive/BtnClaim")->IsInteractable());
    // The step is reached but the fund is not bought, so this press must not ask for the reward.
    reached->Need<Button>("BtnLocked")->Click();
    Settle();
    EXPECT_THAT(heard, Not(Contains("IapPackageRewardR")));
    // The purchase is entered on both sides without the shop: the server needs it to pay, the
    // player to show the row unlocked.
    there().data.add_iapinfolist()->set_productid(fund);
    player().purchases->IapInfoMap.Set(fund, std::make_shared<Msg::IapInfo>());
    Look("copies-fund");
    reached = step(0);
    EXPECT_FALSE(reached->Need<Node>("BtnLocked")->IsShown());
    reached->Need<Button>("BtnReceive/BtnClaim")->Click();
    Settle();
    EXPECT_TRUE(reached->Need<Node>("BtnReceive/Taken")->IsShown());
}
