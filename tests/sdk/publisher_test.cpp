/*
 * Checks the publisher's channel against a recorded phone. Calls to the publisher's SDK show up in
 * the platform's log as activity entries, and its answers are sent back as JSON through the native
 * receiver, under the name of the operation they belong to. The fixture's helpers write those
 * answers for logins and prices, while the game server of the test gives out the orders. A
 * purchase joins all three: a signed-in user, a price told by the store and an order from the
 * server.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "framework/UINotificationCenter.h"
#include "net/MainClient.h"
#include "proto/Purchases.pb.h"
#include "sdk/platform/NativeReceiver.h"
#include "sdk/publisher/KesTovaMediator.h"
#include "sdk/publisher/KestovaSdk.h"
#include "tests/sdk/support/RecordedPlatform.h"
#include "tests/ui/support/GameTest.h"

using namespace testing;
using sdk::NativeReceiver;

namespace {

constexpr auto KPack = "com.windmoth.mir.tier1";

struct PublisherTest : GameTest {
    PublisherTest() {
        server->sellsAtOnce = false;
        info().set_name("Ash");
    }
    Msg::PlayerInfo& info() { return player::Change(player().PlayerInfo); }
    // Fails at once when nobody receives the operation, so a misspelt name can't pass for an
    // ignored answer.
    void Answer(const char* operation, const std::string& json) {
        EXPECT_TRUE(NativeReceiver::Send("KestovaSdk", operation, json)) << operation;
    }
    // Status "1", as text, marks a good login; the number 1 and the text "0" are both turned down
    // in the tests below.
    void SignIn(const std::string& user) {
        Answer("LoginCallBack",
               R"({"status":"1","channelNo":"110001","token":"secret","userId":")" + user +
                   R"(","userName":"Hazel"})");
    }
    // As the game's login does; the result comes into `results`.
    void AskForLogin() {
        channel.Login({&engine.Root(), [this](bool success) { results.push_back(success); }});
    }
    // The price is text for the screen, while the micros are what the payment is reckoned from:
    // 4990000 becomes 499 in the order.
    void TellPrice(const std::string& product, const std::string& price, int64_t micros) {
        Answer("GetChannelExtInfo", R"({"productInfo":[{"productId":")" + product +
                                        R"(","price":")" + price + R"(","price_amount_micros":)" +
                                        std::to_string(micros) +
                                        R"(,"price_currency_code":"USD","title":"Gems"}]})");
    }

    RecordedPlatform platform;
    sdk::KesTovaMediator mediator;
    sdk::SdkBase& channel = mediator;
    std::vector<bool> results;
};

}  // namespace

TEST_F(PublisherTest, OnlyAGoodAnswerSignsIn) {
    AskForLogin();
    EXPECT_THAT(platform.Take(), ElementsAre("activity.Login"));
    // No text, no JSON, JSON that isn't an object, a status of the wrong type, and a failed login
    // with a user in it. None may call the callback or set an id.
    for (auto answer :
         {"", "no JSON", "[1]", R"({"status":1})", R"({"status":"0","userId":"u-1"})"})
        Answer("LoginCallBack", answer);
    EXPECT_THAT(results, IsEmpty());
    AskForLogin();
    EXPECT_EQ(channel.GetUid(), "");
    SignIn("u-1");
    SignIn("u-1");
    // Two requests and two good answers give two results in all; the bad answers didn't use up the
    // first request.
    EXPECT_THAT(results, ElementsAre(true, true));
    EXPECT_EQ(channel.GetUid(), "u-1");
    EXPECT_EQ(channel.GetName(), "Hazel");
    EXPECT_EQ(mediator.ChannelNo(), "110001");
}

TEST_F(PublisherTest, AnotherAccountBeginsTheGameAnew) {
    AskForLogin();
    SignIn("u-1");
    EXPECT_TRUE(net::MainClient::instance().Connected());
    SignIn("u-2");
    // A second user without a logout in between cuts the connection, and the callback isn't called
    // for him.
    EXPECT_FALSE(net::MainClient::instance().Connected());
    EXPECT_THAT(results, ElementsAre(true));

    // Who has signed out may sign in again, also as somebody else.
    channel.Logout();
    AskForLogin();
    SignIn("u-3");
    EXPECT_THAT(results, ElementsAre(true, true));
}

TEST_F(PublisherTest, PricesComeInBatchesAndAreToldOnce) {
    struct Screen : engine::Tracked {
        void Redraw() { ++drawn; }
        int drawn = 0;
    } screen;
    framework::UINotificationCenter::Instance().told.Add(&screen, &Screen::Redraw);
    const int products = config::CfgMgr::GetTable<Config::iap>()->records_size();
    // Rounds up to whole batches of 20: 40 products make 2 batches and 41 make 3.
    const int batches = (products + 19) / 20;
    // With a single batch there would be no next request, and the test would prove nothing about
    // batches.
    ASSERT_GT(batches, 1);

    EXPECT_EQ(channel.GetPriceByID(KPack), "");
    EXPECT_EQ(channel.GetPriceByID(KPack), "");
    const auto first = platform.Take();
    // The second question above asked for nothing, because the first had already set the requests
    // going.
    ASSERT_EQ(first.size(), 1);
    EXPECT_THAT(first[0], StartsWith(R"(activity.GetChannelExtInfo googleplay {"productInfo":[")"));
    // Nineteen commas part twenty ids, a full batch.
    EXPECT_EQ(std::ranges::count(first[0], ','), 19);

    TellPrice(KPack, "$0.99", 990000);
    TellPrice(KPack, "$9.99", 9990000);  // the first one stays
    // The two prices above answered two batches, so this answers the rest. Unreadable answers must
    // not stop the requests that follow.
    for (int i = 2; i < batches; ++i) Answer("GetChannelExtInfo", "no JSON");
    // Each answer but the last brings the next request; the first request was taken from the log
    // earlier.
    EXPECT_EQ(platform.Take().size(), batches - 1);
    // The screens are told once, after the last batch, and not once for each of them.
    EXPECT_EQ(screen.drawn, 1);
    EXPECT_EQ(channel.GetPriceByID(KPack), "$0.99");
    EXPECT_EQ(channel.GetPriceByID("unknown"), "");
    EXPECT_THAT(platform.Take(), IsEmpty()) << "asked for once";
}

TEST_F(PublisherTest, AnOrderGoesToThePayment) {
    AskForLogin();
    SignIn("u-1");
    // Asks for the prices, so that the answer on the next line belongs to a request.
    mediator.InitStoreList();
    TellPrice(KPack, "$4.99", 4990000);
    platform.Take();
    heard.clear();
    // Holding the order back leaves the first purchase open while the second tap comes.
    Delay("IapVEXA");
    channel.BuyProductID(KPack);
    channel.BuyProductID(KPack);  // a second tap
    Settle();
    // One request for two taps: while an order is under way, another isn't asked for.
    EXPECT_THAT(heard, ElementsAre("IapVEXR"));
    // Payment waits for the order, whose id it has to carry.
    EXPECT_THAT(platform.Take(), IsEmpty());
    Arrive("IapVEXA");
    Settle();
    EXPECT_THAT(
        platform.Take(),
        ElementsAre(R"(activity.Pay {"userId":"u-1","zoneId":"1","money":"499","currency":"USD",)"
                    R"("notifyUri":")" +
                    server->settings.vexpayurl() +
                    R"(","orderId":"100001-1","roleId":"100001","roleName":"Ash","extInfo":"",)"
                    R"("productName":"Gems","productId":"com.windmoth.mir.tier1",)"
                    R"("showGameArea":"0","ratio":"8"})"));

    // Without a price the store gets an empty text; without an order it gets nothing.
    channel.BuyProductID("com.windmoth.mir.tier5");
    Settle();
    EXPECT_THAT(platform.Take(), ElementsAre("activity.Pay "));
    server->troubles.Add("refuse IapVEXA ERR_IAPCheckFailed");
    channel.BuyProductID(KPack);
    Settle();
    EXPECT_THAT(platform.Take(), IsEmpty());
}

TEST_F(PublisherTest, StepsOnTheWayIntoTheGameCountUntilTheFirstEntry) {
    config::XPlayerPrefs::instance().IsFirstEnterGame = true;
    // Both steps are sent twice, before and after the first entry. The login is reported the first
    // time and the idle box both times, which makes three entries.
    for (bool isFirst : {true, false}) {
        mediator.SendEvent(player::KTypePlayerLogin);
        mediator.SendEvent(player::KTypeIdleBox);
        if (isFirst) config::XPlayerPrefs::instance().IsFirstEnterGame = false;
    }
    EXPECT_THAT(platform.Take(),
                ElementsAre("activity.EventReport Kochava GameLoading ExPlayerLogin",
                            "activity.EventReport Kochava Starter Guide Idle Box",
                            "activity.EventReport Kochava Starter Guide Idle Box"));
}

TEST_F(PublisherTest, TheSdkPassesEachCallToThePhonesSide) {
    struct Phone : sdk::LoggedCalls {
        using LoggedCalls::LoggedCalls;
        Value AskActivity(std::string_view method, const Values& values) override {
            // The base class writes the entry; the answer is always "14", whatever is asked.
            LoggedCalls::AskActivity(method, values);
            return "14";
        }
    } phone{platform.log};
    sdk::NativeCalls::SetCurrent(&phone);
    auto& sdk = sdk::KestovaSdk::Instance();
    std::vector<std::string> answers;
    // One handler serves three calls, but just the quit is answered below, so `answers` must hold
    // that one text.
    const sdk::KestovaEvent::Handler hear = {
        &engine.Root(), [&](const std::string& answer) { answers.push_back(answer); }};
    sdk.QQLogin(hear);
    sdk.WxLogin(hear);
    sdk.SwitchAccount();
    sdk.ShowHelpPage();
    sdk.CreateRoleReport("{}");
    sdk.Quit(hear);
    EXPECT_EQ(sdk.GetProperties(sdk::KestovaSdk::PropEnum::osVer), "14");
    EXPECT_THAT(platform.Take(),
                ElementsAre("activity.QQLogin", "activity.WxLogin", "activity.SwitchAccount",
                            "activity.ShowHelpPage", "activity.CreateRoleReport {}",
                            "activity.Quit", "activity.GetProperties osVer"));
    Answer("QuitCallBack", "bye");
    // Somebody receives this, or Answer would fail, yet no handler is waiting and none is called.
    Answer("PayCallBack", "nobody asked");
    EXPECT_THAT(answers, ElementsAre("bye"));
}

TEST_F(PublisherTest, HearsOfThePlayerAndOpensItsPages) {
    info().set_level(7);
    info().set_createtime(1600000000);
    mediator.LoginReport();
    mediator.LevelUpReport();
    channel.AccountCenter();
    channel.CallHelper();
    channel.Logout();
    // Left without its closing brace, because the report of a new level adds the time of creation
    // before it.
    const std::string who =
        R"({"zoneId":"1","roleId":"100001","roleName":"Ash","roleLevel":"7","zoneName":"1区")";
    // The spaces after Helper are empty values, which the log writes like any others.
    EXPECT_THAT(platform.Take(),
                ElementsAre("activity.LoginReport " + who + "}",
                            "activity.LevelUpReport " + who + R"(,"roleCTime":"1600000000"})",
                            "activity.AccountCenter", "activity.Helper   ", "activity.Logout"));
}
