/*
 * Buys and restocks in the shop as a player with a past, and checks the purse, the marks on sold
 * goods and the prices of new ones. Buy opens a tab and taps a row, Owned reads the client's purse
 * before and after, and Goods gives the client's shelves. Several tests end by logging in again,
 * which shows whether the server has kept the same as the client.
 */
#include "config/ShopKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/shop_goods.pb.h"
#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/RecyclingList.h"
#include "player/parts/Bag.h"
#include "player/parts/Shops.h"
#include "proto/PlayerRecords.pb.h"
#include "server/Chores.h"
#include "server/Purse.h"
#include "tests/ui/support/GameTest.h"
#include "ui/shop/ShopUI.h"

using namespace testing;
using namespace ui;
using player::Shops;

namespace {

constexpr Msg::TShopType KTabs[] = {Msg::EShopType_Normal, Msg::EShopType_Soul,
                                    Msg::EShopType_Lucky, Msg::EShopType_Trail};

struct ShopTest : GameTest {
    ShopTest() : GameTest("veteran") {}
    Shops& Goods() { return *player().shops; }
    int64_t Owned(Msg::TObjectType kind) { return player().bag->CountOf(kind); }
    static auto RecordOf(const Msg::ShopGoods& goods) {
        return config::CfgMgr::NeedRecordById<Config::shop_goods>(goods.staticid());
    }
    // The row's button, in the order of the list.
    void Buy(Msg::TShopType shop, int row) {
        auto form = Forms().Get<ShopUI>();
        form->ActiveTab(shop);
        Settle();
        // Only posts the click and returns without settling, so a caller can still change the tab
        // before the purchase is done.
        form->Need<engine::RecyclingList>("Goods")
            ->RowOf(row)
            ->Need<engine::Button>("BtnBuy")
            ->clicked.Post();
    }
};

}  // namespace

TEST_F(ShopTest, EachShopTakesItsMoneyAndStampsWhatIsSold) {
    Show<ShopUI>();
    for (auto shop : KTabs) {
        const auto goods = Goods().GoodsOf(shop).begin()->second;
        const auto record = RecordOf(*goods);
        const auto money = config::MoneyOf(static_cast<Msg::TShopPriceType>(record->price_type()));
        Have(server::Thing(money, record->price_num()));
        // Counted after the price has been handed out, so the purchase alone makes the difference.
        const auto before = Owned(money);
        Buy(shop, 0);
        Settle();
        EXPECT_EQ(Owned(money), before - record->price_num());
        // Only goods with buy_type 1 are used up by one purchase; others must stay unmarked.
        EXPECT_EQ(goods->issold(), record->buy_type() == 1);
        Click("BtnConfirm");  // what he has got
        Settle();
    }
    Look("shop-sold");
    ExpectTheSameAfterALogin();
}

TEST_F(ShopTest, WhoHasTooLittleKeepsIt) {
    Know([](auto& info) { info.set_soulstone(10); });
    Show<ShopUI>();
    Buy(Msg::EShopType_Soul, 0);
    Settle();
    EXPECT_EQ(Owned(Msg::EObject_SoulStone), 10);
    EXPECT_FALSE(Goods().SoulShopGoods.begin()->second->issold());
    ExpectTheSameAfterALogin();
}

TEST_F(ShopTest, WhatIsSoldIsMarkedWhereItStoodWhateverTheRowShowsByThen) {
    Know([](auto& info) { info.set_soulstone(5000); });
    auto form = Show<ShopUI>();
    Buy(Msg::EShopType_Soul, 1);
    // The tab changes before the purchase settles, so row 1 may show trail goods by the time the
    // answer comes. The mark must still land on the second of the soul goods.
    form->ActiveTab(Msg::EShopType_Trail);
    Settle();
    EXPECT_TRUE(std::next(Goods().SoulShopGoods.begin())->second->issold());
    for (auto& [place, goods] : Goods().TrailShopGoods) EXPECT_FALSE(goods->issold());
    ExpectTheSameAfterALogin();
}

TEST_F(ShopTest, NewGoodsCostMoreEachTimeUntilTheyComeByThemselves) {
    double now = engine::Clock::UtcNow();
    // The clock reads now by reference, so raising it below moves the time on. It must be taken
    // off again before the test ends and now is gone.
    engine::Clock::SetWallClock([&] { return now; });
    Show<ShopUI>();
    std::vector<int64_t> paid;
    for (int i = 0; i < 5; ++i) {
        const auto before = Owned(Msg::EObject_VRmb);
        Click("BtnRefresh");
        Settle();
        paid.push_back(before - Owned(Msg::EObject_VRmb));
    }
    EXPECT_THAT(paid, ElementsAre(20, 20, 40, 80, 80));
    ExpectTheSameAfterALogin();

    Show<ShopUI>();
    const auto& shop = config::ShopKind::Of(Msg::EShopType_Normal);
    const auto next = shop.NextRestock(*player().PlayerInfo);
    // One second past the restock that was due, so the server's chores bring new goods. The price,
    // 80 at the last tap, must then begin at 20 again.
    now = static_cast<double>(next) + 1;
    server::Chore::DoAll(there());
    engine.RunFor(1);  // the night has much to tell
    EXPECT_GT(shop.NextRestock(*player().PlayerInfo), next);
    EXPECT_EQ(shop.RestockPrice(*player().PlayerInfo), 20);
    engine::Clock::SetWallClock({});
}

TEST_F(ShopTest, NewGoodsArePaidOnceHoweverFastThePlayerTaps) {
    auto button = Show<ShopUI>()->Need<engine::Button>("BtnRefresh");
    const auto before = Owned(Msg::EObject_VRmb);
    for (int tap = 0; tap < 2; ++tap) button->clicked.Post();
    Settle();
    // Both taps are posted before anything settles. Two paid restocks would cost 20 + 20 = 40.
    EXPECT_EQ(before - Owned(Msg::EObject_VRmb), 20);
}

TEST_F(ShopTest, EachShopHasItsKeeperMoneyAndGoods) {
    // Walks the kinds by their numbers and so takes in shops without a tab in KTabs as well.
    for (int type = Msg::EShopType_Normal; type <= Msg::EShopType_Ladder; ++type)
        EXPECT_EQ(Goods().GoodsOf(static_cast<Msg::TShopType>(type)).Size(), 8u) << type;
    auto shop = Show<ShopUI>();
    for (auto type : KTabs) {
        shop->ActiveTab(type);
        Settle();
        Look("shop-" + std::to_string(type));
    }
    shop->ActiveTab(Msg::EShopType_Guild);  // has no tab here
    Settle();
    EXPECT_FALSE(Sees("BtnBuy"));
}

// Uses the plain GameTest, since the veteran of ShopTest has his goods already.
TEST_F(GameTest, TheFirstGoodsComeAsTheShopOpens) {
    Know([](auto& info) { info.mutable_copy()->set_copyid(112); });
    server::Chore::DoAll(there());
    Show<ShopUI>();
    Settle();
    EXPECT_TRUE(Sees("BtnBuy"));
}

// What stands in a frame counts from its edge.
TEST_F(ShopTest, OnAWideScreenItsFrameIsAsWideAsOnAPhone) {
    const auto width = [this] {
        // The layout has to follow a new screen size before the width can be read.
        Settle();
        return engine::Widget::Of(*Forms().Get<ShopUI>()->Need<engine::Node>("ObjectBg"))->Width();
    };
    Show<ShopUI>();
    const float onPhone = width();
    engine::Screen::SetSize({1440, 1920});
    EXPECT_FLOAT_EQ(width(), onPhone);
}
