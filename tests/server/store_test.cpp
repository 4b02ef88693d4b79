#include "config/GameConfigManager.h"
#include "proto/Maps.h"
#include "proto/Purchases.pb.h"
#include "server/Kept.h"
#include "server/Orders.h"
#include "tests/server/support/ServerTest.h"

using testing::HasSubstr;

namespace {

constexpr auto KSixty = "com.windmoth.mir.tier1";

struct StoreTest : ServerTest {
    StoreTest() {
        MainClient::instance().RegisterOpFunc<Msg::IapA>(
            &engine.Root(), [&](const Msg::IapA& push) { goods.push_back(push.orderid()); });
    }
    std::string OrderSixty() {
        Msg::IapVEXR wish;
        wish.set_productid(KSixty);
        return Ask<Msg::IapVEXA>(wish).transactionid();
    }
    std::string Get(const std::string& path) {
        return SendToWebPort("GET /" + path + " HTTP/1.1\r\n\r\n");
    }
    // Which player an account opens on a phone; an account that is "" is the phone's own.
    int64_t PlayerOf(const std::string& account, const std::string& phone) {
        if (account.empty()) return LogIn(phone).playerinfo().id();
        Msg::AccountLoginNewR who;
        who.set_accountid(account);
        who.set_deviceid(phone);
        Msg::PlayerLoginR login;
        login.set_playerid(Ask<Msg::AccountLoginNewA>(who).loginplayerid());
        return Ask<Msg::PlayerLoginA>(login).playerinfo().id();
    }
    Msg::TErrorCode Bind(const std::string& account) {
        Msg::AccountBindR wish;
        wish.set_accountid(account);
        return Ask<Msg::AccountBindA>(wish).err();
    }

    std::vector<std::string> goods;  // the orders that were delivered
};

}  // namespace

TEST_F(StoreTest, AnOrderIsDeliveredOnceItIsPaidAndOnlyOnce) {
    LogIn("my phone");
    const auto first = OrderSixty(), second = OrderSixty();
    EXPECT_NE(first, second);
    EXPECT_TRUE(goods.empty());
    const int before = There().info.vrmb();
    EXPECT_THAT(Get("payments/" + second), HasSubstr("200"));
    EXPECT_THAT(Get("payments/" + second), HasSubstr("200"));
    WaitUntil([&] { return !goods.empty(); });
    EXPECT_THAT(goods, testing::ElementsAre(second));
    EXPECT_EQ(There().info.vrmb(), before + 120);
    EXPECT_THAT(Get("payments/nobody-7"), HasSubstr("404"));
}

// A server that is killed at once knows both again.
TEST_F(StoreTest, OrdersAndPaymentsAreSavedBeforeTheyAreAnswered) {
    LogIn("my phone");
    const auto saved = [&] {
        server::Player player;
        player.FromText(*Files::Read(home + "/players/100001.txt"));
        return player;
    };
    const auto order = OrderSixty();
    EXPECT_THAT(saved().ToText(), HasSubstr(order));
    const int before = saved().info.vrmb();
    Get("payments/" + order);
    EXPECT_EQ(saved().info.vrmb(), before + 120);
}

TEST_F(StoreTest, TheBeginnersPackIsSoldWithoutAnEnd) {
    constexpr auto KPack = "com.vexgames.android.wyr.starter";
    LogIn("my phone");
    proto::EntryFor(There().data.mutable_iapactivationlist(), KPack)->set_value(1);
    Msg::IapVEXR wish;
    wish.set_productid(KPack);
    const auto answer = Ask<Msg::IapVEXA>(wish);
    EXPECT_EQ(answer.err(), Msg::ERR_OK);
    const auto heroes = There().heroes.herolist_size();
    Get("payments/" + answer.transactionid());
    EXPECT_EQ(There().heroes.herolist_size(), heroes) << "he comes with the first day's gifts";
}

TEST_F(StoreTest, OnTheMakersBuildsMoneySpentBeforeHasOpenedTheStarterPacks) {
    Begin("veteran");
    Msg::VersionCheckR build;
    build.set_channel("qz");
    Ask<Msg::VersionCheckA>(build);
    LogIn("my phone");
    Msg::StarterPackGetR wish;
    wish.set_day(1);
    EXPECT_EQ(Ask<Msg::StarterPackGetA>(wish).err(), Msg::ERR_OK);
    config::GameConfigManager::instance() = {};
}

TEST_F(StoreTest, WhoIsAwayGetsHisGoodsAfterTheNextLoginAlsoOfAnotherServer) {
    LogIn("my phone");
    const auto order = OrderSixty();
    MainClient::instance().Disconnect(false);
    WaitUntil([&] { return server->ClientCount() == 0; });
    server::TakePayment(*server, order);
    Begin();
    LogIn("my phone");
    WaitUntil([&] { return !goods.empty(); });
    EXPECT_THAT(goods, testing::ElementsAre(order));
}

TEST_F(StoreTest, WhatTheTablesLackWaitsWithoutHoldingUpTheRest) {
    LogIn("my phone");
    const auto gone = server::TakeOrder(There(), "a pack of last year"), order = OrderSixty();
    MainClient::instance().Disconnect(false);
    WaitUntil([&] { return server->ClientCount() == 0; });
    server::TakePayment(*server, gone);
    server::TakePayment(*server, order);
    Begin();
    LogIn("my phone");
    WaitUntil([&] { return !goods.empty(); });
    EXPECT_THAT(goods, testing::ElementsAre(order));
    EXPECT_THAT(server::KeptPart::All().at("paidOrders")->Of(There()).DebugString(),
                HasSubstr("a pack of last year"));
}

TEST_F(StoreTest, AnAccountOpensItsPlayerOnEachPhone) {
    const auto mine = PlayerOf("", "my phone");
    EXPECT_EQ(PlayerOf("maple", "my phone"), mine) << "takes over who belongs to nobody";
    EXPECT_EQ(PlayerOf("maple", "another phone"), mine);
    const auto other = PlayerOf("birch", "my phone");
    EXPECT_NE(other, mine) << "he belongs to somebody else";
    Begin();
    EXPECT_EQ(PlayerOf("birch", "another phone"), other);
    EXPECT_EQ(PlayerOf("", "my phone"), mine);
    EXPECT_EQ(PlayerOf("oak", "a new phone"), PlayerOf("", "a new phone")) << "signed out again";
}

TEST_F(StoreTest, APlayerBelongsToOneAccountAndAnAccountToOnePlayer) {
    PlayerOf("birch", "her phone");
    PlayerOf("", "my phone");
    EXPECT_EQ(Bind("birch"), Msg::ERR_AccountBindOtherPlayer);
    EXPECT_EQ(Bind("maple"), Msg::ERR_OK);
    EXPECT_EQ(Bind("maple"), Msg::ERR_OK);
    EXPECT_EQ(Bind("oak"), Msg::ERR_PlayerBindOtherAccount);
}

TEST_F(StoreTest, OnlyTokensOfTheStoreAreGood) {
    const auto answer = Get("accounts/maple");
    const auto token = answer.substr(answer.find("\r\n\r\n") + 4);
    const auto check = [&](const std::string& account, const std::string& with) {
        Msg::GetLoginPlayerR question;
        question.set_uid(account);
        question.set_token(with);
        return Ask<Msg::GetLoginPlayerA>(question).err();
    };
    EXPECT_EQ(check("maple", token), Msg::ERR_OK);
    for (auto& [account, with] : {std::pair{"maple", std::string()}, {"birch", token}, {"", ""}})
        EXPECT_EQ(check(account, with), Msg::ERR_LoginTarn) << account;
}
