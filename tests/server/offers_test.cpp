#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "proto/Purchases.pb.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct OffersTest : ServerTest {
    bool IsOffered(const std::string& product) {
        return proto::EntryOf(There().data.iapactivationlist(),
                              "com.vexgames.android.wyr." + product);
    }
};

}  // namespace

TEST_F(OffersTest, ASituationSaysHowOldItsPlayerIs) {
    for (auto [situation, days] : {std::pair{"veteran", 5}, {"collector", 40}, {"newcomer", 0}}) {
        Begin(situation);
        const auto info = LogIn(situation).playerinfo();
        EXPECT_EQ((Clock::UtcSeconds() - info.createtime() + 5) / 86400, days) << situation;
    }
}

TEST_F(OffersTest, ProductsComeUpByThemselvesAndOnce) {
    LogIn("my phone");
    EXPECT_TRUE(There().data.iapactivationlist().empty());
    std::vector<std::string> told;
    MainClient::instance().RegisterOpFunc<Msg::NotifyIapPackActivation>(
        &engine.Root(),
        [&](const Msg::NotifyIapPackActivation& push) { told.push_back(push.iapid()); });

    There().info.mutable_copy()->set_copyid(105);  // the town
    WaitUntil([&] { return !told.empty(); });
    EXPECT_THAT(told, testing::ElementsAre("com.vexgames.android.wyr.starter"));

    There().info.mutable_copy()->set_copyid(301);
    There().info.set_level(30);
    WaitUntil([&] { return IsOffered("copy1s"); });
    for (auto product : {"pkgcopy", "starter5", "pet1", "copy1s", "level1s"})
        EXPECT_TRUE(IsOffered(product)) << product;
    for (auto product : {"copy1l", "copy2s", "challenge1s", "month", "event1"})
        EXPECT_FALSE(IsOffered(product)) << product;

    There().info.set_viplevel(3);
    WaitUntil([&] { return IsOffered("copy1l"); });
    EXPECT_TRUE(IsOffered("level1l"));
}
