/*
 * Checks the channel that works through an aggregator: signing in, selling, reports and the
 * smaller services. A test calls the mediater as the game would, answers through the listener that
 * the test aggregator has kept, and reads the calls that went out from the platform's log. The
 * server of the game test checks tokens and gives out orders, so a login or purchase needs engine
 * time before its result can be seen. Take empties the log, which is why tests call it before the
 * part they want to check.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Clock.h"
#include "net/MainClient.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "sdk/maker/TarnMediater.h"
#include "sdk/platform/NativeReceiver.h"
#include "sdk/publisher/KestovaSdk.h"
#include "sdk/reports/TarnEvent.h"
#include "tests/sdk/support/RecordedPlatform.h"
#include "tests/ui/support/GameTest.h"

using namespace testing;
using sdk::Aggregator;

namespace {

constexpr auto KPack = "com.windmoth.mir.tier1";
constexpr auto KDayPack = "com.vexgames.android.wyr.daypack1";
constexpr auto KCheck = 2.2;  // game seconds until a token is checked

// An aggregator that says what the test wants.
struct TestAggregator : sdk::LoggedAggregator {
    using LoggedAggregator::LoggedAggregator;
    // Keeps the listener so that a test can answer as the aggregator, at the moment it chooses.
    void SetListener(Listener* listener) override { this->listener = listener; }
    bool HasExitDialog() const override { return hasExitDialog; }
    Listener* listener = nullptr;
    bool hasExitDialog = false;
};

// The order of the fields matters: the aggregator writes to the platform's log, and the mediater,
// built after both, is destroyed before them.
struct MakerTest : GameTest {
    MakerTest() {
        config::GameConfigManager::instance().Channel = config::GameConfigManager::Tarn;
        server->sellsAtOnce = false;
        Aggregator::SetCurrent(&aggregator);
        player::Reports::SetCurrent(&reports);
        // Built here and not with the other fields, so that the channel, the aggregator and the
        // reports are already set when its constructor runs.
        mediater.emplace();
    }
    ~MakerTest() override { config::GameConfigManager::instance() = {}; }
    sdk::SdkBase& Channel() { return *mediater; }
    void AskForLogin() {
        Channel().Login({&engine.Root(), [this](bool success) { results.push_back(success); }});
    }
    // For a user who isn't known, the token from the server is replaced by one it didn't give out,
    // so the check refuses him.
    void SignIn(const std::string& user, bool isKnown = true) {
        const auto token = server->accounts.SignIn(user);
        aggregator.listener->OnLoginSuccess({user, "Hazel", isKnown ? token : "forged", ""});
    }
    void Check() { engine.RunFor(KCheck); }

    RecordedPlatform platform;
    TestAggregator aggregator{platform.log};
    sdk::TarnEvent reports;
    std::optional<sdk::TarnMediater> mediater;
    std::vector<bool> results;
};

}  // namespace

TEST_F(MakerTest, TheFirstLoginWaitsForTheAggregatorAndTheServersCheck) {
    platform.Take();
    AskForLogin();
    EXPECT_THAT(platform.Take(), ElementsAre("activity.doInit"));
    aggregator.listener->OnInitSuccess();
    mediater->AdservingInit();
    // Until OnInitSuccess the log held doInit alone; the Login request comes after it, and after
    // the advertisers' call.
    EXPECT_THAT(platform.Take(),
                ElementsAre("com.tarn.quorvel.TarnActivity.OnAdservingInit activity false 0.4.0",
                            "aggregator Login"));
    SignIn("maple");
    // The aggregator's word isn't enough: the user has no id here until the server has checked the
    // token.
    EXPECT_EQ(Channel().GetUid(), "");
    Check();
    EXPECT_THAT(results, ElementsAre(true));
    EXPECT_EQ(Channel().GetUid(), "maple");
    EXPECT_EQ(Channel().GetName(), "Hazel");
    EXPECT_THAT(platform.Take(), ElementsAre("event sdk_login"));

    AskForLogin();
    aggregator.listener->OnLoginFailed("no network");
    // A failed login is told to the caller as false, unlike a refused token, which leaves him
    // without a result.
    EXPECT_THAT(results, ElementsAre(true, false));
}

TEST_F(MakerTest, ARefusedTokenShowsWhyAndLetsNobodyIn) {
    AskForLogin();
    SignIn("maple", false);
    Check();
    Settle();
    EXPECT_TRUE(Sees("DialogPromptUI"));
    // The callback isn't called at all, not even with false; the dialog is what the player gets.
    EXPECT_THAT(results, IsEmpty());
    EXPECT_EQ(Channel().GetUid(), "");
}

// The answer that comes is that of the first one.
TEST_F(MakerTest, WhoSignsInDuringAnothersCheckIsCheckedHimself) {
    AskForLogin();
    // Holds back the server's answer to the first check, so that the second user signs in while it
    // is still under way.
    Delay("GetLoginPlayerA");
    SignIn("maple");
    Check();
    SignIn("forger", false);
    Arrive("GetLoginPlayerA");
    Check();
    EXPECT_THAT(results, IsEmpty());
    EXPECT_EQ(Channel().GetUid(), "");
    // Two requests show that the second user got a check of his own. Had the first answer been
    // taken for his, the forged token would have let him in.
    EXPECT_EQ(std::ranges::count(heard, "GetLoginPlayerR"), 2);
}

TEST_F(MakerTest, AnotherAccountBeginsTheGameAnewAndWhoSignsOutCanReturn) {
    AskForLogin();
    SignIn("maple");
    Check();
    Channel().Logout();
    EXPECT_EQ(Channel().GetUid(), "");
    AskForLogin();
    SignIn("maple");
    Check();
    EXPECT_THAT(results, ElementsAre(true, true));

    EXPECT_TRUE(net::MainClient::instance().Connected());
    // Nobody asked for this login and nobody signed out before it, so another user's arrival cuts
    // the connection and clears the id, and no result is added.
    SignIn("birch");
    Check();
    EXPECT_FALSE(net::MainClient::instance().Connected());
    EXPECT_THAT(results, ElementsAre(true, true));
    EXPECT_EQ(Channel().GetUid(), "");
}

TEST_F(MakerTest, AnOrderGoesToThePaymentWithItsPrice) {
    // One purchase and the text expected in its Pay call. The price depends on the level and the
    // identifier: 6 at level 1, 1 at level 0, and 0.01 at level 0 with the identifier of the last
    // row.
    struct Case {
        const char* product;
        int32_t soldierMaxLevel;
        const char* identifier;
        const char* paid;  // count, order, price, amount
    };
    auto& build = config::GameConfigManager::instance();
    int order = 0;
    for (auto& [product, level, identifier, paid] :
         std::vector<Case>{{KPack, 1, "tavern", "60 100001-1 6 6"},
                           {KDayPack, 1, "tavern", "1 100001-2 6 6"},
                           {KPack, 0, "tavern", "60 100001-3 1 1"},
                           {KPack, 0, "com.tarn.quorvel", "60 100001-4 0.01 0.01"}}) {
        player::Change(player().GameConf).set_soldiermaxlevel(level);
        build.Identifier = identifier;
        platform.Take();
        Channel().BuyProductID(product);
        Settle();
        const auto calls = platform.Take();
        // Stops here on any other count, since both entries are read by index below.
        ASSERT_EQ(calls.size(), 2);
        // The order number grows by one with each row, 100001-1 to 100001-4, so the orders must be
        // made in this sequence. The event names ¥6 in all four rows, also where Pay asks for 1 or
        // 0.01.
        EXPECT_EQ(calls[0], "event create_order order_id=100001-" + std::to_string(++order) +
                                " order_money_amount=¥6 product_id=" + product);
        EXPECT_THAT(calls[1], StartsWith(std::string("aggregator Pay ") + product));
        EXPECT_THAT(calls[1], HasSubstr(std::string(" ") + paid + " extparma"));
    }
}

TEST_F(MakerTest, WithoutPriceOrSettingsNothingIsSold) {
    auto products = config::CfgMgr::ChangeTable<Config::iap>()->mutable_records();
    auto pack = std::ranges::find(*products, KPack, &Config::iap_Record::id);
    // A copy, not a reference, because the list it comes from is cut on the next line and put back
    // later.
    const auto prices = pack->price();
    // Keeps the first price and drops the others, so the one this purchase needs is missing.
    pack->mutable_price()->Truncate(1);
    const auto buy = [&] {
        Channel().BuyProductID(KPack);
        Settle();
        // The reason must reach the log, and it is the same whether the table lacks the price or
        // the settings are empty.
        EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("its price isn't known")));
        EXPECT_THAT(platform.Take(), Not(Contains(HasSubstr("Pay"))));
    };
    buy();
    *pack->mutable_price() = prices;
    player::Change(player().GameConf).Clear();
    buy();
    server->troubles.Add("refuse IapVEXA ERR_IAPCheckFailed");
    Channel().BuyProductID(KPack);
    Settle();
    // Without an order nothing goes out, not even the create_order event.
    EXPECT_THAT(platform.Take(), IsEmpty());
}

TEST_F(MakerTest, AdvertisersHearOfPurchasesInWholeYuan) {
    platform.Take();
    mediater->OnPurchase({.orderId = "o-1",
                          .productId = KPack,
                          .name = "Gems",
                          .productType = 1,
                          .price = 6,
                          .account = 10,
                          .isFirst = true});
    // The same price of 6 goes out in two scales: 600 to OnReportPay, which gets it times 100, and
    // 6 to the purchase event and the order event.
    EXPECT_THAT(platform.Take(),
                ElementsAre("com.tarn.quorvel.TarnActivity.OnReportPay 10 600",
                            "com.tarn.quorvel.TarnActivity.OnRangersEventPurchase 1 Gems "
                            "com.windmoth.mir.tier1 1  rmb true 6",
                            "event order_complete order_id=o-1 order_money_amount=¥6 "
                            "product_id=com.windmoth.mir.tier1 is_first=true"));
}

TEST_F(MakerTest, TheStoreShowsThePlayerAsHeIs) {
    player::Change(player().PlayerInfo).set_name("Ash");
    // The player's reports go to whichever object is current, so the mediater must be set before
    // the two calls below.
    player::ChannelReports::SetCurrent(&*mediater);
    platform.Take();
    player().TarnQuickSdkCreateRole();
    player().TarnQuickSdkEnterGame();
    EXPECT_THAT(platform.Take(),
                ElementsAre("aggregator CreateRole S1 Ash 100001 1", "aggregator Call 105",
                            "aggregator EnterGame S1 Ash 100001 1"));
}

TEST_F(MakerTest, ANewerPackagesAddressArrivesLater) {
    std::string address;
    mediater->AdservingApkUrl({&engine.Root(), [&](const std::string& link) { address = link; }});
    // The address comes as a message from the phone's side, sent to a receiver by name; true means
    // that somebody took it.
    EXPECT_TRUE(sdk::NativeReceiver::Send("TarnMediater", "OnGetApkUrl", "https://example.com/a"));
    EXPECT_EQ(address, "https://example.com/a");
}

TEST_F(MakerTest, SmallServicesPassTheirCallsOn) {
    struct Phone : sdk::LoggedCalls {
        using LoggedCalls::LoggedCalls;
        // Answers without writing to the log, which is why GetCpId leaves no entry in the list
        // expected below.
        Value CallClass(std::string_view, std::string_view, const Values&) override { return "9"; }
        Value CallInstance(std::string_view name, std::string_view method,
                           const Values& values) override {
            // The base class writes the entry; its own result is dropped in favour of true, so
            // that joining succeeds.
            LoggedCalls::CallInstance(name, method, values);
            return true;
        }
    } phone{platform.log};
    EXPECT_FALSE(mediater->joinQQGroup()) << "nobody is there to join";
    sdk::NativeCalls::SetCurrent(&phone);
    config::GameConfigManager::instance().QQGroupKey = "key";
    platform.Take();
    EXPECT_TRUE(mediater->joinQQGroup());
    EXPECT_EQ(mediater->GetCpId(), "9");
    EXPECT_THAT(platform.Take(), ElementsAre("com.tarn.quorvel.TarnActivity.joinQQGroup key"));
}

TEST_F(MakerTest, DevelopersCanTryWhatElseTheAggregatorOffers) {
    sdk::QuickSdkMediator quick(*mediater);
    platform.Take();
    quick.reInit();
    quick.onEnterUserCenter();
    quick.onEnterBBS();
    quick.onEnterCustomer();
    quick.onGetGoodsInfos();
    quick.onEnterYunKeFuCenter();
    quick.onCallSDKShare();
    quick.onShowToolbar();
    quick.onHideToolbar();
    quick.onPauseGame();
    // Pausing stops game time by setting the clock's scale to 0, and resuming sets it back to 1.
    // Together they add one entry to the log, the last, Call 107.
    EXPECT_EQ(engine::Clock::Scale(), 0);
    quick.onResumeGame();
    EXPECT_EQ(engine::Clock::Scale(), 1);
    EXPECT_THAT(platform.Take(),
                ElementsAre("aggregator Init", "aggregator Call 102", "aggregator Call 101",
                            "aggregator Call 108", "aggregator Call 109",
                            "aggregator EnterCloudCustomerCenter 火星服务器 Hazel 11111 1",
                            "aggregator CallShare 这是标题", "aggregator ShowToolbar 5",
                            "aggregator HideToolbar", "aggregator Call 107"));
}

// The publisher's SDK has no part in these builds: it answers what the settings say.
TEST_F(MakerTest, ThePublishersSdkAnswersAtOnce) {
    config::GameConfigManager::instance().KestovaLoginAnswer = "as always";
    std::string answer;
    auto& publishers = sdk::KestovaSdk::Instance();
    publishers.Login({&engine.Root(), [&](const std::string& told) { answer = told; }});
    // No engine time passes before this, so the answer must have come within Login itself.
    EXPECT_EQ(answer, "as always");
    publishers.GetStoreList("googleplay", "{}", {&engine.Root(), [&] { answer = "prices"; }});
    // The handler for the store's list would have written "prices"; the old text shows that it
    // wasn't called.
    EXPECT_EQ(answer, "as always");
}

TEST_F(MakerTest, TheStoresOwnDialogEndsTheGame) {
    // False means that the store has no dialog of its own, so the caller still has to deal with
    // the exit.
    EXPECT_FALSE(sdk::QuickSdkMediator::DoExit());
    aggregator.hasExitDialog = true;
    platform.Take();
    EXPECT_TRUE(sdk::QuickSdkMediator::DoExit());
    // DoExit just opens the dialog; the game ends when the listener hears OnExit, hence Exit
    // before ExitGame in the log.
    aggregator.listener->OnExit();
    EXPECT_THAT(platform.Take(), ElementsAre("aggregator Exit", "aggregator ExitGame"));
}
