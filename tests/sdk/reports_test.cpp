/*
 * Checks what becomes of reports on their way out: events and user figures through TarnEvent, and
 * steps, purchases and exchanges through the mediator for designers. Values come in as plain lists
 * and are given their names from tables. A report that doesn't fit its table is dropped, and the
 * reason goes to onDropped, which the fixture collects beside the platform's log.
 */
#include <gmock/gmock.h>

#include "sdk/reports/GameAnalyticsMediator.h"
#include "sdk/reports/ReportTables.h"
#include "sdk/reports/TarnEvent.h"
#include "tests/sdk/support/RecordedPlatform.h"

using namespace testing;

namespace {

struct ReportsTest : Test {
    ReportsTest() {
        sdk::TarnEvent::onDropped = [this](auto& why) { dropped.push_back(why); };
    }
    // The handler is static and holds this fixture, so it must not outlive it.
    ~ReportsTest() override { sdk::TarnEvent::onDropped = {}; }
    // Comes before `reports`, whose construction already writes EnableAutoTrack to the platform's
    // log.
    RecordedPlatform platform;
    std::vector<std::string> dropped;
    sdk::TarnEvent reports;
};

}  // namespace

TEST_F(ReportsTest, EventsCarryTheirValuesByName) {
    EXPECT_EQ(sdk::KEventParamMap.size(), 91);
    EXPECT_THAT(platform.Take(), ElementsAre("events EnableAutoTrack 19"));
    reports.SendEvent("get_coins", {5, "Mail", 0});
    reports.SendEvent("watch_cartoon", {"start"});
    reports.SendEvent("ad_play", {});
    reports.SendEvent("eventtest01", {});
    EXPECT_THAT(
        platform.Take(),
        ElementsAre("event get_coins get_amount_n=5 get_entrance=Mail price=0",
                    "event watch_cartoon action=start", "event ad_play", "event eventtest01"));
    EXPECT_THAT(dropped, IsEmpty());

    // Two values for three names: the whole event is dropped, and no part of it is sent.
    reports.SendEvent("get_coins", {5, "Mail"});
    reports.SendEvent("查看邮件open_mail", {1});
    // The same name went out above without values; with a value it needs names, and there are none
    // for it.
    reports.SendEvent("eventtest01", {1});
    EXPECT_THAT(platform.Take(), IsEmpty());
    EXPECT_THAT(dropped, ElementsAre("get_coins: 2 values for 3 names",
                                     "查看邮件open_mail: 1 values for 0 names",
                                     "eventtest01: no such event"));
}

TEST_F(ReportsTest, FiguresOfTheUserAreSetKeptOrAdded) {
    platform.Take();
    // The property decides how it is sent: level is overwritten, is_old_player is set once and
    // charge_amount is added up.
    reports.SendUserSet("level", 3);
    reports.SendUserSet("is_old_player", false);
    reports.SendUserSet("charge_amount", 60);
    reports.SendUserSet("usertest", 1);
    EXPECT_THAT(platform.Take(),
                ElementsAre("user set level=3", "user set once is_old_player=false",
                            "user add charge_amount=60"));
    EXPECT_THAT(dropped, ElementsAre("usertest: no such property"));
}

TEST_F(ReportsTest, DesignersHearOfStepsPurchasesAndTheFlowOfMoney) {
    platform.Take();
    sdk::GameAnalyticsMediator design;
    design.StarUp(6);
    design.BuyActivitySell(3);
    // Prices become whole cents without rounding up: 0.999 gives 99. But 0.29 times 100 is
    // slightly below 29 in floating point, and plain truncation would make it 28, so 29 is
    // expected.
    for (double price : {4.99, 0.999, 0.29})
        design.BuyIapEvent("USD", price, "pack", "7", "receipt", "signature", "shop");
    design.ExchangeEvent(design.Gem, design.GoldItem, 50, "7", true);
    EXPECT_THAT(platform.Take(), ElementsAre("design StarUp 6", "design ActivitySell 3",
                                             "business USD 499 pack 7 shop receipt signature",
                                             "business USD 99 pack 7 shop receipt signature",
                                             "business USD 29 pack 7 shop receipt signature",
                                             "resource sink Gem 50 Gold 7"));
}
