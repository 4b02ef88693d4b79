#include <gmock/gmock.h>

#include "boot/Battlefield.h"
#include "boot/LoadingManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using framework::UIManager;
using net::MainClient;
using player::PlayerData;

namespace {

struct StoryTest : LoginTest {
    StoryTest() {
        const auto folder = Folders::writable + "/../story";
        Files::Write(folder + "/UIForm/SynopsisUI.xml",
                     R"(<template><box anchor="stretch"/></template>)");
        Assets::AddSource(FolderSource(folder));
        EnterLoginScene();
        WaitUntil("the story", [&] { return IsTold(); });
        Run(5);
        EXPECT_FALSE(Scenes::Find("UI_Loading"));
    }
    bool IsTold() { return bool(Scenes::Find("SynopsisUI")); }
};

}  // namespace

TEST_F(StoryTest, IsToldBeforeTheFirstEntry) {
    boot::LoadingManager::instance().EnterGame();
    WaitUntil("the main screen", [&] { return IsPlaying(); });
}

TEST_F(StoryTest, EndsWithTheConnectionAndIsNotToldAgain) {
    MainClient::instance().Disconnect(false);
    WaitUntil("the main screen", [&] { return IsPlaying(); });
    EXPECT_FALSE(IsTold());
}

TEST_F(LoginTest, AsksForEverythingInItsOrderAndEntersTheMainScene) {
    std::vector<int> targets;
    EnterLoginScene();
    WaitUntil("the main screen", [&] {
        const int target = static_cast<int>(UIManager::instance().ui_Loading->LoadingMax);
        if (targets.empty() || targets.back() != target) targets.push_back(target);
        return IsPlaying();
    });
    EXPECT_EQ(Heard(),
              "ResourceUpdateZipCheckR VersionCheckR DeviceLoginNewR TableCheckR PlayerLoginR "
              "GetHeroListR GetPlayerDataR GetPVPBattleInfoR GetFriendListR GetMailListR "
              "GetCacheChatListR GetTrailInfoR GetActivityInfoR");
    EXPECT_THAT(targets, testing::IsSupersetOf({10, 20, 25, 30, 49, 50, 51, 52, 53, 54, 55, 56, 58,
                                                71, 72, 73, 100}));
    EXPECT_TRUE(std::is_sorted(targets.begin(), std::find(targets.begin(), targets.end(), 73)));
    EXPECT_EQ(Scenes::ActiveName(), "LanternWood");
    EXPECT_EQ(PlayerData::instance().PlayerInfo->id(), 100001);
}
