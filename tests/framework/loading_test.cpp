/*
 * Drives the loading form through its progress bar, a scene change, a scene that can't be loaded
 * and the transition through black, then takes pictures of its looks. The fixture adds an asset
 * source that knows one scene and shows the form; after that each test moves time by hand with
 * RunFor, so an expectation is about one moment of the engine's time.
 */
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "framework/UI_Loading.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;
using testing::ElementsAre;

namespace {

// Has one scene and returns nullopt for other paths, which is what makes "Nowhere" fail in the
// test of the missing scene.
struct Scene : AssetSource {
    std::optional<std::string> Read(std::string_view path) override {
        if (path != "Scene/Next.xml") return std::nullopt;
        return "<template><node/></template>";
    }
};

struct LoadingTest : FormTest {
    LoadingTest() {
        Assets::AddSource(std::make_unique<Scene>());
        loading->Host().SetActive(true);
    }
    Ref<UI_Loading> loading = Forms().ui_Loading;
    std::string Percent() { return loading->progressPercentText->GetText(); }
};

}  // namespace

TEST_F(LoadingTest, TheBarRunsToItsTargetAndNeverBack) {
    loading->LoadingMax = 30;
    // The bar gains 100 percent a second: 0.2 seconds make 20%, and the next 0.2 would make 40%
    // but stop at LoadingMax, 30.
    engine.RunFor(0.2);
    EXPECT_EQ(Percent(), "20%");
    engine.RunFor(0.2);
    EXPECT_EQ(Percent(), "30%");
    // A target below what is already shown must leave the bar where it is.
    loading->LoadingMax = 10;
    engine.RunFor(0.1);
    EXPECT_EQ(Percent(), "30%");
    // Setting the percentage directly skips the slow run and may go back, here from 30%; 150 is
    // cut to 100%.
    for (auto [progress, shown] :
         std::vector<std::pair<int, const char*>>{{1, "0%"}, {99, "99%"}, {150, "100%"}}) {
        loading->SetLoadingPercentage(progress);
        EXPECT_EQ(Percent(), shown);
    }
}

TEST_F(LoadingTest, ASceneIsLoadedBehindTheFormBetweenItsTwoActions) {
    // The first round finds no active scene name in `before`; the second still finds Next, which
    // the first one loaded.
    for (bool isFast : {true, false}) {
        std::string order;
        Callback<> before(&*loading, [&] { order += "before " + Scenes::ActiveName() + ","; });
        Callback<> after(&*loading, [&] { order += "after " + Scenes::ActiveName(); });
        loading->LoadScene({"Next", before, after, isFast});
        engine.RunFor(3);
        EXPECT_EQ(order, std::string(isFast ? "before ," : "before Next,") + "after Next");
    }
}

TEST_F(LoadingTest, AMissingSceneEndsInOneLineAndNotInAnEndlessWait) {
    bool isTold = false;
    loading->LoadScene(
        {.scene_name = "Nowhere", .do_on_failure = {&*loading, [&] { isTold = true; }}});
    engine.RunFor(0.5);
    // Take also empties the log, or these two lines would fail the test when TestLog ends.
    EXPECT_THAT(log.Take(),
                ElementsAre("no template Scene/Nowhere", "scene Nowhere was not loaded"));
    EXPECT_TRUE(isTold);
}

TEST_F(LoadingTest, TheFormVanishesWhileTheScreenIsBlack) {
    auto overlay = Forms().trans_Cavans->Find("FadeOverlay")->Get<Image>();
    loading->PlayBlackWhiteTransition({&*loading, &UI_Loading::ResetLoadingScreen});
    engine.RunFor(0.75);
    EXPECT_FALSE(loading->Host().IsActive());
    EXPECT_GT(overlay->Alpha(), 0.8f);
    engine.RunFor(0.8);
    EXPECT_EQ(overlay->Alpha(), 0);
}

TEST_F(LoadingTest, LooksRight) {
    loading->currentTaskText->SetKey("UI_LoadingGameRes");
    loading->LoadingMax = 64;
    Settle();
    Look("loading-login");
    loading->ImageBgLogin->SetActive(false);
    loading->ImageBgChangeScene1->SetActive(true);
    loading->TextTips->SetText(GetString("UI_Notice") + ": " + GetString("UI_QuitGamePrompt"));
    Look("loading-scene");
    loading->userAgreementNode->SetActive(true);
    loading->userAgreementTitleText->SetKey("DATA_Allow");
    loading->StartText->SetKey("DATA_StartGame");
    Look("loading-agreement");
}
