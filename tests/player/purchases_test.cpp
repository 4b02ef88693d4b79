/*
 * Checks what the server's answer to a purchase changes. Most tests hand a Msg::IapA to DealIapA
 * and then look at three things: the figures in info, the records kept in purchases, and what was
 * shown or reported. The rest ask about time left, funds and recharge days, which build on such
 * answers. Time is the fixture's now, which begins at KNow and is moved by hand, and
 * UseMakersChannel switches to the other set of starter pack rules.
 */
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "config/tables/iap.pb.h"
#include "config/tables/iap_package.pb.h"
#include "proto/Maps.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct PurchaseTest : PlayerFixture {
    PurchaseTest() {
        AddRows<Config::iap>(R"(
            records { id: 'gems' product_type: 1 price: [1, 6.5] }
            records { id: 'trigger' product_type: 3 activate_type: 3 duration: 100 }
            records { id: 'other' product_type: 3 duration: 50 }
            records { id: 'act' product_type: 9 }
        )");
        OpenAllFunctions();
        config::GameConfigManager::instance().QuestBattlePassProductID = "pass";
        auto& conf = Change(player.GameConf);
        // The first numbers, 6, 30 and 100, are sums of money. The second ones, 4 and 8, are VIP
        // levels, used outside the maker's channel.
        conf.add_starterpackrmb(6);
        conf.add_starterpackrmb1(30);
        conf.add_starterpackrmb1(4);
        conf.add_starterpackrmb2(100);
        conf.add_starterpackrmb2(8);
    }
    // The extra text follows the product's part, so a test can add any other field of the answer.
    static Msg::IapA Result(const std::string& productID, const std::string& more = "") {
        return Make<Msg::IapA>("ii { productID: '" + productID + "' } " + more);
    }
};

}  // namespace

TEST_F(PurchaseTest, TheResultBringsWhatWasPaidForAndTellsOfIt) {
    player.purchases->DealIapA(
        Result("trigger", R"(vrmb: 60 curVrmb: 1060 accumulatedVrmb: 60 vipLevel: 1
                                         awardList { objType: EObject_SoulStone num: 5 })"));
    EXPECT_THAT(TakeEvents(), ElementsAre(NotificationMsg::PlayerInfoChange));
    // What is shown as gained is the 60 bought and the award list, though the balance jumps
    // straight to 1060. The VIP window comes first.
    EXPECT_THAT(shown, ElementsAre("+VipUI", "gained 4*60 17*5"));
    EXPECT_EQ(info.vrmb(), 1060) << "the server's balance, whatever was bought";
    EXPECT_EQ(info.soulstone(), 5);
    EXPECT_EQ(info.viplevel(), 1);
    EXPECT_TRUE(player.purchases->IapInfoMap.Has("trigger"));
}

TEST_F(PurchaseTest, WhatIsUnknownIsStillBought) {
    // This id has no row in the iap table. It is known only by the setting
    // QuestBattlePassProductID, and that must be enough to open the battle pass.
    player.purchases->DealIapA(Result("pass", "curVrmb: 5"));
    EXPECT_EQ(player.quests->LootQuests->loopquestisbattlepass(), 1);
    EXPECT_THAT(shown, ElementsAre("-BattlePassIapUI", "tip"));
}

// Most daily dots belong to no product.
TEST_F(PurchaseTest, WithoutAProductNothingWasBought) {
    // Balance and awards still count, 5 + 5 = 10, but no purchase is recorded.
    player.purchases->DealIapA(
        Make<Msg::IapA>("curVrmb: 5 awardList { objType: EObject_SoulStone num: 5 }"));
    EXPECT_EQ(info.vrmb() + info.soulstone(), 10);
    EXPECT_TRUE(player.purchases->IapInfoMap.IsEmpty());
    // Even an entry under the empty id must not make a dot without a product look bought.
    player.purchases->IapInfoMap.Set("", std::make_shared<Msg::IapInfo>());
    EXPECT_TRUE(player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_DailyPack));
}

