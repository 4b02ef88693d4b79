// Packs that give something on three days.
#include "engine/core/Clock.h"
#include "player/parts/Purchases.h"
#include "server/Chores.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/packs/BeginnerUI.h"
#include "ui/packs/FirstRechargeUI.h"

using namespace testing;
using namespace engine;
using namespace ui;

namespace {

constexpr double KDay = 86400;

struct PackTest : GameTest {
    PackTest() {
        now = Clock::UtcNow();
        // The clock asks for now each time it is read, so adding to now moves the whole game's
        // time.
        Clock::SetWallClock([this] { return now; });
    }
    // The config is shared by all tests in the process, and one of them changes its Channel.
    ~PackTest() override { config::GameConfigManager::instance() = {}; }
    void NextDay() {
        // The clock moves before the chores run, so that they find the new day.
        now += KDay;
        server::Chore::DoAll(there());
        Settle();
    }
    // Which days can be claimed now.
    std::string Due() {
        std::string due;
        for (int day = 1; day <= 3; ++day) {
            const auto button =
                Forms().trans_PopUp->Find("Day" + std::to_string(day) + "/BtnReceive/BtnClaim");
            if (button && button->IsShown() && button->Get<Button>()->IsInteractable())
                due += std::to_string(day);
        }
        return due;
    }
    void Take() {
        Click("BtnClaim");
        Settle();
        Click("BtnConfirm");  // what he has got
        Settle();
    }
    TestStore store;
    double now = 0;
};

}  // namespace

TEST_F(PackTest, TheBeginnersPackGivesOnThreeDays) {
    Show<BeginnerUI>();
    Look("beginner");
    EXPECT_EQ(Due(), "");
    Click("BtnBuy");
    Settle();
    Click("BtnClose");  // his first VIP level
    Settle();
    EXPECT_EQ(Due(), "1");
    Take();
    EXPECT_EQ(Due(), "");
    Look("beginner-bought");
    ExpectTheSameAfterALogin();

    Show<BeginnerUI>();
    NextDay();
    EXPECT_EQ(Due(), "2");
    NextDay();
    // Day 2 wasn't taken, so it waits beside day 3 and isn't lost.
    EXPECT_EQ(Due(), "23");
    ExpectTheSameAfterALogin();
}

TEST_F(PackTest, OnTheMakersBuildsMoneyOpensThreePacks) {
    // Set before the form is shown, so that it opens for this channel.
    config::GameConfigManager::instance().Channel = config::GameConfigManager::Tarn;
    Show<FirstRechargeUI>();
    Look("first-recharge");
    EXPECT_EQ(Due(), "");
    store.BuyProductID("com.windmoth.mir.tier5");  // 30 yuan
    Settle();
    Click("BtnConfirm");
    Settle();
    Show<FirstRechargeUI>();
    EXPECT_EQ(Due(), "1");
    Click("Tier1");
    Settle();
    EXPECT_EQ(Due(), "1");
    Take();
    EXPECT_EQ(Due(), "");
    // The claim is noted in StarterPackAwardGet1 and must leave StarterPackAwardGet alone.
    EXPECT_TRUE(player().purchases->StarterPackAwardGet1.Get(1));
    EXPECT_FALSE(player().purchases->StarterPackAwardGet.Get(1));
    Look("first-recharge-open");
    Click("Tier2");
    Settle();
    // The payment hasn't bought the second tier, which is still for sale.
    EXPECT_TRUE(Sees("BtnBuy"));
    ExpectTheSameAfterALogin();
}
