// A new day, a payment and a letter, all at once, while a login still asks.
#include "battle/FightManager.h"
#include "config/LuaFunc.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/parts/RedDots.h"
#include "proto/Maps.h"
#include "server/Purchases.h"
#include "server/answers/Mail.h"
#include "tests/boot/support/LoginTest.h"

namespace {

// The parameter names the message at which everything arrives, so each case hits another moment of
// the login.
struct ArrivalTest : LoginTest, testing::WithParamInterface<const char*> {
    ArrivalTest() : LoginTest(FreshFolder(), "veteran") {
        battle::FightManager::instance().healthForTest = 1e8f;  // the campaign stands still
        // The old handler is copied into the new one before it is replaced, and it runs first, so
        // the server does its usual work before the news comes.
        server->onHeard = [this, usual = server->onHeard](const std::string& name) {
            usual(name);
            // The name is compared first, so the flag is set by the right message alone. Later
            // ones of the same name bring nothing more.
            if (name == GetParam() && !std::exchange(hasCome, true)) Bring();
        };
    }
    void Bring() {
        auto& player = *server->players.Find(100001);
        // 86400 seconds are one day, so the last daily update now lies a day further back and is
        // due again.
        player.info.set_lastdailyupdate(player.info.lastdailyupdate() - 86400);
        server::Deliver(player, config::LuaFunc::instance().KSuperMonthCardProductID);
        server::SendLetter(player, "DYNC_Sunday", {});
    }
    void ExpectThatItIsKnown() {
        Run(3);
        // Without this a message that is never sent would let the test pass with nothing having
        // arrived.
        EXPECT_TRUE(hasCome);
        // Dots that were seen appear again only at the first login of the day.
        proto::FromMap(player::PlayerData::instance().redDots->DailyRPStatus,
                       server->players.Find(100001)->data.mutable_dailyrpstatus());
        ExpectTheSameAfterALogin();
    }

    bool hasCome = false;
};

}  // namespace

TEST_P(ArrivalTest, IsKnownAfterTheLoginAndAfterAReconnection) {
    LogIn();
    WaitUntil("the day's news", [&] { return IsOpen("NoticeBoardUI"); });  // which leave a dot
    ExpectThatItIsKnown();
    // Lets the same message bring everything a second time, now during the login that follows the
    // lost connection.
    hasCome = false;
    net::MainClient::instance().Disconnect(false);
    AnswerUntilPlaying();
    ExpectThatItIsKnown();
}

// The message also names the case, so a failure tells at which one it happened.
INSTANTIATE_TEST_SUITE_P(During, ArrivalTest,
                         testing::Values("GetHeroListR", "GetPlayerDataR", "GetPVPBattleInfoR",
                                         "GetFriendListR", "GetMailListR", "GetCacheChatListR",
                                         "GetTrailInfoR", "GetActivityInfoR", "GuildSelfR"),
                         [](auto& info) { return std::string(info.param); });
