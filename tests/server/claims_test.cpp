/*
 * Sends a row of claims for one player and compares each error code with the expected one, ERR_OK
 * standing for a claim that is granted. The claims share the player's state and run in the order
 * of the list, so a granted claim decides how the same claim fares when it follows again.
 * Purchases with too few diamonds and with enough come last.
 */
#include <algorithm>

#include "proto/Maps.h"
#include "server/answers/Activities.h"
#include "tests/server/support/AnyClient.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct ClaimsTest : ServerTest {};
// A request by the name of its message, its fields written as protobuf text, and the code expected
// back. The strings are pointers only, so a text put together at run time has to outlive the list.
struct Claim {
    const char* name;
    const char* fields;
    Msg::TErrorCode refusal;
};

}  // namespace

// Of a player who is five days old: what isn't earned, paid, on offer, or was taken before.
TEST_F(ClaimsTest, OnlyWhatIsEarnedIsGiven) {
    Begin("veteran");
    AnyClient client(*server, "my phone");
    auto& player = There();
    // Which comes first changes from week to week, and not all have quests.
    const auto& events = server::activities(player).ai().activitylist();
    const auto hasQuests = [](auto& event) { return event.activityquestmap_size() > 0; };
    const int event = std::ranges::find_if(events, hasQuests)->activityid();
    // Quests are numbered from their event: event 3 has 301 as its first.
    const auto quest =
        "activityID: " + std::to_string(event) + " questID: " + std::to_string(event * 100 + 1);
    // Order matters here: index 1 of activity 2 is sold the first time and counts as received the
    // second, and the free gift of the day goes the same way.
    const Claim claims[] = {
        {"RecieveLoginAwardR", "index: 2", Msg::ERR_AwardReceived},
        {"RecieveLoginAwardR", "index: 3", Msg::ERR_OK},
        {"RecieveLoginAwardR", "index: 4", Msg::ERR_LogicErr},  // tomorrow's
        {"GetAccumulatedCheckInAwardR", "day: 7", Msg::ERR_LogicErr},
        {"GetAccumulatedCheckInAwardR", "day: 8", Msg::ERR_LogicErr},
        {"ReceiveRookieCheckInR", "awardID: 3", Msg::ERR_AwardReceived},
        {"ReceiveRookieCheckInR", "awardID: 6", Msg::ERR_OK},
        {"ReceiveRookieCheckInR", "awardID: 7", Msg::ERR_LogicErr},
        {"FinishRookieQuestR", "questID: 100", Msg::ERR_OK},        // the level
        {"FinishRookieQuestR", "questID: 600", Msg::ERR_LogicErr},  // no arena fight yet
        {"FinishRookieQuestR", "questID: 7", Msg::ERR_LogicErr},
        {"GetRookieQuestScoreAwardR", "score: 100", Msg::ERR_LogicErr},
        {"NewPlayerPayGetR", "day: 1", Msg::ERR_LogicErr},
        {"GetDailyRechargeAwardR", "day: 1", Msg::ERR_LogicErr},
        {"GetDailyRechargeAwardR", "day: 0", Msg::ERR_LogicErr},
        {"FinishActivityQuestR", quest.c_str(), Msg::ERR_ActivityQuestNotFinished},
        {"FinishActivityQuestR", "activityID: 99 questID: 1", Msg::ERR_LogicErr},
        {"BuyActivitySellR", "activityID: 2 curIndex: 1", Msg::ERR_OK},
        {"BuyActivitySellR", "activityID: 2 curIndex: 1", Msg::ERR_AwardReceived},
        {"BuyActivitySellR", "activityID: 2 curIndex: 200", Msg::ERR_ActivitySellIndex},
        {"GetActivityAccumulationAwardR", "activityID: 3 index: 1", Msg::ERR_LogicErr},
        {"GetDayFreeR", "", Msg::ERR_OK},
        {"GetDayFreeR", "", Msg::ERR_AwardReceived},
    };
    // A wrong code doesn't end the loop, so the name and the fields are printed to tell which
    // claim it was.
    for (auto& claim : claims)
        EXPECT_EQ(client.Send(claim.name, claim.fields), claim.refusal)
            << claim.name << " " << claim.fields;

    player.info.set_vrmb(0);
    // The same index is bought again below with enough diamonds. Were it marked as sold before the
    // price is checked, that purchase would be refused.
    EXPECT_EQ(client.Send("BuyActivitySellR", "activityID: 2 curIndex: 2"), Msg::ERR_VRmbNotEnough);
    player.info.set_vrmb(1000);
    EXPECT_EQ(client.Send("BuyActivitySellR", "activityID: 2 curIndex: 2"), Msg::ERR_OK)
        << "it hasn't been sold without a payment";
}
