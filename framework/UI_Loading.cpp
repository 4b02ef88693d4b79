/*
 * Moves a loading bar towards a limit and loads scenes behind it. Callers and the fill routines
 * raise LoadingMax, OnUpdate lets LoadingNow follow it, and SetLoadingPercentage puts the number
 * on the slider, the text and the running hero. A change of scene is one coroutine that goes from
 * the first callback through the load and the filling of the bar to the last callback. OnCreate
 * has to come first, as it fetches the widgets that the others use.
 */
#include "framework/UI_Loading.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/tween/Tween.h"
#include "framework/ConstantTable.h"

namespace framework {

using namespace engine;

COMPONENT(UI_Loading) {}

namespace {

// For one direction: a whole transition takes twice this, 1.4 seconds.
constexpr double KFadeSeconds = 0.7;
constexpr int KRunningHeroFrames = 21;  // of one round of his clip

int Percent(const SceneLoad& load) {
    return static_cast<int>(load.Progress() * 100);
}

// The wait ends at 0.9 because the scene is held back until Allow, which DoLoadScene calls only
// after the bar was filled. A failed load ends it too, or the fill loops would never finish.
bool IsLoading(const SceneLoad& load) {
    return load.Progress() < 0.9f && !load.HasFailed();
}

}  // namespace

const std::array<Color, 2> UI_Loading::color_text{Hex(0xFFF3D9), Hex(0xFFE07A)};

void UI_Loading::OnCreate() {
    loadingSlider = Need<Slider>("Bar");
    loadingSliderFillImage = Need<Image>("Bar/Room/Fill");
    progressPercentText = Need<Text>("Percent");
    currentTaskText = Need<Text>("Task");
    slogan = Need<Node>("Slogan");
    ImageBgLogin = Need<Node>("BgLogin");
    ImageBgChangeScene = Need<Node>("BgChangeScene");
    ImageBgChangeScene1 = Need<Node>("BgChangeScene1");
    userAgreementNode = Need<Node>("Agreement");
    userAgreementToggle = Need<Toggle>("Agreement/Toggle");
    userAgreementTitleText = Need<Text>("Agreement/TitleCloth/Text");
    ProtocolBtn = Need<Button>("BtnProtocol");
    PrivacyBtn = Need<Button>("BtnPrivacy");
    StartGameBtn = Need<Button>("BtnStart");
    StartText = Need<Text>("BtnStart/Label");
    TextTips = Need<Text>("Tips");
    _runningHero = Need<Node>("RunningHero")->Below<Actor>();
    _runningHero->Set("Speed", 1.f);
    fadeOverlayImage = Need<Image>("FadeOverlay");
    fadeOverlayImage->Host().SetParent(Host().Parent());  // the form vanishes behind it
}

void UI_Loading::OnUpdate() {
    if (LoadingNow == 0) SetLoadingPercentage(0);
    // Once the bar is past the limit, LoadingNow stays put. Without this check a limit lowered
    // from 80 to 58 would pull the bar back through the min below.
    if (loadingSlider->Value() * 100 <= LoadingMax)
        LoadingNow = std::min(LoadingNow + 100 * Clock::Delta(), LoadingMax);
    if (LoadingNow < 101) SetLoadingPercentage(static_cast<int>(LoadingNow));
}

void UI_Loading::SetLoadingPercentage(int DisplayProgress) {
    // 1 and less show as 0, and more than 100 shows as 100.
    const int percent = DisplayProgress <= 1 ? 0 : std::min(DisplayProgress, 100);
    loadingSlider->SetValue(static_cast<float>(percent) * 0.01f);
    progressPercentText->SetText(std::to_string(percent) + "%");

    // The hero's pose follows from the percentage: 50 leaves 8 after two rounds of 21, so he
    // stands at 8/21 of the clip. With his speed back at 0 he moves only when the bar does.
    const auto frame = static_cast<float>(percent % KRunningHeroFrames);
    _runningHero->Play("Run");
    _runningHero->SetSpeed(1);
    _runningHero->Advance(frame / KRunningHeroFrames * _runningHero->Length("Run"));
    _runningHero->SetSpeed(0);
}

void UI_Loading::ResetLoadingScreen() {
    loadingSlider->SetValue(0);
    progressPercentText->SetText("0%");
    Host().SetActive(false);
}

void UI_Loading::LoadScene(Change change) {
    Run(DoLoadScene(std::move(change)));
}

Routine UI_Loading::DoLoadScene(Change change) {
    const double start = Clock::RealTime();
    if (change.do_before_change) {
        change.do_before_change();
        // Gives what the callback changed a frame of its own before the load begins.
        co_await NextFrame();
    }
    auto load = Scenes::LoadInBackground(change.scene_name, false);
    co_await (change.useFastLoading ? FillFast(load) : FillInSteps(load));
    load->Allow();
    co_await NextFrame();
    // A dropped load ends here quietly: neither the failure callback nor the one after the change
    // is called.
    if (load->IsDropped()) co_return;
    if (load->HasFailed()) {
        Log::Error("scene {} was not loaded", change.scene_name);
        // After a failure do_after_change isn't called, so a caller has to clean up in
        // do_on_failure.
        co_return change.do_on_failure();
    }
    if (change.do_after_change) {
        change.do_after_change();
        co_await NextFrame();
    }
    const auto milliseconds = static_cast<int>((Clock::RealTime() - start) * 1000);
    Log::Info("场景加载完成用时：{}", milliseconds);
}

Routine UI_Loading::FillFast(std::shared_ptr<SceneLoad> load) {
    while (IsLoading(*load)) {
        LoadingMax = static_cast<float>(Percent(*load));
        co_await EndOfFrame();
    }
    SetLoadingPercentage(100);
    progressPercentText->SetText("");
    co_await EndOfFrame();
}

Routine UI_Loading::FillInSteps(std::shared_ptr<SceneLoad> load) {
    int shown = 0;
    while (IsLoading(*load)) {
        // One percent a frame: a load that jumps from 10 to 40 keeps this loop busy for 30 frames,
        // even if it is done meanwhile.
        for (const int target = Percent(*load); shown < target;) {
            LoadingMax = static_cast<float>(++shown);
            co_await EndOfFrame();
        }
        co_await NextFrame();
    }
    LoadingMax = 100;
    while (shown < 100) {
        // The rest goes in tens: from 45 over 55 to 95, then 100, which takes six frames.
        shown = std::min(shown + 10, 100);
        // Pushes LoadingNow itself, since OnUpdate alone would follow at its own pace; the max
        // keeps the bar from falling back if it is already further.
        LoadingNow = std::max(LoadingNow, static_cast<float>(shown));
        co_await EndOfFrame();
    }
}

void UI_Loading::PlayBlackWhiteTransition(Callback<> middle, Callback<> after) {
    // The second fade starts only after middle has returned, so what middle changes happens behind
    // the full overlay. The inner lambda takes its own copy of after, as it outlives the outer
    // one.
    Tween::Alpha(fadeOverlayImage, 1, KFadeSeconds).OnEnd(this, [this, middle, after] {
        middle();
        Tween::Alpha(fadeOverlayImage, 0, KFadeSeconds).OnEnd(this, [after] { after(); });
    });
}

}  // namespace framework
