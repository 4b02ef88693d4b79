// VIP levels, and the store for diamonds that raises them.
#include "config/LuaFunc.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "player/parts/Purchases.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/dialogs/DialogVrmbUI.h"
#include "ui/shop/RechargeNewUI.h"
#include "ui/shop/VipUI.h"

using namespace testing;
using namespace ui;

namespace {

struct VipTest : GameTest {
    VipTest() : GameTest("veteran") {}
    // Sets the level together with a sum of diamonds that fits it, ten above what that level
    // requires. The requirements are stored from index 0, so level 4 reads entry 3; level 0 has no
    // entry and gets a sum of 0.
    void HaveLevel(int32_t level) {
        Know([level](auto& info) {
            info.set_viplevel(level);
            info.set_accumulatedvrmb(
                level ? config::LuaFunc::instance().KVipLevelUpVrmbReq[level - 1] + 10 : 0);
        });
    }
    const Msg::PlayerInfo& info() { return *player().PlayerInfo; }
    // Takes the place of the real store and notes in bought which products were asked for.
    TestStore store;
};

}  // namespace

TEST_F(VipTest, EachLevelHasItsPage) {
    HaveLevel(0);
    Show<VipUI>();
    Look("vip-none");
    HaveLevel(4);
    Show<VipUI>();
    Look("vip-first");
    for (int i = 0; i < 4; ++i) Click("BtnNext");
    Settle();
    Look("vip-ahead");
    HaveLevel(12);
    Show<VipUI>();
    for (int i = 0; i < 12; ++i) Click("BtnNext");
    Settle();
    Look("vip-top");
}

// Bad data must not reach the label. The sum is the lowest a 32-bit number can hold, so taking
// anything from it would overflow.
TEST_F(VipTest, ALevelBelowZeroIsNone) {
    Know([](auto& info) {
        info.set_viplevel(-7);
        info.set_accumulatedvrmb(INT32_MIN);
    });
    Show<RechargeNewUI>();
    EXPECT_EQ(Forms().Get<RechargeNewUI>()->Need<engine::Text>("TextCurVip")->GetText(), "0");
}

// Two things are had on the page of level 1: a free gift of one scroll and 30 diamonds, then a
// bargain for 170. The page of level 2 must still offer its own bargain, which shows that the two
// levels are booked apart.
TEST_F(VipTest, ALevelGivesItsGiftAndItsBargainOnce) {
    HaveLevel(2);
    Show<VipUI>();  // on the first that has something to claim
    const int scrolls = info().heroicsummonscroll(), diamonds = info().vrmb();
    Click("BtnClaim");
    Settle();
    EXPECT_EQ(info().heroicsummonscroll(), scrolls + 1);
    EXPECT_EQ(info().vrmb(), diamonds + 30);
    Click("ReGetButton");
    Settle();
    EXPECT_EQ(info().vrmb(), diamonds + 30 - 170);
    EXPECT_TRUE(Sees("ReReceived"));
    Click("BtnNext");
    Settle();
    EXPECT_TRUE(Sees("ReGetButton"));
    ExpectTheSameAfterALogin();
}

TEST_F(VipTest, ADoubleTapPaysOnce) {
    HaveLevel(2);
    Show<VipUI>();
    const int diamonds = info().vrmb();
    // Holding the answer back keeps the first purchase unfinished while the second tap falls. One
    // request and one payment of 170 must come of both.
    Delay("VIPPackBuyA");
    Click("ReGetButton");
    Click("ReGetButton");
    Arrive("VIPPackBuyA");
    Settle();
    EXPECT_EQ(info().vrmb(), diamonds - 170);
    EXPECT_EQ(std::ranges::count(heard, "VIPPackBuyR"), 1);
}

// The gift of level 1 is claimed and the page turned before the answer arrives. If that answer
// threw the player back to the first page, the second claim would not reach level 2.
TEST_F(VipTest, AnAnswerThatComesLateLeavesThePageOnWhichThePlayerIs) {
    HaveLevel(3);
    Show<VipUI>();
    Delay("VIPAwardGetA");
    Click("BtnClaim");
    Click("BtnNext");
    Settle();
    Arrive("VIPAwardGetA");
    Settle();
    EXPECT_TRUE(player().purchases->VipAwardGet.Get(1));
    Click("BtnClaim");
    Settle();
    EXPECT_TRUE(player().purchases->VipAwardGet.Get(2));
    ExpectTheSameAfterALogin();
}

TEST_F(VipTest, WhoLacksDiamondsIsLedToTheStore) {
    HaveLevel(1);
    // One diamond short of the price of 170. The client must notice this itself, without asking
    // the server.
    Know([](auto& info) { info.set_vrmb(169); });
    Show<VipUI>();
    Click("ReGetButton");
    Settle();
    EXPECT_EQ(std::ranges::count(heard, "VIPPackBuyR"), 0);
    EXPECT_TRUE(IsOpen<DialogVrmbUI>());
}

// Goes through a whole purchase: the store is asked for the product, the player's purchases record
// it, and the VIP page follows once the gain has been confirmed.
TEST_F(VipTest, DiamondsThatRaiseTheLevelOpenItsPage) {
    HaveLevel(0);
    Know([](auto& info) { info.set_accumulatedvrmb(0); });
    Show<RechargeNewUI>();
    Look("store");
    Click("BtnBuy");
    Settle();
    EXPECT_THAT(store.bought, ElementsAre("com.windmoth.mir.tier1"));
    EXPECT_TRUE(player().purchases->IapInfoMap.Has("com.windmoth.mir.tier1"));
    Click("BtnConfirm");  // what he has got
    Settle();
    EXPECT_TRUE(IsOpen<VipUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(VipTest, OnlyTheFirstPurchaseOfAProductHasABonus) {
    Show<RechargeNewUI>();
    const int before = info().vrmb();
    // These are running totals, not single payments. The first purchase brings 60 and a bonus of
    // 60, the second just 60, so 120 becomes 180.
    for (int paid : {120, 180}) {
        Click("BtnBuy");
        Settle();
        Click("BtnConfirm");
        Settle();
        EXPECT_EQ(info().vrmb(), before + paid);
    }
    // The sign for the double amount must be gone from the first row too.
    EXPECT_FALSE(Forms()
                     .Get<RechargeNewUI>()
                     ->Need<engine::RecyclingList>("GridIaps")
                     ->RowOf(0)
                     ->Need<engine::Node>("ImageDouble")
                     ->IsShown());
    Look("store-bought");
}

TEST_F(VipTest, FreeDiamondsComeAgainAfterTheirTime) {
    Show<RechargeNewUI>();
    const int before = info().vrmb();
    Click("BtnFree");  // this player is spared films
    Settle();
    EXPECT_EQ(info().vrmb(), before + 20);
    // After the free diamonds are taken the button gives way to the waiting time.
    EXPECT_FALSE(Sees("BtnFree"));
    Look("store-waits");
    ExpectTheSameAfterALogin();
}
