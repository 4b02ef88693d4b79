/*
 * Buys products through a TestStore and checks what the player gains: diamonds, VIP level, the
 * times left, and the label on a buy button. Each purchase is settled before the player is read,
 * and two tests end by comparing him with himself after a new login.
 */
#include "player/parts/Purchases.h"

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "player/Post.h"
#include "server/Purchases.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/welfare/PassIapUI.h"
#include "ui/widgets/BuyButton.h"

using namespace testing;
using namespace ui;

namespace {

struct PurchaseTest : GameTest {
    TestStore store;
    const Msg::PlayerInfo& info() { return *player().PlayerInfo; }
};
constexpr auto KSixty = "com.windmoth.mir.tier1", KDayPack = "com.vexgames.android.wyr.daypack1";

}  // namespace

TEST_F(PurchaseTest, FirstDiamondsAreDoubledAndRaiseTheVipLevel) {
    const int before = info().vrmb();
    store.BuyProductID(KSixty);
    Settle();
    // The first purchase gives 60 doubled, so 120. The second adds a plain 60, which makes 180 in
    // all.
    EXPECT_EQ(info().vrmb(), before + 120);
    EXPECT_EQ(info().viplevel(), 1);
    EXPECT_EQ(info().accumulatedrmb(), 6);
    store.BuyProductID(KSixty);
    Settle();
    EXPECT_EQ(info().vrmb(), before + 180);
    EXPECT_EQ(player().purchases->IapInfoMap.Get(KSixty)->times(), 2);
    ExpectTheSameAfterALogin();
}

TEST_F(PurchaseTest, LimitsHoldUntilTheNextDay) {
    auto& purchases = *player().purchases;
    EXPECT_EQ(purchases.TimesLeft(KDayPack, 1), 1);
    store.BuyProductID(KDayPack);
    Settle();
    EXPECT_EQ(purchases.TimesLeft(KDayPack, 1), 0);
    // Read after the first pack, so the comparison below concerns the refused one alone.
    const int diamonds = info().vrmb();
    store.BuyProductID(KDayPack);
    Settle();
    EXPECT_EQ(info().vrmb(), diamonds);
    // Does for daily limits what a new day does.
    purchases.AllowAgain(Msg::EIapType_LimitDay);
    EXPECT_EQ(purchases.TimesLeft(KDayPack, 1), 1);
}

TEST_F(PurchaseTest, AButtonShowsThePriceOnceTheStoreKnowsIt) {
    store.knowsPrices = false;
    auto pass = framework::BaseUIForm::OpenUIForm("TrailPassIapUI");
    Settle();
    const auto label = [&] { return pass->Need<engine::Text>("BtnBuy/Label")->GetText(); };
    EXPECT_EQ(label(), "Buy");
    store.knowsPrices = true;
    // The open form has to pick up the price from this, as it isn't shown again.
    player::TellForms();
    Settle();
    EXPECT_EQ(label(), "$9.99");
    Click("BtnBuy");
    Settle();
    EXPECT_THAT(store.bought, ElementsAre("com.vexgames.android.wyr.questtp"));
    EXPECT_FALSE(framework::UIManager::instance().InSight("TrailPassIapUI"));
    ExpectTheSameAfterALogin();
}
