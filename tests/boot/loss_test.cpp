// The connection fails at every step of the login and of a reconnect in every way; a player who
// confirms each dialog always ends in the game, once, and with all that he has.
#include <algorithm>

#include "net/MainClient.h"
#include "tests/boot/support/LoginTest.h"

namespace {

enum Where { AtLogin, InPlay };

struct Loss {
    Where where;
    std::string trouble;
    std::vector<std::string> dialogs;  // that the player answers on the way
};

// Dialogs: a question, and "the connection was lost" over a request that isn't answered.
const std::string KPrompt = "DialogPromptUI", KLost = "DialogNetDisconnectUI";

const char* const KSteps[] = {"VersionCheck",     "DeviceLoginNew", "TableCheck",
                              "PlayerLogin",      "GetHeroList",    "GetPlayerData",
                              "GetPVPBattleInfo", "GetFriendList",  "GetMailList",
                              "GetCacheChatList", "GetTrailInfo",   "GetActivityInfo"};

std::vector<Loss> Losses() {
    std::vector<Loss> losses;
    for (std::string step : KSteps) {
        // In the login a lost connection begins it anew without a word. In play the player is asked
        // for each attempt, and the lock on the screen ends a connection that doesn't answer.
        losses.push_back({AtLogin, "cut " + step + "R", {}});
        losses.push_back({AtLogin, "cut " + step + "A", {}});
        losses.push_back({AtLogin, "withhold " + step + "A", {KLost}});
        losses.push_back({AtLogin, "damage " + step + "A", {KLost}});
        losses.push_back({InPlay, "cut " + step + "R", {KPrompt, KPrompt}});
        losses.push_back({InPlay, "cut " + step + "A", {KPrompt, KPrompt}});
        losses.push_back({InPlay, "withhold " + step + "A", {KPrompt, KPrompt}});
        losses.push_back({InPlay, "damage " + step + "A", {KPrompt, KLost}});
    }
    losses.push_back({AtLogin, "withhold ResourceUpdateZipCheckA", {KPrompt}});
    losses.push_back({InPlay, "cut ResourceUpdateZipCheckR", {KPrompt, KPrompt}});
    for (auto size : {1, 2, 3, 4, 5, 20}) {
        losses.push_back({AtLogin, "split " + std::to_string(size), {}});
        losses.push_back({InPlay, "split " + std::to_string(size), {KPrompt}});
    }
    losses.push_back({AtLogin, "refuse VersionCheckA ERR_Maintenance", {KPrompt}});
    losses.push_back({AtLogin, "refuse GetTrailInfoA ERR_LogicErr", {}});
    losses.push_back({InPlay, "refuse VersionCheckA ERR_Maintenance", {KPrompt}});
    losses.push_back({InPlay, "refuse GetTrailInfoA ERR_LogicErr", {KPrompt}});
    return losses;
}

struct LossTest : LoginTest, testing::WithParamInterface<Loss> {
    LossTest() : LoginTest(FreshFolder(), GetParam().where == InPlay ? "veteran" : "newcomer") {}
};

}  // namespace

TEST_P(LossTest, EndsInTheGame) {
    auto& [where, trouble, expected] = GetParam();
    if (where == InPlay) {
        LogIn();
        server->troubles.Add("cut Ping");
    }
    server->troubles.Add(trouble);
    if (where == InPlay) WaitUntil("the loss", [&] { return !IsPlaying(); });
    if (where == AtLogin) EnterLoginScene();
    AnswerUntilPlaying();
    EXPECT_TRUE(server->troubles.IsEmpty()) << "it never happened";
    EXPECT_EQ(dialogs, expected);
    Run(3);
    EXPECT_EQ(server->ClientCount(), 1u);
    EXPECT_TRUE(IsPlaying());
    // What the server sends broken, or never, is told.
    const bool isTold = trouble.starts_with("damage") || trouble.ends_with("ZipCheckA");
    EXPECT_EQ(log.Take().size(), isTold);
    if (where == InPlay) ExpectTheSameAfterALogin();
}

INSTANTIATE_TEST_SUITE_P(Connection, LossTest, testing::ValuesIn(Losses()), [](auto& info) {
    auto name = (info.param.where == InPlay ? "InPlay_" : "AtLogin_") + info.param.trouble;
    std::replace(name.begin(), name.end(), ' ', '_');
    return name;
});