TEST_F(PurchaseTest, ARefusedOneChangesNothing) {
    // The error is looked at before anything else, so the balance of 50 that came with it is
    // ignored.
    player.purchases->DealIapA(Result("gems", "err: ERR_LogicErr curVrmb: 50"));
    EXPECT_THAT(shown, ElementsAre("error 102"));
    EXPECT_EQ(info.vrmb(), 0);
    EXPECT_TRUE(player.purchases->IapInfoMap.IsEmpty());
}

TEST_F(PurchaseTest, OneBigPurchaseOpensAllStarterPacksOfTheMaker) {
    UseMakersChannel();
    player.purchases->StarterPackAwardGet1 = {{1, false}, {2, false}};
    // 128 passes 6, 30 and 100 at once, so all three steps are reported and both later packs start
    // on the same day.
    player.purchases->DealIapA(Result("gems", "accumulatedRmb: 128 accumulatedVrmb: 1280"));
    EXPECT_EQ(player.purchases->StarterPackBoughtAt, KNow);
    EXPECT_EQ(player.purchases->StarterPackBoughtAt2, KNow);
    EXPECT_THAT(reported, testing::IsSupersetOf(
                              {"first_recharge active_6 0", "first_recharge active_30 0",
                               "first_recharge active_100 0", "diamond_shop pay_success gems",
                               "user first_charge_amount 1 6.5"}));
    EXPECT_TRUE(player.purchases->CheckStartPackAward(1))
        << "the first day's award on the day itself";
    // Once the first award is taken, the second waits for the next day; that is why the answer is
    // false here and true after KDay.
    player.purchases->StarterPackAwardGet1.Set(1, true);
    EXPECT_FALSE(player.purchases->CheckStartPackAward(1));
    now += KDay;
    EXPECT_TRUE(player.purchases->CheckStartPackAward(1));
    EXPECT_FALSE(player.purchases->IsStarterPackAwardAllGet());
    // Without the settings no pack opens, however much was paid, and index 3 has no pack at all.
    Change(player.GameConf).clear_starterpackrmb();
    EXPECT_FALSE(player.purchases->IsStarterPackUnlock(0) ||
                 player.purchases->IsStarterPackUnlock(3));
}

TEST_F(PurchaseTest, ThePublishersStarterPackAsksForTheProductAndWholeDays) {
    config::GameConfigManager::instance().StarterPackProductID = "gems";
    info.set_viplevel(4);
    // VIP level 4 meets the 4 of pack 1 but not the 8 of pack 2.
    EXPECT_TRUE(player.purchases->IsStarterPackUnlock(1) &&
                !player.purchases->IsStarterPackUnlock(2));
    player.purchases->StarterPackAwardGet = {{1, false}};
    player.purchases->DealIapA(Result("gems", "accumulatedRmb: 6"));
    EXPECT_EQ(player.purchases->StarterPackBoughtAt, KNow);
    // Here the first award comes a whole day after the purchase, while in the maker's channel it
    // is there on the day itself.
    EXPECT_FALSE(player.purchases->CheckStartPackAward());
    now += KDay;
    EXPECT_TRUE(player.purchases->CheckStartPackAward());
}

TEST_F(PurchaseTest, DaysOfPurchasesCountOnce) {
    UseMakersChannel();
    player.purchases->StarterPurchaseEndAt = KNow + 9 * KDay;
    // The clock moves only with the outer loop: six purchases on three days must count as three
    // days.
    for (int day = 0; day < 3; ++day, now += KDay)
        for (int i = 0; i < 2; ++i) player.purchases->DealIapA(Result("gems"));
    EXPECT_THAT(player.purchases->StarterPurchaseDay,
                (player::Flags{{1, true}, {2, true}, {3, true}}));
    // Other reports are dropped to leave the order of these. Day 2 reports nothing, nor does the
    // second purchase of a day.
    std::erase_if(reported, [](auto& line) { return !line.starts_with("rookie_recharge"); });
    EXPECT_THAT(reported, ElementsAre("rookie_recharge finish 1", "rookie_recharge finish 3"));
}

