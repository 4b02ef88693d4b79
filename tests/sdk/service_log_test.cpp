/*
 * Sends a handful of calls through logged services and compares the collected lines with the
 * expected text. ElementsAre checks count and position as well as wording, so the calls and the
 * expected lines must stay in the same order.
 */
#include <gmock/gmock.h>

#include "sdk/platform/LoggedServices.h"

using namespace sdk;
using testing::ElementsAre;

TEST(ServiceLogTest, TellsOfEachCallWithoutWhatNobodyMayRead) {
    std::vector<std::string> lines;
    ServiceLog log([&](const std::string& line) { lines.push_back(line); });

    LoggedCalls calls(log);
    calls.CallActivity("Pay", {R"({"userId":"u-7"})"});
    calls.CallClass("Maker", "OnReportLogin", {NativeCalls::Activity(), false, 10});
    LoggedAggregator(log).Pay({.goodsId = "pack", .gameOrderId = "o-1", .price = 6.5}, {});
    LoggedFilms(log).Init("app", "film-key", nullptr);
    LoggedEvents events(log);
    events.Login("100001");
    // Whether a value is hidden goes by its key: order_id and order_money_amount come out as ***,
    // while product_id keeps "pack".
    events.Track("create_order",
                 {{"order_id", "o-1"}, {"order_money_amount", "¥6.5"}, {"product_id", "pack"}});
    events.UserSet({{"device_id", "d-9"}});
    // A hidden list becomes a single ***, so not even its length shows. The list of strings in the
    // next call is printed in brackets instead.
    events.UserSet({{"first_charge_amount", std::vector<float>{0.99f, 6}}});
    events.UserSet({{"items_list_cur", std::vector<std::string>{"a:1", "b:2"}}});
    LoggedDesign(log).BusinessEvent("USD", 499, "pack", "7", "shop", "receipt", "signature");

    EXPECT_THAT(
        lines,
        ElementsAre("activity.Pay ***", "Maker.OnReportLogin activity false 10",
                    "aggregator Pay pack 0 *** *** ***", "films Init app ***", "events Login ***",
                    "event create_order order_id=*** order_money_amount=*** product_id=pack",
                    "user set device_id=***", "user set first_charge_amount=***",
                    "user set items_list_cur=[a:1 b:2]", "business USD *** pack 7 shop *** ***"));
}
