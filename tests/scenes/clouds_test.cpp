/*
 * Checks the clouds that hide a change of scene. The fixture loads the scene Here, sets a battle
 * state and asks SceneChanges to go to There behind the clouds, then runs the engine past the
 * point where they cover the screen. Whether the scene really changes depends on that state, and
 * sceneBefore tells whether and when the callback came. The last test plays the two kinds of
 * clouds alone and compares pictures and places.
 */
#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Widget.h"
#include "player/BattleSource.h"
#include "scenes/CloudLoading.h"
#include "scenes/CloudLoading_LeftRight.h"
#include "scenes/SceneChanges.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace scenes;

namespace {

// Stands in for a running battle, so a test picks the state that SceneChanges sees.
struct Field : player::BattleSource {
    player::FightState FightState() const override { return state; }
    player::FightState state;
};

struct CloudsTest : FormTest {
    void ChangeSceneBehindClouds(player::FightState state) {
        Files::Write(Folders::writable + "/Scene/Here.xml", "<template><node/></template>");
        Files::Write(Folders::writable + "/Scene/There.xml", "<template><node/></template>");
        Assets::AddSource(FolderSource(Folders::writable));
        Scenes::Load("Here");
        Field field;
        field.state = state;
        player::BattleSource::SetCurrent(&field);
        clouds = Assets::Create("BootScene/CloudLoading", Forms().trans_Loading);
        // The call below is given an owner, a callback and a scene name but no clouds, so they are
        // registered here first.
        Forms().cloud_CanvasGroup = clouds;
        // Notes the scene that is active at the moment of the call. "Here" proves that the
        // callback comes before the change, and an untouched text that it didn't come.
        auto note = [this] { sceneBefore = Scenes::ActiveName(); };
        SceneChanges::ChangeSceneBehindClouds({&*clouds, note}, "There");
        // At 1.9 seconds the clouds still cover the screen, in peace and in battle alike. The
        // checks in the tests follow at 3.9 seconds.
        engine.RunFor(1.9);
        EXPECT_GT(clouds->Get<Fade>()->Alpha(), 0.9f);
        engine.RunFor(2);
    }
    Ref<Node> clouds;
    std::string sceneBefore;
};

}  // namespace

TEST_F(CloudsTest, InPeaceTheyOnlyPass) {
    ChangeSceneBehindClouds(player::FightState::None);
    EXPECT_FALSE(clouds->IsActive());
    EXPECT_EQ(sceneBefore, "");
    EXPECT_EQ(Scenes::ActiveName(), "Here");
}

TEST_F(CloudsTest, InBattleTheSceneChangesBehindThem) {
    ChangeSceneBehindClouds(
        player::FightState{Msg::EBattleType_Trail, player::FightPhase::BehindClouds});
    EXPECT_EQ(sceneBefore, "Here");
    EXPECT_EQ(Scenes::ActiveName(), "There");
    // In battle the clouds stay up after the change, while in peace they have gone by this time.
    EXPECT_TRUE(clouds->IsActive());
}

TEST_F(CloudsTest, TheyCoverTheWholeScreen) {
    clouds = Assets::Create("BootScene/CloudLoading", Forms().trans_Loading);
    clouds->Get<CloudLoading>()->Cover(2, 2160, {});
    engine.RunFor(1);
    Look("clouds-half");
    engine.RunFor(1);
    Look("clouds");
    // Removed so that they don't hide the next clouds in the pictures.
    clouds->Destroy();
    auto sides = Assets::Create("BootScene/CloudLoading_LeftRight", Forms().trans_Loading);
    sides->Get<CloudLoading_LeftRight>()->PlayCloudMergeForward();
    engine.RunFor(0.5);
    Look("clouds-meet");
    engine.RunFor(0.55);
    Look("clouds-met");
    auto left = sides->Find("leftCloud")->Get<Widget>(),
         right = sides->Find("rightCloud")->Get<Widget>();
    // The clouds have met after 1.05 seconds. Their distance must be less than a cloud's width, so
    // that they overlap.
    EXPECT_LT(right->Offset().x - left->Offset().x, left->Size().x) << "a gap";
    engine.RunFor(1.1);
    // By 2.15 seconds they have parted again, with more than 1080 units free between them.
    EXPECT_GT(right->Offset().x - left->Offset().x, left->Size().x + 1080);
}