TEST_F(PurchaseTest, AnOfferEndsWhenItsTimeIsOver) {
    // All start at the same moment. After 100 seconds 'trigger' has 100 - 100 = 0 left and 'other'
    // 50 - 100 = -50, so the result isn't held at zero and callers must expect negative numbers.
    player.purchases->IapPackActivationList = {
        {"trigger", KNow}, {"other", KNow}, {"unknown", KNow}};
    now += 100;
    EXPECT_EQ(player.purchases->GetIapLeftTime("trigger"), 0);
    EXPECT_EQ(player.purchases->GetIapLeftTime("other"), -50);
}

TEST_F(PurchaseTest, AFundPaysStepByStep) {
    auto& settings = config::GameConfigManager::instance();
    settings.CopyPackProductID = "fund";
    // The product_param of 1 picks the packages of type 1, so the fund has two steps and row 3 is
    // none of them.
    AddRows<Config::iap>("records { id: 'fund' product_param: 1 duration: 10 }");
    AddRows<Config::iap_package>(R"(
        records { id: 1 type: 1 condition: 100 } records { id: 2 type: 1 condition: 500 }
        records { id: 3 type: 5 condition: 1 }
    )");
    EXPECT_FALSE(player.purchases->CheckIapPkgGetState("fund"));
    player.purchases->DealIapA(Result("fund"));
    EXPECT_TRUE(player.purchases->CheckIapPkgGetState("fund"));
    // Flag 0 belongs to no step: flag 1 says that the first is taken. The second asks for 500,
    // which isn't reached, so nothing can be fetched though the fund isn't finished.
    player.purchases->IapPkgGetState = {false, true};
    EXPECT_FALSE(player.purchases->CheckIapPkgGetState("fund"));
    EXPECT_FALSE(player.purchases->IsIapPkgAllGet("fund"));
    player.purchases->IapPkgGetState.push_back(true);
    EXPECT_TRUE(player.purchases->IsIapPkgAllGet("fund"));
}

TEST_F(PurchaseTest, ARechargeDayIsReachedByTheMoneyOfThatDay) {
    config::LuaFunc::instance().KDailyRechargeDuration = 5 * KDay;
    // Row 2 is of another type and asks for only 1. If it were used here, the first payment of 5
    // would already do.
    AddRows<Config::daily_recharge_award>(
        "records { id: 1 day: 1 req_rmb: 6 } records { id: 2 type: 1 day: 1 req_rmb: 1 }");
    player.dailyRecharge->DailyRechargeRookie =
        std::make_shared<Msg::DailyRechargeInfo>(Make<Msg::DailyRechargeInfo>(
            "curDay: 1 rechargeStatus { key: 1 value: EDailyRechargeStatus_NotSatisfied } "
            "rechargeStatus { key: 0 }"));
    auto status = [&] {
        // The 0 is a position in the list, not a key: it reads the entry with key 1, which is the
        // day that gets paid for.
        return player.dailyRecharge->DailyRechargeRookie->rechargestatus(0).value();
    };
    player.purchases->DealIapA(Result("gems", "addRmb: 5 dailyAccumulatedRmb: 5"));
    EXPECT_EQ(status(), Msg::EDailyRechargeStatus_NotSatisfied);
    // The day's own sum of 6 decides, while addRmb goes into the total, 5 + 1 = 6.
    player.purchases->DealIapA(Result("gems", "addRmb: 1 dailyAccumulatedRmb: 6"));
    EXPECT_EQ(status(), Msg::EDailyRechargeStatus_Satisfied);
    EXPECT_EQ(player.dailyRecharge->DailyRechargeRookie->totalaccumulatedrmb(), 6);
    player.redDots->DailyRPStatus.Set(Msg::EDailyRedPointType_DailyRecharge, true);
    EXPECT_FALSE(player.dailyRecharge->DailyRechargeRookieRp()) << "of the maker's channel only";
    UseMakersChannel();
    EXPECT_TRUE(player.dailyRecharge->DailyRechargeRookieRp());
    // Award 0 alone doesn't put the dot out, because award 1 is satisfied and still waiting.
    player.dailyRecharge->SetDailyRechargeRookieStatus(0);
    EXPECT_TRUE(player.dailyRecharge->DailyRechargeRookieRp()) << "only the last award is taken";
    player.dailyRecharge->SetDailyRechargeRookieStatus(1);
    EXPECT_FALSE(player.dailyRecharge->DailyRechargeRookieRp());
}
