/*
 * Plays a newcomer of the "Tarn" channel from the login scene to stage 104, then reads the log the
 * game's services have written. Certain events must be in it and neither of the player's two ids
 * may be. The log is read only after the play, because the events come from what happens on the
 * way.
 */
#include <gmock/gmock.h>

#include "engine/core/Files.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "sdk/SdkBase.h"
#include "sdk/SdkMediater.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

using testing::HasSubstr;
using testing::Not;

struct MakerEveningTest : LoginTest {
    MakerEveningTest() : LoginTest(FreshFolder(), "newcomer", "Tarn") {}
};

TEST_F(MakerEveningTest, EachReportArrivesAndTheLogHoldsNoIds) {
    EnterLoginScene();
    auto& loading = *framework::UIManager::instance().ui_Loading;
    WaitUntil("the terms", [&] { return loading.userAgreementNode->IsActive(); });
    loading.userAgreementToggle->SetOn(true);
    loading.StartGameBtn->Click();
    WaitUntil("the main screen", [&] { return IsPlaying(); });

    Onlooker player;
    const auto& stage = player::PlayerData::instance().PlayerInfo->copy();
    // At most 21600 frames (30 * 60 * 12). If they run out before stage 104, the loop ends quietly
    // and the check below it fails.
    for (int frame = 0; frame < 30 * 60 * 12 && stage.copyid() < 104; ++frame) {
        Step();
        player.Look();
        player.Train();
    }
    EXPECT_EQ(stage.copyid(), 104);

    const auto told = *engine::Files::Read(engine::Folders::writable + "/services.log");
    EXPECT_THAT(told, Not(HasSubstr("dropped")));
    for (auto event :
         {"sdk_login", "create_role", "pass_stage stage_id=103", "get_coins", "cost_coins"})
        EXPECT_THAT(told, HasSubstr(std::string("event ") + event));
    for (auto& secret : {sdk::SdkBase::instances().GetUid(), sdk::SdkMediater::GetUUID()}) {
        ASSERT_NE(secret, "");
        EXPECT_THAT(told, Not(HasSubstr(secret)));
    }
}
