#include <gmock/gmock.h>

#include "battle/director/CopyManager.h"
#include "config/tables/copy.pb.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"

using battle::CopyManager;
using player::FightState;
using player::PlayerData;

namespace {

struct CampaignTest : LoginTest {
    CampaignTest() {
        client->Start();
        WaitUntil("the main screen", [&] { return IsPlaying(); });
        WaitUntil("the waves", [&] { return State() == FightState::CampaignFightingMobs; });
    }
    static battle::Campaign& Campaign() { return CopyManager::instance().campaign; }
    static FightState State() { return CopyManager::instance().battle.fs; }
    static const Msg::CopyInfo& Copy() { return PlayerData::instance().PlayerInfo->copy(); }
    Msg::CopyInfo& CopyThere() { return *server->players.Find(100001)->info.mutable_copy(); }
};

}  // namespace

TEST_F(CampaignTest, AfterItsBossTheNextStageBegins) {
    WaitUntil(
        "the boss", [&] { return Campaign().IsBossReady(); }, 600);
    const int32_t first = Copy().copyid();
    Campaign().CallBoss();
    WaitUntil("the fight", [&] { return State() == FightState::CampaignFightingBoss; });
    WaitUntil("its end", [&] { return State() != FightState::CampaignFightingBoss; });
    WaitUntil("the next stage", [&] { return State() == FightState::CampaignFightingMobs; });
    EXPECT_GT(Copy().copyid(), first);
    EXPECT_EQ(CopyThere().copyid(), Copy().copyid());
    EXPECT_EQ(Campaign().RecordCurCopy()->id(), Copy().copyid());
}
