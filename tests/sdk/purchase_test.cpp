/*
 * Buys one product on both channels and follows the money from the store's page to the server and
 * back to the player. Each case pairs trouble on the server with an answer on the page and names
 * the diamonds that must come, 0 where nothing was paid. The balance is compared with the one
 * before the purchase, and again after a new login, so that the client and the server must agree.
 */
#include "net/MainClient.h"
#include "proto/Player.pb.h"
#include "sdk/SdkBase.h"
#include "tests/sdk/support/PracticeTest.h"

using namespace testing;
using config::GameConfigManager;

namespace {

constexpr auto KSixty = "com.windmoth.mir.tier1";

struct Purchase {
    const char* name;
    const char* trouble;  // that the server makes
    const char* answer;   // on the store's page; none: it doesn't open
    int diamonds;         // that come
};

struct PurchaseTest : PracticeTest,
                      WithParamInterface<std::tuple<GameConfigManager::TChannelType, Purchase>> {
    PurchaseTest() : PracticeTest(std::get<0>(GetParam())) {}
};

struct PaymentTest : PracticeTest {};

}  // namespace

TEST_P(PurchaseTest, BringsWhatWasPaidAndNothingElse) {
    const auto& [name, trouble, answer, diamonds] = std::get<1>(GetParam());
    const int before = there().info.vrmb();
    auto& store = sdk::SdkBase::instances();
    store.GetPriceByID(KSixty);
    // The first call asks for the prices, and this one finds them.
    EXPECT_NE(store.GetPriceByID(KSixty), "");
    if (*trouble) server->troubles.Add(trouble);

    store.BuyProductID(KSixty);
    engine.RunFor(2);
    // Stops the test if the page is missing, since the answer below needs it.
    ASSERT_EQ(Sees("Answers"), answer != nullptr);
    if (answer) Answer(answer);
    engine.RunFor(2);
    EXPECT_FALSE(Sees("Answers"));
    // Some cases lose the connection; the balance can arrive only once it is back.
    if (!net::MainClient::instance().Connected()) Connect();
    WaitUntil([&] { return player().PlayerInfo->vrmb() == before + diamonds; });
    ExpectTheSameAfterALogin();
    log.Take();
}

// The server is down as he pays, and the game ends before it is back.
TEST_F(PaymentTest, IsToldUntilTheServerTakesIt) {
    const int before = there().info.vrmb();
    // Nothing is expected to answer at this address, so the payment can't be reported yet.
    player::Change(player().GameConf).set_vexpayurl("http://127.0.0.1:1/payments");
    auto& store = sdk::SdkBase::instances();
    store.GetPriceByID(KSixty);
    store.BuyProductID(KSixty);
    Answer("Pay");
    engine.RunFor(3);
    EXPECT_EQ(there().info.vrmb(), before);
    // The old platform must be gone before the new one is made; the assignment alone would build
    // the new one first. That the diamonds still come shows that the payment outlived it.
    platform.reset();
    platform = ui::PracticePlatform::Make();
    WaitUntil([&] { return there().info.vrmb() == before + 120; });
}

INSTANTIATE_TEST_SUITE_P(
    OnBothChannels, PurchaseTest,
    Combine(Values(GameConfigManager::KesTova, GameConfigManager::Tarn),
            Values(Purchase{"Paid", "", "Pay", 120},
                   Purchase{"PaidAndLost", "", "Pay, and lose the connection", 120},
                   Purchase{"PaymentRefused", "", "Have the payment refused", 0},
                   Purchase{"Cancelled", "", "Cancel", 0},
                   Purchase{"OrderRefused", "refuse IapVEXA ERR_IAPCheckFailed", nullptr, 0},
                   Purchase{"OrderUnanswered", "withhold IapVEXA", nullptr, 0},
                   Purchase{"OrderCut", "cut IapVEXR", nullptr, 0})),
    [](auto& info) {
        // Two channels and seven purchases make fourteen tests, with names such as MakerPaid and
        // PublisherCancelled.
        const bool isMakers = std::get<0>(info.param) == GameConfigManager::Tarn;
        return std::string(isMakers ? "Maker" : "Publisher") + std::get<1>(info.param).name;
    });
