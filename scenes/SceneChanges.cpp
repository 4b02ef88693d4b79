/*
 * Runs the covers that hide a change of place: the loading form and two kinds of clouds, all
 * reached through UIManager. ChangeScene and ChangeSceneLogin dress the form and pass the change
 * to Load, while ChangeSceneBehindClouds covers the screen first and loads from the clouds'
 * callback. The other methods serve a cover that is already up. Missing clouds are skipped, but
 * the loading form must exist.
 */
#include "scenes/SceneChanges.h"

#include "engine/core/Random.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Fade.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/BattleSource.h"
#include "scenes/CloudLoading.h"
#include "scenes/CloudLoading_LeftRight.h"
#include "scenes/LoadingTips.h"

namespace scenes {

using namespace engine;
using framework::UI_Loading;
using framework::UIManager;

namespace {

constexpr double KCloudSeconds = 2;
constexpr double KCloudRise = 2160;

// A place that isn't there ends as a lost connection does, where the player can begin anew.
void Load(UI_Loading& loading, UI_Loading::Change change) {
    auto& client = net::MainClient::instance();
    // Replaces whatever do_on_failure the caller set. The name is copied because change is moved
    // away in the next step.
    change.do_on_failure = {
        &client, [&client, name = change.scene_name] { client.Break("no scene " + name); }};
    loading.LoadScene(std::move(change));
}

void UseFill(UI_Loading& loading, size_t index) {
    loading.loadingSliderFillImage->SetSprite(UI_Loading::sprite_slider_fill[index]);
}

}  // namespace

void SceneChanges::ChangeScene(Change change) {
    auto& loading = *UIManager::instance().ui_Loading;
    // Both counts begin at 0, or the figures of the last change would still stand.
    loading.LoadingNow = loading.LoadingMax = 0;
    loading.currentTaskText->SetText("");
    loading.Host().SetActive(true);
    loading.ImageBgLogin->SetActive(false);

    // One draw of 0 or 1 picks the picture, the slider's fill and the tip's colour, so they match:
    // 1 shows ImageBgChangeScene1 with the second fill and the second colour. A third look needs
    // an entry in both arrays.
    const size_t look = Random::Below(2);
    loading.ImageBgChangeScene->SetActive(look == 0);
    loading.ImageBgChangeScene1->SetActive(look == 1);
    UseFill(loading, look);
    loading.TextTips->SetColor(UI_Loading::color_text[look]);
    loading.TextTips->SetText(LoadingTips::Random());
    loading.TextTips->Host().SetActive(true);
    Load(loading, std::move(change));
}

void SceneChanges::ChangeSceneLogin(Change change) {
    auto& loading = *UIManager::instance().ui_Loading;
    loading.Host().SetActive(true);
    loading.ImageBgLogin->SetActive(true);
    loading.ImageBgChangeScene->SetActive(false);
    loading.ImageBgChangeScene1->SetActive(false);
    // ChangeScene shows the tip again, as both share the form.
    loading.TextTips->Host().SetActive(false);
    UseFill(loading, 0);
    // Only the way to the login scene starts the counts anew; on the way to others they go on from
    // where they are.
    if (change.scene_name == "LoginScene") loading.LoadingNow = loading.LoadingMax = 0;
    Load(loading, std::move(change));
}

// In peace the clouds only pass by.
void SceneChanges::ChangeSceneBehindClouds(Callback<> do_before_change,
                                           const std::string& scene_name) {
    auto clouds = UIManager::instance().cloud_CanvasGroup;
    auto overlay = clouds ? clouds->Get<CloudLoading>() : nullptr;
    // Without the clouds nothing happens at all: do_before_change isn't called and no scene loads.
    if (!overlay) return;
    // The callback copies its values, since it runs after this method has returned and the
    // caller's scene_name may be gone.
    overlay->Cover(
        KCloudSeconds, KCloudRise,
        {overlay.Get(), [=] {
             // Asked once the clouds have closed, so the state at that moment counts, not the one
             // at the call.
             if (player::BattleSource::Current().FightState() == player::FightState::None)
                 overlay->Clear();
             else
                 overlay->LoadSceneBehindClouds(do_before_change, scene_name);
         }});
}

void SceneChanges::FinishLoading() {
    auto& loading = *UIManager::instance().ui_Loading;
    // Sets the goal and hides the slogan, but leaves the form up.
    loading.LoadingMax = 100;
    loading.slogan->SetActive(false);
}

void SceneChanges::PlayBlackWhiteTransition(Callback<> middle, Callback<> after) {
    UIManager::instance().ui_Loading->PlayBlackWhiteTransition(std::move(middle), std::move(after));
}

void SceneChanges::Uncover() {
    UIManager::instance().ui_Loading->ResetLoadingScreen();
}

void SceneChanges::CloseClouds() {
    auto clouds = UIManager::instance().cl_lr;
    if (!clouds) return;
    // Set before the clouds are switched on, so that they are fully visible when their tweens
    // begin.
    clouds->Get<Fade>()->SetAlpha(1);
    clouds->Get<CloudLoading_LeftRight>()->PlayCloudMergeForward();
}

void SceneChanges::OpenClouds() {
    if (auto clouds = UIManager::instance().cl_lr)
        clouds->Get<CloudLoading_LeftRight>()->ResetToInitialState();
}

void SceneChanges::LetCloudsFlyAway() {
    auto clouds = UIManager::instance().cloud_CanvasGroup;
    // Inactive clouds cover nothing, and a flight would only shift them from their place.
    if (clouds && clouds->IsActive()) clouds->Get<CloudLoading>()->FlyAway();
}

}  // namespace scenes
