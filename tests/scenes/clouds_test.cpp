#include "boot/Battlefield.h"
#include "boot/CloudLoading.h"
#include "boot/CloudLoading_LeftRight.h"
#include "boot/LoadingManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Widget.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace boot;

namespace {

struct CloudsTest : LoginTest {
    void ChangeSceneBehindClouds(player::FightState state) {
        LogIn();
        Battlefield::instance().fs = state;
        clouds = framework::UIManager::instance().cloud_CanvasGroup;
        start = Scenes::ActiveName();
        auto note = [this] { sceneBefore = Scenes::ActiveName(); };
        LoadingManager::instance().ChangeSceneBehindClouds({&*clouds, note}, "FrostPass");
        Run(1.9);
        EXPECT_GT(clouds->Get<Fade>()->Alpha(), 0.9f);
        Run(2);
    }
    Ref<Node> clouds;
    std::string start, sceneBefore;
};

struct CloudsLook : FormTest {};

}  // namespace

TEST_F(CloudsTest, InPeaceTheyOnlyPass) {
    ChangeSceneBehindClouds(player::FightState::None);
    EXPECT_FALSE(clouds->IsActive());
    EXPECT_EQ(sceneBefore, "");
    EXPECT_EQ(Scenes::ActiveName(), start);
}

TEST_F(CloudsTest, InBattleTheSceneChangesBehindThem) {
    ChangeSceneBehindClouds(player::FightState::WaitingForCloudsThenTrial);
    EXPECT_EQ(sceneBefore, start);
    EXPECT_EQ(Scenes::ActiveName(), "FrostPass");
    EXPECT_TRUE(clouds->IsActive());
}

TEST_F(CloudsLook, TheyCoverTheWholeScreen) {
    auto clouds = Assets::Create("BootScene/CloudLoading", Forms().trans_Loading);
    clouds->Get<CloudLoading>()->Cover(2, 2160, {});
    engine.RunFor(1);
    Look("clouds-half");
    engine.RunFor(1);
    Look("clouds");
    clouds->Destroy();
    auto sides = Assets::Create("BootScene/CloudLoading_LeftRight", Forms().trans_Loading);
    sides->Get<CloudLoading_LeftRight>()->PlayCloudMergeForward();
    engine.RunFor(0.5);
    Look("clouds-meet");
    engine.RunFor(0.55);
    Look("clouds-met");
    auto left = sides->Find("leftCloud")->Get<Widget>(),
         right = sides->Find("rightCloud")->Get<Widget>();
    EXPECT_LT(right->Offset().x - left->Offset().x, left->Size().x) << "a gap";
    engine.RunFor(1.1);
    EXPECT_GT(right->Offset().x - left->Offset().x, left->Size().x + 1080);
}
